import { MineController } from '../../account/mine-controller.ts'
import { QvToken } from '../../core/server/token.ts'

/** The user centre's points, as the activities show them. */
export const TavrinPoints = {
  /** Never fails. */
  async refreshOnEnter() {
    if (QvToken.getToken()) await MineController.ensure().retryPoints()
  },

  get availableOrNull() {
    const { loggedIn, points } = MineController.ensure()
    return loggedIn && QvToken.getToken() ? points?.available : undefined
  },

  get displayText() {
    return String(TavrinPoints.availableOrNull ?? '--')
  },
}
