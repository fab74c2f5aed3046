import { text } from '../../core/language.ts'
import {
  NotificationPermission,
  type NotificationPermissionStatus,
} from '../../phone/notification-permission.ts'
import { isWebKit } from '../../phone/web-kit.ts'
import { QvDialog } from '../../ui/modals/dialog.tsx'

/** What the app knows of its leave to show notifications. A browser never gives a part of it. */
export type NoticeAccess = 'checking' | 'allowed' | 'denied' | 'failed'

export const noticeAccessOf = (status: NotificationPermissionStatus): NoticeAccess =>
  status === 'granted' ? 'allowed' : 'denied'

export const readNoticePermission = async () => NotificationPermission.status

/** To be called in a tap. The answer may never come. */
export const requestNoticePermission = NotificationPermission.request

/** Ends when the user has read where the setting is; `NotificationPermission.onChange` tells what they do there. */
export function openNoticeSettings() {
  if (NotificationPermission.status !== 'restricted') return showWhereToAllow('通知', 'Notifications')
  return explain(
    '这个浏览器不支持通知。请换用其他浏览器，或将应用添加到主屏幕后再试。',
    'This browser has no notifications. Try another one, or add the app to your home screen.',
  )
}

/** No page can open the settings, so it says where they are. */
export const showWhereToAllow = (zh: string, en: string) =>
  isWebKit
    ? explain(
        `请打开“设置”，在 Safari 或本应用的条目中设置“${zh}”。`,
        `Open Settings and find ${en} under Safari or this app.`,
      )
    : explain(
        `请点击地址栏左侧的图标，在“权限”中设置“${zh}”。从主屏幕打开时，可长按应用图标，在“应用信息”中设置。`,
        `Tap the icon left of the address and find ${en} under Permissions. From the home screen, hold the app icon and open App info.`,
      )

const explain = (zh: string, en: string) => QvDialog.alert(text('知道了', 'Got it'), text(zh, en))
