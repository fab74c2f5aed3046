/*
 * Turns chat messages into timed flights. A message that passes the checks joins a short queue; a
 * launch is tried at once, then on each 80 ms tick until nothing waits or flies. The launch fixes
 * an item's lane, path and start time, and later ticks only remove items whose time is up.
 * Messages count only after enabling, and disabling empties the queue and the picture and ends the
 * timer.
 */
import { makeAutoObservable, observableShallow } from 'mobx'
import { charactersOf } from '../../../core/formats/characters.ts'
import { isShown, type LiveChatMessage } from '../chat/chat-messages.ts'

export interface DanmakuItem {
  id: number
  text: string
  lane: number
  /** Its left edge at the launch and at the end of the flight. */
  startX: number
  endX: number
  startedAt: number
}

export const flightTime = 7000
const mostWaiting = 24
const mostFlying = 12
const longest = 40

/** Queues the texts that fly over the picture and starts each in one of three lanes, clear of the one before. */
export class DanmakuLanes {
  activeItems: DanmakuItem[] = []
  /**
   * Read only at a launch, so a new width leaves the items in flight on their old path.
   */
  layerWidth = 300
  #measure: (text: string) => number
  #scale: () => number
  #pending: string[] = []
  #laneFreeAt = [0, 0, 0]
  #nextLane = 0
  #count = 0
  #enabledSince?: number
  #ticker?: ReturnType<typeof setInterval>

  constructor(measure: (text: string) => number, scale: () => number) {
    this.#measure = measure
    this.#scale = scale
    makeAutoObservable(this, { activeItems: observableShallow, layerWidth: false })
  }

  enableFromNow() {
    this.#enabledSince = Date.now()
  }

  disable() {
    this.#enabledSince = undefined
    this.#pending = []
    this.#laneFreeAt = [0, 0, 0]
    this.activeItems = []
    this.stopTicker()
  }

  onMessage(message: LiveChatMessage) {
    const words = message.text.trim()
    // While disabled the limit is Infinity, so no message gets past it.
    if (!words || !isShown(message) || +message.sentAt < (this.#enabledSince ?? Infinity)) return
    const characters = charactersOf(words)
    if (this.#pending.length >= mostWaiting) this.#pending.shift()
    this.#pending.push(characters.length > longest ? `${characters.slice(0, longest).join('')}…` : words)
    this.#ticker ??= setInterval(() => this.advance(), 80)
    this.tryLaunch()
  }

  private advance() {
    const flying = this.activeItems.filter(({ startedAt }) => Date.now() - startedAt < flightTime)
    if (flying.length < this.activeItems.length) this.activeItems = flying
    this.tryLaunch()
    if (!this.activeItems.length && !this.#pending.length) this.stopTicker()
  }

  private tryLaunch() {
    while (this.#pending.length && this.activeItems.length < mostFlying) {
      const startedAt = Date.now()
      // The search starts after the lane used last, so free lanes take turns.
      const lane = [0, 1, 2]
        .map((i) => (this.#nextLane + i) % 3)
        .find((i) => startedAt >= this.#laneFreeAt[i]!)
      if (lane === undefined) return
      const text = this.#pending.shift()!
      const scale = this.#scale()
      const length = this.#measure(text) + 8 * scale
      const [startX, endX] = [this.layerWidth + 16 * scale, -length - 24 * scale]
      const speed = (startX - endX) / flightTime
      this.#nextLane = (lane + 1) % 3
      // Every flight lasts 7000 ms, so longer texts move faster. At scale 1 and width 300, a text
      // of 15 px counts as 23 and runs from 316 to -47, about 0.052 px per ms. It covers its own
      // length in 444 ms; with 320 added that is 764, so the minimum of 900 applies.
      this.#laneFreeAt[lane] = startedAt + Math.max(900, Math.round(length / speed) + 320)
      this.activeItems.push({ id: this.#count++, text, lane, startX, endX, startedAt })
    }
  }

  private stopTicker() {
    clearInterval(this.#ticker)
    this.#ticker = undefined
  }
}
