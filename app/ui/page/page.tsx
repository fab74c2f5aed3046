import type { ComponentProps, ReactNode } from 'react'
import { QvAppbar } from './app-bar.tsx'
import css from './page.module.css'

interface Props extends ComponentProps<typeof QvAppbar> {
  /** In place of the app's own page colour. */
  background?: string
  children: ReactNode
}

/** A secondary page: its top bar, and below it a column that the page fills. */
export const Page = ({ background, children, ...bar }: Props) => (
  <section className={css.page} style={{ background }}>
    <QvAppbar {...bar} />
    {children}
  </section>
)
