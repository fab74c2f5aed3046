/*
 * Draws a mascot and two lines of text in the app's language, under a heading if one is given.
 */
import { observer } from 'mobx-react-lite'
import { text } from '../core/language.ts'
import css from './coming.module.css'

/** Fills the room of what isn't there yet. */
export const ComingSoon = observer(function ComingSoon({ title }: { title?: string }) {
  // Without a title, or with an empty one, the heading is left out altogether.
  return (
    <div className={css.soon}>
      <img src="/assets/home_redesign/icons/mascot_monkey.png" width={88} height={88} alt="" />
      {title && <h2>{title}</h2>}
      <p>{text('敬请期待', 'Coming soon')}</p>
      <small>{text('精彩内容正在路上', 'Something good is on its way')}</small>
    </div>
  )
})
