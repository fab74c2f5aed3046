import { forUser } from '../accounts/accounts.ts'
import { refusal, success, type Studio } from '../studio.ts'
import { Shelf, type Entry } from './shelf.ts'

/** One row an item: a new visit moves it to the top. Other features give the sample account theirs with `put`. */
export const accessLog = new Shelf()

const base = '/vrk-web/webuser-operation'

const row = ({ number, type, told, time }: Entry) => ({
  id: number,
  type,
  accessLog: told,
  createTime: +time,
})

export function accessLogRoutes(studio: Studio) {
  studio.post(
    `${base}/add_access_log`,
    forUser(({ body }, user) => {
      if (!body.type || !body.accessLog?.id) return refusal('浏览记录参数不完整')
      // A slow live comes under its channel's id, and under its subject's once it is reopened.
      const { liveSubjectId } = body.accessLog
      if (liveSubjectId) accessLog.remove(user, ({ told }) => told.liveSubjectId === liveSubjectId)
      accessLog.put(user, body.type, body.accessLog)
      return success()
    }),
  )
  studio.get(
    `${base}/get_access_log`,
    forUser((request, user) => accessLog.page(request, user, row)),
  )
  studio.post(
    `${base}/del_access_log/:number`,
    forUser(({ params }, user) => {
      accessLog.remove(user, ({ number }) => String(number) === params.number)
      return success()
    }),
  )
  studio.post(
    `${base}/clear_access_log`,
    forUser((_, user) => {
      accessLog.remove(user, () => true)
      return success()
    }),
  )
}
