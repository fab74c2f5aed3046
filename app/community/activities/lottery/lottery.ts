/*
 * Controls a draw from the tap to its result. `draw` lets one run at a time and sees to the
 * sign-in; then the draw is checked and stored, the light runs to the prize, and sound and dialog
 * follow. Because storing comes before the light, a page left halfway loses only the show, not the
 * draw. Every step of the show first waits for the foreground and stops once the page has gone.
 */
import { makeAutoObservable, observableRef, when } from 'mobx'
import { LoginGuard } from '../../../account/login-guard.ts'
import { text } from '../../../core/language.ts'
import type { Layer } from '../../../core/navigator/layer.ts'
import type { Controller } from '../../../core/registry.ts'
import { QvToast } from '../../../core/screen/toast.ts'
import { AppLifecycle } from '../../../phone/lifecycle.ts'
import { ShortSounds } from '../../../phone/short-sounds.ts'
import { pause } from '../../../phone/waiting.ts'
import { TavrinPoints } from '../points.ts'
import { LotteryCatalog } from './lottery-catalog.ts'
import { drawCost, LotteryEngine, LotteryException, type LotteryState } from './lottery-engine.ts'
import { LotteryRepository } from './lottery-repository.ts'
import { openLotteryPrizes } from './open-prizes.ts'
import { showLotteryResultDialog } from './result-dialog.tsx'
import { lightSteps } from './running-light.ts'

const sounds = {
  tick: '/assets/lottery/audio/lottery_tick.wav',
  win: '/assets/lottery/audio/lottery_win.wav',
  finish: '/assets/lottery/audio/lottery_finish.wav',
}

/**
 * A failure without a code, like one of the storage, gets the general words at the end.
 */
function errorText(code?: LotteryException['code']) {
  if (code === 'insufficient')
    return text('积分不足，本次抽奖需要0积分', 'Not enough points. This draw needs 0 points')
  if (code === 'limit') return text('今日抽奖次数已用完', 'No draws remaining today')
  if (code === 'ended') return text('活动已结束', 'This event has ended')
  return text('抽奖失败，请稍后重试', 'Draw failed. Please try again later')
}

/** The lottery's page: a draw from the tap to the closing of its result. */
export class Lottery implements Controller {
  /** Nothing before the first load. */
  state?: LotteryState = undefined
  /**
   * Where the light rests until a last prize is known.
   */
  litCell = 7
  busy = false
  private foreground = AppLifecycle.inForeground
  private closed = false
  readonly #page: Layer
  readonly #sounds = new ShortSounds(sounds, 0.55)
  #stopListening?: () => void

  constructor(page: Layer) {
    this.#page = page
    // The state is replaced as a whole, so watching the reference is enough.
    makeAutoObservable(this, { state: observableRef })
  }

  onInit() {
    this.closed = false
    this.#stopListening = AppLifecycle.listen((state) => {
      this.foreground = state === 'resumed'
      if (!this.foreground) this.#sounds.stop()
    })
    void this.#sounds.prepare()
    void TavrinPoints.refreshOnEnter()
    void this.load()
  }

  onUserChange() {
    void this.load()
  }

  onClose() {
    // Also wakes a draw that waits in the background, which then ends without showing anything.
    this.closed = true
    this.#stopListening?.()
    this.#sounds.dispose()
  }

  private get gone() {
    return this.closed || this.#page.leaving
  }

  /**
   * An arrow function, as the page hands it over detached from its object. It catches its own
   * failures and reports them as a result, so callers may leave it unawaited.
   */
  load = async () => {
    try {
      this.state = await LotteryRepository.load()
      const { lastPrizeId } = this.state
      // A pull during a draw must not make the light jump to its end.
      if (lastPrizeId && !this.busy) this.litCell = LotteryCatalog.byId(lastPrizeId).gridIndex
      return 'success'
    } catch {
      QvToast.show(text('抽奖数据加载失败，请重试', "Couldn't load the draw. Try again"))
      return 'failed'
    }
  }

  async draw() {
    if (this.busy) return
    this.#sounds.hold()
    const signedIn = await LoginGuard.ensureLoggedIn('tavrin-lottery')
    // Another tap has waited for the same sign-in.
    if (this.busy) return
    // The check above must stay outside this block: a return from within would run `finally` and
    // clear the `busy` of the other tap's draw.
    try {
      if (!signedIn || this.gone) return
      this.busy = true
      await this.drawAndShow()
    } catch (error) {
      if (!this.gone) QvToast.show(errorText(error instanceof LotteryException ? error.code : undefined))
    } finally {
      this.busy = false
      this.#sounds.release()
    }
  }

  async openPrizes() {
    if (this.busy || !(await LoginGuard.ensureLoggedIn('tavrin-lottery')) || this.gone) return
    await openLotteryPrizes()
    // Brings the state up to date after the time spent on the other page.
    if (!this.gone) await this.load()
  }

  private async drawAndShow() {
    // The page may have been open since yesterday.
    const { remaining, points } = LotteryEngine.normalizeDay(this.state ?? (await LotteryRepository.load()))
    // Spares the light a run without a draw; the engine checks once more against what is stored.
    if (remaining <= 0) throw new LotteryException('limit')
    // The user's balance decides where it is known, otherwise the lottery's own counter. At a cost
    // of 0 only a negative number fails.
    if ((TavrinPoints.availableOrNull ?? points) < drawCost) throw new LotteryException('insufficient')

    // A new id for each draw, since the engine answers a known one with the previous prize.
    const { prize, state } = await LotteryRepository.draw(crypto.randomUUID())
    this.state = state
    await this.animateTo(prize.gridIndex)
    await pause(400)
    // The app may have gone to the background during the pause, so the result waits for the user's
    // return.
    if (!(await this.watched())) return
    this.#sounds.play(prize.kind === 'none' ? 'finish' : 'win')
    this.#sounds.release()
    await showLotteryResultDialog(prize)
    // Not awaited: slow points must not keep the next draw waiting.
    void TavrinPoints.refreshOnEnter()
  }

  private async animateTo(target: number) {
    // The steps are worked out once, from where the light stands now, and end on the target. The
    // check before each step lets the light rest in its cell while the app is hidden.
    for (const { cell, stay } of lightSteps(this.litCell, target)) {
      if (!(await this.watched())) return
      this.litCell = cell
      this.#sounds.play('tick')
      await pause(stay)
    }
  }

  /** Waits while the app is in the background; false once the page has gone. */
  private async watched() {
    // Leaving has to end the wait too, or a page closed in the background would keep its draw
    // pending.
    await when(() => this.foreground || this.gone)
    return !this.gone
  }
}
