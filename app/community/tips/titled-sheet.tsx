import type { ReactNode } from 'react'
import { Sheet, SheetGrip, showSheet } from '../../ui/modals/sheet.tsx'
import css from './titled-sheet.module.css'

/** A sheet from the bottom, as high as its content until that has to scroll. */
export const showTitledSheet = <Result,>(
  title: string,
  content: (close: (result?: Result) => void) => ReactNode,
) =>
  showSheet<Result>((close) => (
    <Sheet label={title} className={css.sheet}>
      <SheetGrip>
        <h2>{title}</h2>
      </SheetGrip>
      <div className={css.content}>{content(close)}</div>
    </Sheet>
  ))
