import type { ReactNode } from 'react'
import css from './backdrop.module.css'

interface Props {
  /** Of the whole sheet; style lengths, which may use `--chrome`. */
  height: string
  windowHeight: string
  /** Shows the sheet's top part, else its bottom part. */
  alignTop?: boolean
  children: ReactNode
}

/**
 * Shows a part of a tall sheet. The header keeps the top part, the page below scrolls the rest away:
 * at rest both are one picture.
 */
export function HomeBackdropWindow({ height, windowHeight, alignTop = false, children }: Props) {
  return (
    <div className={css.window} style={{ height: windowHeight }}>
      <div className={alignTop ? css.top : css.bottom} style={{ height }} data-sheet>
        {children}
      </div>
    </div>
  )
}
