import type { MineSelvoraState } from '../../account/application/receipt.ts'
import { SelvoraApplySubmitRepository } from '../../account/application/submit-repository.ts'
import { LoginGuard } from '../../account/login-guard.ts'
import type { MineController } from '../../account/mine-controller.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { applyRoute, openApplyProgress } from '../../home/creators/application/open-application.tsx'
import { openWhenKnown } from '../../ui/one-at-a-time.ts'
import { openSection } from '../sections/open-section.ts'

/** Opens the page that fits how far the user's creator account has come. */
export async function openSelvora(mine: MineController) {
  if (!(await LoginGuard.ensureLoggedIn())) return
  // Right after a sign-in the account is still being asked for.
  await openWhenKnown(
    async () => mine.selvora ?? mine.retrySelvora(),
    () => openFor(mine.selvora?.state),
  )
}

async function openFor(state?: MineSelvoraState) {
  const receipt = SelvoraApplySubmitRepository.current
  if (state === 'approved') await QvNavigator.push('/selvora-hao-studio')
  else if (state === 'none') await QvNavigator.push(applyRoute)
  else if (state === 'pending') await (receipt ? openApplyProgress(receipt) : openSection('selvora-pending'))
}
