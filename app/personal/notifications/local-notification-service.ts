import { flag, Kept } from '../../core/kept.ts'
import { LocalNotifications } from '../../phone/local-notifications.ts'
import { NotificationPermission } from '../../phone/notification-permission.ts'

const asked = new Kept('notification_permission_asked', 'phone', flag)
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
      if (asked.value) return
      if ((await NotificationPermission.request()) !== 'denied') asked.change(() => true)
    } catch (error) {
      console.debug(`首页通知权限申请失败: ${error}`)
    }
  },
}
