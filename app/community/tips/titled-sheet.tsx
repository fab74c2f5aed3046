import type { ReactNode } from 'react'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import css from './titled-sheet.module.css'

export const sheetOptions = {
  motion: 'up',
  duration: 250,
  barrier: { color: '#00000059', dismissible: true },
} as const

/** A sheet from the bottom, as high as its content until that has to scroll. */
export const showTitledSheet = <Result,>(
  title: string,
  content: (close: (result?: Result) => void) => ReactNode,
) =>
  QvNavigator.overlay<Result>(
    (close) => (
      <div className={css.sheet} role="dialog" aria-modal="true" aria-label={title}>
        <h2>{title}</h2>
        <div className={css.content}>{content(close)}</div>
      </div>
    ),
    sheetOptions,
  )
