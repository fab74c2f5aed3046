import type { ReactNode } from 'react'
import { text } from '../../core/language.ts'
import css from './action-sheet.module.css'
import { showSheet } from './sheet.tsx'

export interface SheetAction<Choice extends string> {
  choice: Choice
  label: string
  icon?: ReactNode
}

/** Asks for one of a few actions from the bottom of the screen; nothing when the user chose none. */
export function showActionSheet<Choice extends string>(
  actions: SheetAction<Choice>[],
  header?: ReactNode,
  cancelLabel = text('取消', 'Cancel'),
): Promise<Choice | undefined> {
  return showSheet<Choice>((close) => (
    <div className={css.sheet} role="dialog" aria-modal="true">
      {header}
      {actions.map(({ choice, label, icon }) => (
        <button key={choice} className={css.row} onClick={() => close(choice)}>
          {icon}
          {label}
        </button>
      ))}
      <button className={`${css.row} ${css.cancel}`} onClick={() => close()}>
        {cancelLabel}
      </button>
    </div>
  ))
}
