import { QvDate } from '../../core/formats/date.ts'
import { LocalNotifications } from '../../phone/local-notifications.ts'
import { NotificationPermission } from '../../phone/notification-permission.ts'
import type { MessageNotice } from '../notifications/message-notice.ts'
import { NoticeCategoryPrefs } from '../notifications/notice-categories.ts'
import { NotificationPayload } from '../notifications/notification-payload.ts'
import { reminderLead, type MineAppointment } from './mine-appointment.ts'
import { StoredAppointments } from './stored-appointments.ts'

/** A notification five minutes before each reserved programme. Nothing here fails. */
export const AppointmentReminderService = {
  /** The same in every run and version, since a shown reminder outlives the app. */
  notificationIdOf({ id }: MineAppointment) {
    let hash = 0
    for (const character of id) hash = (Math.imul(hash, 31) + character.codePointAt(0)!) | 0
    return hash & 0x7fffffff
  },

  /** Schedules, replaces or removes the reminder, and asks for the permission where that is still possible. */
  async schedule(appointment: MineAppointment) {
    try {
      // The reminder waits meanwhile, so that a late yes, or one in the browser's settings, still counts.
      if (await setReminder(appointment)) await NotificationPermission.request()
    } catch (error) {
      console.debug(`预约提醒调度失败: ${error}`)
    }
  },

  async cancel(appointment: MineAppointment) {
    try {
      await LocalNotifications.cancel(AppointmentReminderService.notificationIdOf(appointment))
    } catch (error) {
      console.debug(`取消预约提醒失败: ${error}`)
    }
  },

  async cancelAll(appointments: readonly MineAppointment[]) {
    for (const appointment of appointments) await AppointmentReminderService.cancel(appointment)
  },

  /** Brings the reminders in line with the reservations and the notice switch. It asks the user nothing. */
  async rescheduleAll(appointments = StoredAppointments.value) {
    try {
      for (const appointment of appointments) await setReminder(appointment)
    } catch (error) {
      console.debug(`预约提醒重挂失败: ${error}`)
    }
  },
}

/** Whether there is one afterwards. */
async function setReminder(appointment: MineAppointment): Promise<boolean> {
  const at = fireAt(appointment.startsAt)
  if (!at || !NoticeCategoryPrefs.deliveryEnabled) {
    await AppointmentReminderService.cancel(appointment)
    return false
  }
  const notice = noticeOf(appointment)
  LocalNotifications.schedule({
    id: AppointmentReminderService.notificationIdOf(appointment),
    title: notice.titleZh,
    body: notice.bodyZh,
    payload: NotificationPayload.encode({ notice, actionId: 'body' }),
    button: { id: 'open', title: '进入直播' },
    at,
    // Another window may have cancelled it or switched notices off, or the phone slept through the whole programme.
    stillHolds: () =>
      NoticeCategoryPrefs.deliveryEnabled &&
      StoredAppointments.value.some(({ id }) => id === appointment.id) &&
      Date.now() < Math.max(+appointment.endsAt, +appointment.startsAt + reminderLead),
  })
  return true
}

/** Who reserves later than five minutes before is reminded at the start; after it, not at all. */
const fireAt = (start: Date) => [new Date(+start - reminderLead), start].find((time) => +time > Date.now())

function noticeOf(appointment: MineAppointment): MessageNotice {
  const { id, contentId, title, channel, cover, startsAt } = appointment
  const clock = QvDate.formatDateTime(startsAt, 'HH:mm')
  return {
    id: `appt_remind_${id}`,
    kind: 'appointment',
    titleZh: '预约提醒',
    titleEn: 'Reservation reminder',
    bodyZh: `你预约的「${title}」将于 ${clock} 开始`,
    bodyEn: `Your reserved “${title}” starts at ${clock}`,
    quoteZh: channel,
    quoteEn: channel,
    time: new Date(),
    read: false,
    visual: 'calendar',
    action: 'live',
    target: 'live',
    isMock: false,
    notificationId: AppointmentReminderService.notificationIdOf(appointment),
    businessId: contentId,
    imageAsset: cover.startsWith('assets/') ? cover : undefined,
  }
}
