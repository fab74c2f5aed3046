import { observer } from 'mobx-react-lite'
import { text } from '../../core/language.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import css from './hero-back.module.css'
import { ActivityIcon } from './points-label.tsx'

/** The way back of a page that begins with a picture, in its upper left corner. */
export const HeroBack = observer(function HeroBack(icon: { asset: string; side: number }) {
  return (
    <button className={css.back} aria-label={text('返回', 'Back')} onClick={() => QvNavigator.maybePop()}>
      <ActivityIcon {...icon} />
    </button>
  )
})
