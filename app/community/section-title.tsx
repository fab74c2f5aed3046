/*
 * Draws a section's heading row with room for a trailing element, a "more" button, and a
 * right-pointing chevron whose width is a multiple of the --px CSS variable.
 */
import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { text } from '../core/language.ts'
import css from './section-title.module.css'

export const TavrinSectionTitle = ({ title, trailing }: { title: string; trailing?: ReactNode }) => (
  <div className={css.row}>
    <h2 className={css.title}>{title}</h2>
    {trailing}
  </div>
)

export const TavrinMoreLink = observer(function TavrinMoreLink({ onTap }: { onTap: () => void }) {
  // The arrow function calls onTap without arguments, so a caller's handler never receives the
  // click event.
  return (
    <button className={css.more} onClick={() => onTap()}>
      {text('更多', 'More')}
      <Chevron size={18} />
    </button>
  )
})

/** Points to the right, in the colour of its text. */
export const Chevron = ({ size }: { size: number }) => (
  <svg
    className={css.chevron}
    style={{ width: `calc(${size} * var(--px))` }}
    viewBox="0 0 24 24"
    aria-hidden="true"
  >
    <path d="m9.5 7 5 5-5 5" />
  </svg>
)
