import type { SelvoraApplyReceipt } from '../../../account/application/receipt.ts'
import { MineController } from '../../../account/mine-controller.ts'
import { QvNavigator } from '../../../core/navigator/navigator.ts'
import { Registry } from '../../../core/registry.ts'
import { lazyPage } from '../../../ui/page/lazy-page.tsx'

const ProgressPage = lazyPage(() => import('./progress/progress-page.tsx'), 'SelvoraHaoApplyProgressPage')

export const applyRoute = '/selvora-hao-apply'

/** So that a submission is answered by its receipt, not by a waiting page. */
export const preloadApplyProgress = () => void ProgressPage.preload().catch(() => {})

/** Lets the Me tab's creator card tell how the application stands now. */
export const reloadCreatorCard = () => void Registry.find(MineController)?.retrySelvora()

/** Shows how far the review has come, beginning with the receipt that the caller holds. */
export async function openApplyProgress(receipt?: SelvoraApplyReceipt) {
  await QvNavigator.pushPage(<ProgressPage receipt={receipt} />)
  reloadCreatorCard()
}
