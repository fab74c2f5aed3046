import type { ReactNode } from 'react'
import css from './unseen-title.module.css'

/** Tells a screen reader, and the browser's title, what a page is that shows no heading. */
export const UnseenTitle = ({ children }: { children: ReactNode }) => (
  <h1 className={css.title}>{children}</h1>
)
