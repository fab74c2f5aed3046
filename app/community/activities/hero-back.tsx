import { observer } from 'mobx-react-lite'
import { text } from '../../core/language.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import css from './hero-back.module.css'

/** The way back of a page that begins with a picture, in its upper left corner; `plain` while there is none. */
export const HeroBack = observer(function HeroBack({ plain }: { plain?: boolean }) {
  return (
    <button
      className={plain ? css.back : css.onPicture}
      aria-label={text('返回', 'Back')}
      onClick={() => QvNavigator.maybePop()}
    >
      <svg viewBox="0 0 32 32" aria-hidden="true">
        <path d="m18.5 9-7 7 7 7" />
      </svg>
    </button>
  )
})
