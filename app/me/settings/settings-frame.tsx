import type { ReactNode } from 'react'
import { Page } from '../../ui/page/page.tsx'
import css from './settings.module.css'

/** A page of white cards in one column. */
export const SettingsFrame = ({ title, children }: { title: string; children: ReactNode }) => (
  <Page title={title} leading={<img width={22} src="/assets/mine/appointments/icon_back.png" alt="" />}>
    <div className={css.column}>{children}</div>
  </Page>
)
