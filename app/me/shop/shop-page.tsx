import { useEffect, type ComponentProps } from 'react'
import { useLayer } from '../../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { ImmersiveAnnotatedRegion } from '../../core/screen/immersive-region.tsx'
import typography from '../../core/screen/typography.module.css'
import { AuthSession } from '../../core/server/auth-session.ts'
import { QvToken } from '../../core/server/token.ts'
import { Page } from '../../ui/page/page.tsx'

interface Props extends ComponentProps<typeof Page> {
  backIcon: string
  /** A sign-out closes it, with all above it, while one of these pages is on top. */
  closesFrom?: string[]
}

/** The frame of the shop's pages: orders and coupons. */
export function ShopPage({ backIcon, closesFrom = [], ...page }: Props) {
  const layer = useLayer()
  useEffect(() =>
    AuthSession.addListener(() => {
      const isShown = !layer.leaving && closesFrom.includes(QvNavigator.currentRoute ?? '')
      if (isShown && !QvToken.getToken()) QvNavigator.closeFrom(layer)
    }),
  )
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
