import { OrderedSteps } from '../ordered-steps.ts'
import { DeviceCheckService } from './device-check.ts'
import { SplashWelcomeImage } from './splash-welcome-image.ts'

/**
 * Services that may only start once the user has agreed to the privacy terms. Nobody waits for them.
 * The one-tap login has nothing to set up: each of its requests looks for the consent itself.
 */
export const consentGatedServices = new OrderedSteps(
  'usage analytics',
  'push',
  'device report',
  'update check',
)
consentGatedServices.plug('device report', DeviceCheckService.report)

/** What waits for the home page to be there. */
export const launchReadySteps = new OrderedSteps(
  'reservation reminders',
  'reminder notification',
  'update dialog',
  'welcome picture',
  'leftover files',
)
launchReadySteps.plug('welcome picture', SplashWelcomeImage.syncForNextLaunch)
launchReadySteps.plug('leftover files', async () =>
  (await import('../../phone/temporary-files.ts')).removeLeftovers(),
)
