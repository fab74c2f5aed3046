import { when } from 'mobx'
import { MineController } from '../account/mine-controller.ts'
import { consentGatedServices, launchReadySteps } from '../core/launch/launch-steps.ts'

const updates = async () => (await import('./update/update-coordinator.ts')).AppUpdateCoordinator

/** A tapped reminder and a newer release both wait for the home page, the release also for its guide. */
export function plugInNotices(guideShows: () => boolean) {
  MineController.findInbox = async () => (await import('./inbox/message-inbox.ts')).MessageInbox.ensure()
  consentGatedServices.plug('update check', async () => (await updates()).scheduleColdStartCheck())
  launchReadySteps.plug('update dialog', async () => {
    await when(() => !guideShows())
    const coordinator = await updates()
    coordinator.notifyLaunchReady()
  })
  launchReadySteps.plug('reminder notification', async () => {
    const { NotificationLaunchRouter } = await import('./taps/launch-router.ts')
    NotificationLaunchRouter.instance.markLaunchReady()
  })
}
