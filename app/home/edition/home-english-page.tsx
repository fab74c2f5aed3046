import { ImmersiveAnnotatedRegion } from '../../core/immersive-region.tsx'
import css from '../coming.module.css'
import { HomeEditionButton } from './home-edition-button.tsx'
import { HomeEditionController } from './home-edition.ts'

/** The English edition's home page. */
export function HomeEnglishPage() {
  return (
    <ImmersiveAnnotatedRegion brightness="dark">
      <section className={css.tab}>
        <header className={css.english}>
          <h1>Tidewell English</h1>
          <HomeEditionButton label="中文" onTap={HomeEditionController.showChinese} />
        </header>
        <div className={css.soon}>
          <img src="/assets/home_redesign/icons/mascot_monkey.png" width={88} height={88} alt="" />
          <p>Coming soon</p>
        </div>
      </section>
    </ImmersiveAnnotatedRegion>
  )
}
