/*
 * Awards points for named actions, once a day for each user and action. The table gives the points
 * and the words, which serve both as the ledger's reason and in the answer.
 */
import { dayStamp } from '../clock.ts'
import { success, type Studio } from '../studio.ts'
import { forUser } from './accounts.ts'
import { bookPoints } from './ledger.ts'

/** Points for an action, each once a day. */
const awards: Record<string, [points: number, words: string]> = {
  用户登录积分: [5, '每日登录'],
  用户注册积分: [50, '新用户注册'],
  阅读文章积分: [1, '每日阅读'],
  转发文章积分: [2, '每日分享'],
  参与答题积分: [5, '参与答题'],
  参与投票积分: [2, '参与投票'],
}

const awarded = new Set<string>()

export function pointsRoutes(studio: Studio) {
  studio.post(
    '/vrk-web/webuser-operation/score/getScore',
    forUser(({ body }, user) => {
      const [points, words] = awards[body.bcMarkName] ?? [0, '']
      const day = `${user.uid} ${body.bcMarkName} ${dayStamp()}`
      // An unknown action gets zero points and thus the same empty result as a repeated one.
      if (!points || awarded.has(day)) return success({ result: '' })
      awarded.add(day)
      bookPoints(user, points, words)
      return success({ result: `${words}，积分 +${points}` })
    }),
  )
}
