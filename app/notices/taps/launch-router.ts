import { AppExitGate } from '../../core/exit/app-exit-runtime.ts'
import { Kept, plain } from '../../core/kept.ts'
import { Registry, type Controller } from '../../core/registry.ts'
import { RepeatGuard } from '../../core/repeat-guard.ts'
import { LocalNotificationService } from '../../personal/notifications/local-notification-service.ts'
import { NotificationPayload } from '../../personal/notifications/notification-payload.ts'
import { AppLifecycle } from '../../phone/lifecycle.ts'

const waiting = new Kept(
  'notification_launch_pending',
  'phone',
  plain((stored) => (typeof stored === 'string' ? stored : undefined)),
)

/** Keeps a tapped reminder until the app is there to show it, and then opens it once. */
export class NotificationLaunchRouter implements Controller {
  #pending?: NotificationPayload
  #launchReady = false
  #consuming = false
  #tapGate = new RepeatGuard(3000)
  #stopWatching?: () => void

  static get instance() {
    return Registry.ensure(NotificationLaunchRouter)
  }

  onInit() {
    LocalNotificationService.onTap((payload, actionId) => this.remember(payload, actionId))
    this.#stopWatching = AppLifecycle.listen(() => void this.consume())
  }

  onClose() {
    this.#stopWatching?.()
  }

  async remember(payload?: string, actionId?: string) {
    const tap = reminderIn(payload, actionId)
    if (!payload || !tap) return
    this.#pending = tap
    waiting.change(() => payload)
    await this.consume()
  }

  markLaunchReady() {
    this.#launchReady = true
    requestAnimationFrame(() => setTimeout(() => void this.consume()))
  }

  /** Opens what waits, and then what was tapped meanwhile. Never fails. */
  async consume() {
    if (!this.#launchReady || this.#consuming) return
    this.#consuming = true
    try {
      while (AppLifecycle.inForeground && (this.#pending || waiting.value)) {
        // The user has left the app, and comes back to it through the tap, which waits for the new start.
        if (AppExitGate.blocksStart) return location.replace('/')
        // The tap stays pending if the code doesn't come.
        const { openNotice } = await import('./open-notice.tsx')
        const tap = this.#take()
        if (tap && !this.#tapGate.isRepeat(NotificationPayload.tapKey(tap))) await openNotice(tap.notice)
      }
    } catch (error) {
      console.error(error)
    } finally {
      this.#consuming = false
    }
  }

  #take() {
    const tap = this.#pending ?? reminderIn(waiting.value)
    this.#pending = undefined
    waiting.change(() => undefined)
    return tap
  }
}

function reminderIn(payload?: string, actionId?: string) {
  const tap = NotificationPayload.decode(payload, actionId)
  return tap?.notice.kind === 'appointment' ? tap : undefined
}
