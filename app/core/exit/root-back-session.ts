/*
 * Decides what a back on the root page does and holds the hint that the page shows for it. onBack
 * hands the present state to the gate and carries out the one effect it answers with. While follow
 * is active, a change of page, tab or keyboard takes back an armed leave, and so does the end of
 * the hint's two seconds.
 */
import { makeAutoObservable, reaction } from 'mobx'
import { Keyboard } from '../../phone/keyboard.ts'
import { AppLifecycle, type LifecycleState } from '../../phone/lifecycle.ts'
import { text } from '../language.ts'
import { LaunchController } from '../launch/launch-controller.ts'
import { QvNavigator } from '../navigator/navigator.ts'
import { Registry } from '../registry.ts'
import { AppExitRuntime } from './app-exit-runtime.ts'
import { AppPresence } from './app-presence.ts'
import { RootBackGate } from './root-back-gate.ts'

/** What the system's back does on the root page, which itself never closes. */
class RootBack {
  hint = ''
  readonly #gate = new RootBackGate()
  #hintTimer?: ReturnType<typeof setTimeout>

  constructor() {
    makeAutoObservable(this)
  }

  /** Watches what happens to the app, as long as the root page is there. */
  follow() {
    // The array is a new one at each run, so a change of either value counts; the first run calls
    // nothing.
    const stops = [
      reaction(() => [QvNavigator.top, QvNavigator.mainTabIndex], this.cancelConfirm),
      Keyboard.onChange(this.cancelConfirm),
      AppLifecycle.listen(this.onLifecycle),
    ]
    // The session outlives the page, so no armed back or running hint may be left over for the
    // next time it is shown.
    return () => {
      for (const stop of stops) stop()
      this.#gate.reset()
      this.removeHint()
    }
  }

  /** The next back asks again before it leaves. */
  cancelConfirm = () => {
    this.#gate.cancelArmed()
    this.removeHint()
  }

  onBack() {
    const effect = this.#gate.onCommittedBack({
      isHome: QvNavigator.mainTabIndex === 0,
      keyboardVisible: Keyboard.height > 0,
      launchDone: Registry.find(LaunchController)?.launchDone ?? false,
      now: performance.now(),
    })
    if (effect === 'ignore') return
    // This stops the old timer too, which #showHint does not do: set at 0 ms, it would at 2000 ms
    // cut off a hint shown at 1500 ms.
    this.removeHint()
    if (effect === 'dismissKeyboard') Keyboard.hide()
    if (effect === 'switchHome') QvNavigator.mainTabIndex = 0
    if (effect === 'hint') this.#showHint(text('再返回一次退出应用', 'Go back again to exit the app'))
    if (effect === 'leave') void this.#leave()
  }

  /**
   * An exit that rejects counts as a failed one. endLeave is asked first, so it also runs after a
   * success.
   */
  async #leave() {
    const token = this.#gate.leaveToken
    const success = await AppExitRuntime.perform().then(
      (result) => result.success,
      () => false,
    )
    // Gone to the background meanwhile: the user no longer waits for this.
    if (!this.#gate.endLeave(token) || success) return
    this.#showHint(text('暂时无法离开，请再试一次', "Couldn't leave the app. Try again."))
  }

  private onLifecycle = (state: LifecycleState) => {
    AppPresence.onLifecycle(state)
    // Only the armed back is dropped here; the hint stays until its timer ends.
    if (state === 'inactive') return this.#gate.cancelArmed()
    if (state !== 'resumed') this.#gate.reset()
    this.removeHint()
  }

  #showHint(hint: string) {
    this.hint = hint
    // Calling cancelConfirm, not just removeHint, makes the armed back end together with the hint
    // that announced it.
    this.#hintTimer = setTimeout(this.cancelConfirm, 2000)
  }

  private removeHint() {
    clearTimeout(this.#hintTimer)
    this.hint = ''
  }
}

export const RootBackSession = new RootBack()
