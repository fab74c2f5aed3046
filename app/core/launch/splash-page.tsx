import { observer } from 'mobx-react-lite'
import { useState, type CSSProperties } from 'react'
import { ImmersiveAnnotatedRegion } from '../screen/immersive-region.tsx'
import css from './splash-page.module.css'
import { SplashWelcomeImage } from './splash-welcome-image.ts'

/** The app's own splash picture, and the kept one of the server over it. */
export const SplashWelcomeBackdrop = observer(function SplashWelcomeBackdrop(props: { fallback: string }) {
  const [failed, setFailed] = useState(false)
  const { source } = SplashWelcomeImage
  const [comesLate] = useState(!source)
  const style: CSSProperties = { background: props.fallback }
  return (
    <div className={css.backdrop} style={style}>
      {!failed && (
        <img
          className={css.picture}
          src="/assets/app/splash_welcome_full.png"
          onError={() => setFailed(true)}
          decoding="sync"
          alt=""
        />
      )}
      {source && <img className={comesLate ? css.late : css.kept} src={source} decoding="sync" alt="" />}
    </div>
  )
})

export const SplashPage = () => (
  <ImmersiveAnnotatedRegion brightness="light">
    <SplashWelcomeBackdrop fallback="#6fbdfb" />
  </ImmersiveAnnotatedRegion>
)
