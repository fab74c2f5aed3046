import { makeAutoObservable } from 'mobx'
import { Registry, type Controller } from '../../core/registry.ts'
import {
  NotificationPermission,
  type NotificationPermissionStatus,
} from '../../phone/notification-permission.ts'
import { AppointmentReminderService } from '../reservations/appointment-reminders.ts'
import { StoredAppointments } from '../reservations/stored-appointments.ts'
import {
  noticeAccessOf,
  openNoticeSettings,
  readNoticePermission,
  requestNoticePermission,
  type NoticeAccess,
} from './notice-access.ts'
import { allCategories, NoticeCategoryPrefs } from './notice-categories.ts'
import { applyJPushReceive } from './push-service.ts'

export type NoticeToggleOutcome = 'success' | 'ignored' | 'cancelled' | 'failed' | 'pendingSettings'

/** Answers true when the user agrees to go to the settings. */
type ConfirmOpenSettings = () => Promise<boolean | undefined>

/** The one switch for all notices: it walks the user through the permission, and governs reminders and push. */
export class MessageNoticeController implements Controller {
  access: NoticeAccess = 'checking'
  busy = false
  /** The user was sent to the settings to allow notices. */
  pendingSettings = false

  constructor() {
    makeAutoObservable(this)
  }

  static get instance() {
    return Registry.ensure(MessageNoticeController)
  }

  onInit() {
    // The browser's settings lie over the page: the app never leaves, and so never resumes.
    NotificationPermission.onChange(() => void this.onAppResumed())
  }

  get showsOn() {
    return NoticeCategoryPrefs.deliveryEnabled && (this.access === 'checking' || this.access === 'allowed')
  }

  async refresh() {
    await this.learn(readNoticePermission, '读取通知权限失败')
  }

  async toggle(confirm: ConfirmOpenSettings): Promise<NoticeToggleOutcome> {
    if (this.busy || this.pendingSettings) return 'ignored'
    if (this.showsOn) return this.commit(false)
    this.busy = true
    const status = await this.learn(readNoticePermission, '读取通知权限失败').finally(
      () => (this.busy = false),
    )
    if (!status) return 'failed'
    if (status === 'granted') return this.commit(true)
    return status === 'denied' ? this.askPermission() : this.sendToSettings(confirm)
  }

  /** Finishes a turning on that waited for the settings. */
  async onAppResumed(): Promise<NoticeToggleOutcome> {
    await this.refresh()
    if (!this.pendingSettings) return 'ignored'
    this.pendingSettings = false
    return this.access === 'allowed' ? this.commit(true) : 'cancelled'
  }

  /** Not busy meanwhile: a browser may tuck its prompt away unanswered, and the switch must stay usable. */
  private async askPermission(): Promise<NoticeToggleOutcome> {
    const status = await this.learn(requestNoticePermission, '请求通知权限失败')
    if (!status) return 'failed'
    return status === 'granted' ? this.commit(true) : 'cancelled'
  }

  private async sendToSettings(confirm: ConfirmOpenSettings): Promise<NoticeToggleOutcome> {
    this.busy = true
    if (!(await confirm().finally(() => (this.busy = false)))) return 'cancelled'
    this.pendingSettings = true
    void openNoticeSettings()
      .catch((error) => console.debug(`打开通知设置失败: ${error}`))
      .then(() => this.onAppResumed())
    return 'pendingSettings'
  }

  /** The status, or nothing when it can't be had. */
  private async learn(ask: () => Promise<NotificationPermissionStatus>, failure: string) {
    const status = await ask().catch((error) => void console.debug(`${failure}: ${error}`))
    this.access = status ? noticeAccessOf(status) : 'failed'
    return status
  }

  private async commit(on: boolean): Promise<NoticeToggleOutcome> {
    if (this.busy) return 'ignored'
    this.busy = true
    NoticeCategoryPrefs.choose(allCategories(on))
    // A slow push service keeps neither the choice from being stored nor the switch from the next tap.
    applyJPushReceive(on).catch((error) => console.debug(`同步极光推送失败: ${error}`))
    if (on) await AppointmentReminderService.rescheduleAll()
    else await AppointmentReminderService.cancelAll(StoredAppointments.value)
    this.busy = false
    return 'success'
  }
}
