import { text } from '../language.ts'
import css from './closing-page.module.css'

/** What is left on the screen when the user has left the app: a calm night sea, and the way back in. */
export const ClosingPage = () => (
  <main className={css.page}>
    <svg className={css.sky} viewBox="0 0 375 812" preserveAspectRatio="xMidYMax slice" aria-hidden="true">
      <g className={css.stars}>
        <path d="M48 96h.1M60 226h.1M160 74h.1M236 108h.1M318 88h.1M342 232h.1M28 300h.1M122 330h.1M296 316h.1M204 268h.1" />
      </g>
      <circle className={css.halo} cx="188" cy="452" r="104" />
      <circle className={css.halo} cx="188" cy="452" r="76" />
      <circle className={css.moon} cx="188" cy="452" r="50" />
      <path className={css.water} d="M0 476h375v336H0Z" />
      <path
        className={css.glints}
        d="M148 490h80M160 504h60M140 520h34M190 520h44M170 538h30M152 556h20M196 556h26"
      />
      <path
        className={css.near}
        d="M-94 600c47 0 47-14 94-14s47 14 94 14 47-14 94-14 47 14 94 14 47-14 94-14 47 14 94 14v212H-94Z"
      />
      <path
        className={css.nearest}
        d="M-94 664c47 0 47 14 94 14s47-14 94-14 47 14 94 14 47-14 94-14 47 14 94 14 47-14 94-14v148H-94Z"
      />
    </svg>
    <h1>{text('潮水退去，下次再见', 'The tide is out. See you soon.')}</h1>
    <p>{text('Tidewell 已关闭', 'Tidewell is closed')}</p>
    <button onClick={() => location.replace('/')}>{text('重新打开', 'Open again')}</button>
  </main>
)
