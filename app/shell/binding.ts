import { plugInAccounts } from '../account/plug-in.ts'
import { plugInAssistant } from '../assistant/plug-in.ts'
import { QvClickArticle } from '../content/click.ts'
import { plugInAnalytics } from '../content/analytics/plug-in.ts'
import { LaunchController } from '../core/launch/launch-controller.ts'
import { Registry } from '../core/registry.ts'
import { HomeFeatureGuideStore } from '../home/guide/feature-guide-store.ts'
import { HomeTabController } from '../home/home-tab-controller.ts'
import { plugInNotices } from '../notices/plug-in.ts'
import { plugInNotifications } from '../personal/notifications/plug-in.ts'
import { ArticleOpening } from '../ui/article/article-opening.ts'
import { PrivacyDialog } from '../ui/modals/privacy-dialog.tsx'

/** Runs before the first page is built. */
export const AppBinding = {
  dependencies() {
    plugInAccounts()
    plugInAnalytics()
    plugInAssistant()
    plugInNotifications()
    plugInNotices(() => HomeFeatureGuideStore.shouldShow)
    ArticleOpening.onOpen((article) => QvClickArticle.open({ ...article }))
    LaunchController.askConsent = PrivacyDialog.ask
    LaunchController.onGuideFinished = async () => HomeFeatureGuideStore.markPending()
    // These live as long as the app.
    Registry.ensure(LaunchController)
    Registry.ensure(HomeTabController)
  },
}
