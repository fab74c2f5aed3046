import { observer } from 'mobx-react-lite'
import { useState, type ReactNode } from 'react'
import { text } from '../../core/language.ts'
import css from './page-loading.module.css'

/** What a page shows over its whole body while its first data loads. */
export function QvPageLoading({ backgroundColor }: { backgroundColor?: string }) {
  return (
    <div className={css.page} style={{ backgroundColor }}>
      <QvPageLoadingMark />
    </div>
  )
}

export function QvPageLoadingMark() {
  return (
    <div className={css.mark} role="status">
      <img src="/assets/images/loading/channel_loading.gif" width={56} height={56} alt="" />
      努力加载中...
    </div>
  )
}

/** Covers a page until it has loaded, then fades away; touches reach the page at once. */
export function QvPageLoadingCover({ visible, header }: { visible: boolean; header?: ReactNode }) {
  const [held, setHeld] = useState(visible)
  if (visible && !held) setHeld(true)
  if (!held && !visible) return null
  return (
    <div className={visible ? css.cover : css.fading} onAnimationEnd={() => !visible && setHeld(false)}>
      {header}
      <QvPageLoading />
    </div>
  )
}

/** Three pulsing dots over a label, for loading rows inside a page. */
export const QvLoadingMark = observer(function QvLoadingMark() {
  return (
    <div className={css.mark} role="status">
      <span className={css.dots}>
        <i />
        <i />
        <i />
      </span>
      {text('正在加载', 'Loading')}
    </div>
  )
})
