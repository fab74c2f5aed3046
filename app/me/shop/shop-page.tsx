import type { ComponentProps } from 'react'
import { useClosingWithUser } from '../../account/whose-page.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { ImmersiveAnnotatedRegion } from '../../core/screen/immersive-region.tsx'
import typography from '../../core/screen/typography.module.css'
import { Page } from '../../ui/page/page.tsx'

interface Props extends ComponentProps<typeof Page> {
  backIcon: string
  /** A sign-out closes it, with all above it, while one of these pages is on top. */
  closesFrom?: string[]
}

/** The frame of the shop's pages: orders and coupons. */
export function ShopPage({ backIcon, closesFrom = [], ...page }: Props) {
  useClosingWithUser(() => !closesFrom.includes(QvNavigator.currentRoute ?? ''))
  return (
    <ImmersiveAnnotatedRegion brightness="light">
      <Page
        height={48}
        background="#f6f8fb"
        titleClass={typography.pageTitle}
        leading={<img src={backIcon} width={22} height={22} alt="" />}
        {...page}
      />
    </ImmersiveAnnotatedRegion>
  )
}
