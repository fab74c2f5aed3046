/*
 * Connects the reports to the consent, to changes of the signed-in user and to freshly loaded
 * account data.
 */
import { AuthRepository } from '../../account/auth-repository.ts'
import { onAccountLoaded } from '../../account/mine-repository.ts'
import { AuthSession } from '../../core/server/auth-session.ts'
import { consentGatedServices } from '../../core/launch/launch-steps.ts'
import { syncQtGlobalProperties, trackProfile } from './tracked-user.ts'
import { onQuickTrackingReady, startQuickTrackingAfterConsent } from './tracking.ts'

/** The reports begin after the consent, and follow who is signed in. */
export function plugInAnalytics() {
  consentGatedServices.plug('usage analytics', startQuickTrackingAfterConsent)
  AuthSession.addUidListener(trackProfile)
  onAccountLoaded(syncQtGlobalProperties)
  // Covers a user who signed in before tracking started, when `trackProfile` did nothing. For a
  // guest it would sign off, so it isn't called.
  onQuickTrackingReady(() => AuthRepository.currentUid && trackProfile())
}
