import { fieldText } from './fields.ts'
import { QvHttp } from './http.ts'
import { QvToast } from '../screen/toast.ts'
import { QvToken } from './token.ts'

export const QvScore = {
  /** Asks for the points that an action earns and shows the server's words. Never fails. */
  async set(markName: string) {
    const bcMarkName = markName.trim()
    if (!bcMarkName || !QvToken.getToken()) return
    try {
      const answer = await QvHttp.post('/vrk-web/webuser-operation/score/getScore', { data: { bcMarkName } })
      if (Math.trunc(answer.code) !== 200) return
      QvToast.show(fieldText(answer.result), { bgColor: '#ff9800c8', afterwards: true })
    } catch {
      // Points are a bonus: their failure is nobody's business.
    }
  },
}
