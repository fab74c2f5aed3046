import type { ReactNode } from 'react'
import { QvAppbar } from '../../ui/app-bar.tsx'
import css from './account-page.module.css'

interface Props {
  title: string
  onBack?: () => void
  /** Stays at the bottom of the screen. */
  bottom?: ReactNode
  children: ReactNode
}

/** A page of the account's own settings: a white bar over grey ground with cards. */
export const AccountPage = ({ title, onBack, bottom, children }: Props) => (
  <section className={css.page}>
    <QvAppbar
      title={title}
      titleClass={css.title}
      height={48}
      onBack={onBack}
      leading={<img className={css.back} src="/assets/mine/appointments/icon_back.png" alt="" />}
    />
    <main className={css.body}>{children}</main>
    {bottom}
  </section>
)
