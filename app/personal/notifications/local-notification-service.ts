import { QvStorage } from '../../core/storage.ts'
import { LocalNotifications } from '../../phone/local-notifications.ts'
import { NotificationPermission } from '../../phone/notification-permission.ts'

const askedKey = 'notification_permission_asked'
let askedThisRun = false

export const LocalNotificationService = {
  /**
   * Whoever opens tapped notifications plugs in here, once. A tap that started the app has waited for it.
   * `NotificationPayload.decode` reads both arguments.
   */
  onTap(remember: (payload: string, actionId: string) => unknown) {
    LocalNotifications.onTap(({ payload, actionId }) => remember(payload, actionId))
  },

  /** Asks for the permission once in a run, and in no further run once the answer is final. Never fails. */
  async requestOnFirstHome() {
    if (askedThisRun) return
    askedThisRun = true
    try {
      if (!(await QvStorage.ensureReady()) || QvStorage.get(askedKey, 'boolean')) return
      if ((await NotificationPermission.request()) !== 'denied') await QvStorage.set(askedKey, true)
    } catch (error) {
      console.debug(`首页通知权限申请失败: ${error}`)
    }
  },
}
