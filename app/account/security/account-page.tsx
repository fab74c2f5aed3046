import type { ReactNode } from 'react'
import typography from '../../core/screen/typography.module.css'
import { Page } from '../../ui/page/page.tsx'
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
  <Page
    title={title}
    titleClass={typography.pageTitle}
    height={48}
    onBack={onBack}
    leading={<img className={css.back} src="/assets/mine/appointments/icon_back.png" alt="" />}
    background="#f6f8fb"
  >
    <main className={css.body}>{children}</main>
    {bottom}
  </Page>
)
