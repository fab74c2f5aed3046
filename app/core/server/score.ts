import { fieldText } from './fields.ts'
import { QvHttp } from './http.ts'
import { QvToast } from '../screen/toast.ts'
import { QvToken } from './token.ts'

let reloadTotal = () => {}

export const QvScore = {
  /** The user's total plugs in here how it follows. */
  onEarned(handler: () => void) {
    reloadTotal = handler
  },

  /** Asks for the points that an action earns and shows the server's words. Never fails. */
  async set(markName: string) {
    const bcMarkName = markName.trim()
    if (!bcMarkName || !QvToken.getToken()) return
    try {
      const answer = await QvHttp.post('/vrk-web/webuser-operation/score/getScore', { data: { bcMarkName } })
      if (Math.trunc(answer.code) !== 200) return
      const earned = fieldText(answer.result)
      if (!earned) return
      QvToast.show(earned, { bgColor: '#ff9800c8', afterwards: true })
      reloadTotal()
    } catch {
      // Points are a bonus: their failure is nobody's business.
    }
  },
}
