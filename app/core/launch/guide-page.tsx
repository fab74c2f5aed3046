/*
 * Renders the guide's slides, a skip button on each and a start button on the last. The slide's
 * index lives in the launch controller: `Slides` reports a change, the controller stores it, and
 * this observer renders again. Both buttons lead to `finishGuide`, which saves that the guide is
 * done and then completes the launch.
 */
import { observer } from 'mobx-react-lite'
import { ImmersiveAnnotatedRegion } from '../screen/immersive-region.tsx'
import { text } from '../language.ts'
import css from './guide-page.module.css'
import type { LaunchController } from './launch-controller.ts'
import { SkipButton } from './skip-button.tsx'
import { Slides } from './slides.tsx'

/**
 * The controller warms up `guide_1.png` before it enters this stage, so the first address here has
 * to stay the same as the one there.
 */
const pictures = [1, 2, 3].map((n) => `/assets/app/guide_${n}.png`)

/** What a new user sees once: three pictures, then the way in. */
export const GuidePage = observer(function GuidePage({ launch }: { launch: LaunchController }) {
  const finish = () => launch.finishGuide()
  const slides = pictures.map((picture) => (
    <img key={picture} className={css.picture} src={picture} decoding="sync" draggable={false} alt="" />
  ))
  return (
    <ImmersiveAnnotatedRegion brightness="dark">
      <Slides slides={slides} onSelected={(index) => launch.onGuidePageChanged(index)}>
        <SkipButton label={text('跳过', 'Skip')} onClick={finish} />
        <div className={css.bottom}>
          <div className={css.dots}>
            {pictures.map((picture, i) => (
              <i key={picture} style={{ '--index': i } as React.CSSProperties} />
            ))}
          </div>
          {launch.guideIndex === pictures.length - 1 && (
            <button className={css.start} onClick={finish}>
              {text('立即体验', 'Get started')}
            </button>
          )}
        </div>
      </Slides>
    </ImmersiveAnnotatedRegion>
  )
})
