/*
 * Draws a section's heading, followed by whatever the caller passes as `trailing`.
 */
import type { ReactNode } from 'react'
import css from './section-title.module.css'

export const SelvoraHaoSectionTitle = ({ title, trailing }: { title: string; trailing?: ReactNode }) => (
  <header className={css.title}>
    <h2>{title}</h2>
    {trailing}
  </header>
)
