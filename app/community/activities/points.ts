import { MineController } from '../../account/mine-controller.ts'
import { QvScore } from '../../core/server/score.ts'
import { QvToken } from '../../core/server/token.ts'

/** The user centre's points, as the activities show and earn them. */
export const TavrinPoints = {
  /** Never fails. */
  async refreshOnEnter() {
    if (QvToken.getToken()) await MineController.ensure().retryPoints()
  },

  /** Needs no open page, and reloads the total only once the award is in it. Never fails. */
  async earn(markName: string) {
    await QvScore.set(markName)
    await TavrinPoints.refreshOnEnter()
  },

  get availableOrNull() {
    const { loggedIn, points } = MineController.ensure()
    return loggedIn && QvToken.getToken() ? points?.available : undefined
  },

  get displayText() {
    return String(TavrinPoints.availableOrNull ?? '--')
  },
}
