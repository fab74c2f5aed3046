/*
 * Tracks the permission in one status field, which starts as checking and is then filled by learn.
 * A reading is taken at the start, whenever the app resumes and whenever the permission reports a
 * change, so an answer given outside the app arrives too. A tap calls change, which picks its step
 * by the present status.
 */
import { makeAutoObservable } from 'mobx'
import type { Controller } from '../../core/registry.ts'
import { RepeatGuard } from '../../core/repeat-guard.ts'
import {
  noticeAccessOf,
  openNoticeSettings,
  readNoticePermission,
  requestNoticePermission,
  type NoticeAccess,
} from '../../personal/notifications/notice-access.ts'
import { AppLifecycle } from '../../phone/lifecycle.ts'
import {
  NotificationPermission,
  type NotificationPermissionStatus,
} from '../../phone/notification-permission.ts'

/** Whether the phone lets the app notify, wherever that is changed, and the way to change it. */
export class NoticePermission implements Controller {
  status: NotificationPermissionStatus | 'checking' | 'failed' = 'checking'
  /** In place of being busy: a browser may tuck its prompt away unanswered, and the row must stay usable. */
  #taps = new RepeatGuard(800)
  /**
   * Filled in onInit and called in onClose; a listener left out of it would outlive the
   * controller.
   */
  #stops: (() => void)[] = []

  constructor() {
    makeAutoObservable(this)
  }

  onInit() {
    this.#stops = [
      AppLifecycle.listen((state) => state === 'resumed' && void this.check()),
      NotificationPermission.onChange(() => void this.check()),
    ]
    void this.check()
  }

  onClose() {
    for (const stop of this.#stops) stop()
  }

  get access(): NoticeAccess {
    const { status } = this
    return status === 'checking' || status === 'failed' ? status : noticeAccessOf(status)
  }

  async change() {
    if (this.status === 'checking') return
    // Stands before the repeat guard, so a retry is not held back by it.
    if (this.status === 'failed') return this.check()
    if (this.#taps.isRepeat(this.status)) return
    // Here the app may still ask by itself; what remains goes to the settings.
    if (this.status === 'denied') return this.learn(requestNoticePermission, '请求通知权限失败')
    // A failure is caught here so that the check below still runs.
    await openNoticeSettings().catch((error) => console.debug(`打开通知设置失败: ${error}`))
    await this.check()
  }

  private check() {
    return this.learn(readNoticePermission, '读取通知权限失败')
  }

  private async learn(ask: () => Promise<NotificationPermissionStatus>, failure: string) {
    try {
      this.status = await ask()
    } catch (error) {
      console.debug(`${failure}: ${error}`)
      this.status = 'failed'
    }
  }
}
