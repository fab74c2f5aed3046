import { autorun, makeAutoObservable, observableRef, reaction } from 'mobx'
import { watchTab } from '../../../content/watch-entry-request.ts'
import { AppExitGate } from '../../../core/exit/app-exit-runtime.ts'
import { text } from '../../../core/language.ts'
import { QvNavigator } from '../../../core/navigator/navigator.ts'
import type { Controller } from '../../../core/registry.ts'
import { QvToast } from '../../../core/screen/toast.ts'
import { Fullscreen } from '../../../phone/fullscreen.ts'
import { AppLifecycle, type LifecycleState } from '../../../phone/lifecycle.ts'
import { PictureInPicture } from '../../../phone/picture-in-picture.ts'
import type { Way } from '../../../ui/finger.ts'
import { TvPlayer, type TvSource } from './tv-player.ts'

export interface SessionProps {
  session: TvPlaybackSession
}

export type TvDisplayMode = 'stopped' | 'inline' | 'autoMini' | 'systemPip' | 'fullscreen'

/** The system gets this long to move the picture into its window before a hidden app falls silent. */
const backgroundGrace = 350

/** The app's one television: what it plays, and where its picture shows. Pages only tell it what they want. */
export class TvPlaybackSession implements Controller {
  readonly player = new TvPlayer()
  readonly fullscreen = new Fullscreen()
  readonly pip = new PictureInPicture(this.player.engine.element, (closed) => this.#leftPip(closed))
  /** Counts the times that the picture was called back to its page. */
  returnToSourceTick = 0
  /** Where the user left the mini window. */
  miniOffset?: Way = undefined
  private floating = false
  private appActive = true
  private pageActive = true
  private visibleFraction = 1
  /** The system refused its window to this source. */
  private pipUnavailable = false
  #shell?: HTMLElement
  #background?: ReturnType<typeof setTimeout>
  #onResume?: () => void
  #unfollow: (() => void)[] = []

  constructor() {
    makeAutoObservable(this, { miniOffset: observableRef })
  }

  onInit() {
    this.#unfollow = [
      this.player.follow(),
      AppLifecycle.listen((state) => this.#onLifecycle(state)),
      autorun(() => this.#applyVisibility()),
      autorun(() => this.pip.arm(this.player.phase === 'playing' && !this.pipUnavailable)),
      // The system's window can show neither the copyright picture nor a failure.
      reaction(
        () => this.player.forbidden || this.player.phase === 'error',
        (blank) => blank && this.#leavePip(),
      ),
    ]
  }

  onClose() {
    this.stop()
    for (const unfollow of this.#unfollow) unfollow()
    this.player.engine.dispose()
  }

  get displayMode(): TvDisplayMode {
    if (!this.player.source) return 'stopped'
    if (this.pip.active) return 'systemPip'
    if (this.fullscreen.active) return 'fullscreen'
    return this.floating ? 'autoMini' : 'inline'
  }

  get isAwayFromPage() {
    return this.displayMode === 'autoMini' || this.displayMode === 'systemPip'
  }

  /** Plays the source wherever the picture is. The one that runs already isn't loaded again. */
  open(source: TvSource) {
    if (AppExitGate.blocksStart) return
    if (this.player.holds(source)) {
      this.#leavePip()
      this.player.play()
    } else {
      this.pipUnavailable = false
      this.player.open(source)
    }
    if (!this.appActive) this.#pauseUnseen()
  }

  stop() {
    clearTimeout(this.#background)
    this.#onResume = undefined
    this.fullscreen.exit()
    this.floating = false
    this.pip.exit()
    this.player.stop()
  }

  /** For a page that is left or goes: a picture that floats plays on. */
  stopUnlessAway() {
    if (!this.isAwayFromPage) this.stop()
  }

  /** The page shows its player. Beneath another that stays, as it holds something unsent, the picture floats on. */
  returnToSource() {
    if (!this.player.source) return
    this.returnToSourceTick++
    this.#leavePip()
    QvNavigator.switchTab(watchTab)
  }

  /** The page tells whether it is the one on screen, and how much of its player is. */
  reportVisibility(pageActive: boolean, fraction: number) {
    this.pageActive = pageActive
    this.visibleFraction = fraction
  }

  /** Takes the box that goes full screen. */
  setShell(box: HTMLElement | null) {
    this.#shell = box ?? undefined
  }

  /** To be called within the tap. Live television gets its sound with it. */
  enterFullscreen() {
    const { player } = this
    if (!player.firstFrameReady || !this.#shell) return false
    if (player.mediaKind === 'live') player.setMuted(false)
    this.fullscreen.enter(this.#shell, player.engine.state)
    return true
  }

  /** To be called within the tap. */
  async requestSystemPip() {
    if (this.pip.pending) return
    const refusal = this.#pipRefusal()
    if (refusal) return QvToast.show(refusal)
    if (await this.pip.enter()) return this.player.source ? undefined : this.pip.exit()
    this.pipUnavailable = true
    QvToast.show(text('无法进入画中画，请稍后重试', "Couldn't start picture-in-picture. Try again later."))
  }

  #pipRefusal() {
    if (!PictureInPicture.isSupported) {
      return text('当前系统不支持画中画', "This phone doesn't support picture-in-picture")
    }
    if (!this.player.source) return text('暂无正在播放的内容', 'Nothing is playing')
    if (this.pipUnavailable) return text('画中画暂不可用', "Picture-in-picture isn't available now")
    return this.player.phase === 'playing' ? undefined : text('视频尚未准备好', "The video isn't ready yet")
  }

  #applyVisibility() {
    const { displayMode, visibleFraction } = this
    if (!this.appActive || !this.pageActive) return
    if (displayMode === 'inline' && this.player.phase === 'playing' && visibleFraction <= 0)
      this.floating = true
    if (displayMode === 'autoMini' && visibleFraction > 0.6) this.floating = false
  }

  #leavePip() {
    if (!this.pip.active) return
    this.pip.exit()
    this.#leftPip(false)
  }

  #leftPip(closed: boolean) {
    if (!closed) {
      // The app stays in use beside the system's window: the page may be far away by now.
      if (!this.pageActive) this.floating = true
      return
    }
    this.player.setMuted(true)
    this.player.pause()
    if (this.appActive) return
    this.#onResume = () => {
      // What was closed doesn't come back over a page that stays.
      this.floating = false
      this.returnToSource()
    }
  }

  #onLifecycle(state: LifecycleState) {
    if (state === 'hidden' || state === 'paused') {
      this.appActive = false
      return this.#pauseInBackground()
    }
    this.appActive = true
    clearTimeout(this.#background)
    const resume = this.#onResume
    this.#onResume = undefined
    resume?.()
  }

  #pauseInBackground() {
    clearTimeout(this.#background)
    this.#background = setTimeout(() => this.#pauseUnseen(), backgroundGrace)
  }

  #pauseUnseen() {
    if (this.pip.active || this.pip.pending || !this.player.wantsToPlay) return
    this.player.pause()
    this.#onResume = () => {
      if (!AppExitGate.blocksStart && (this.pageActive || this.displayMode !== 'inline')) this.player.play()
    }
  }
}
