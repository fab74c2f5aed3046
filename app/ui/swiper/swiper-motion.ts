import { makeAutoObservable } from 'mobx'
import { animateBriefly } from '../animate-briefly.ts'
import type { Way } from '../finger.ts'
import { PausableTimer } from './pausable-timer.ts'

const interval = 4000
const settle = { duration: 320, easing: 'cubic-bezier(0.2, 0.8, 0.2, 1)' }
/** Pixels a millisecond; a slower finger leaves the choice to the nearest page. */
const flick = 0.15

interface Pace {
  duration: number
  easing: string
}

/** Moves an endless row of pages, by finger and by itself. Page numbers go on without end, also below zero. */
export class SwiperMotion {
  /** The page that takes most of the room, or will once the row has glided to it. */
  page = 0
  /** How long the row glided to that page, in milliseconds: its time begins then. */
  arrival = 0
  /** The time of that page runs. */
  counting = false
  #track?: HTMLElement
  #playing = false
  #held = false
  /** In pages: where the row rests, or where it glides to. */
  #position = 0
  #glide?: Animation
  #grip?: { x: number; position: number }
  #speed = 0
  #movedAt = 0
  #timer: PausableTimer

  /** How, and after how long, the row advances by itself. */
  constructor(advance: Pace = { duration: 600, easing: 'ease' }, stay = interval) {
    this.#timer = new PausableTimer(stay, () => this.#glideTo(this.page + 1, advance))
    makeAutoObservable(this)
  }

  /** Which of so many items shows, or lies on another page. */
  indexIn(count: number, page = this.page) {
    return count && ((page % count) + count) % count
  }

  attach = (track: HTMLElement | null) => {
    this.#track = track ?? undefined
    if (track) this.#place(this.#position)
    else this.play(false)
  }

  jumpTo(page: number) {
    if (page !== this.page) this.#place(page)
  }

  /** Whether the row advances by itself. */
  play(playing: boolean) {
    this.#playing = playing
    this.#runTimer()
  }

  #runTimer() {
    this.counting = this.#playing && !this.#held
    if (this.counting) this.#timer.run()
    else this.#timer.pause()
  }

  hold(time: number) {
    this.#held = true
    this.#runTimer()
    this.#place(this.#now)
    this.#grip = undefined
    this.#speed = 0
    this.#movedAt = time
  }

  drag(way: Way, step: Way, time: number) {
    // The row starts from where it lies, not with a leap by the way that made it a drag.
    this.#grip ??= { x: way.x, position: this.#position }
    this.#speed = step.x / Math.max(time - this.#movedAt, 1)
    this.#movedAt = time
    this.#place(this.#grip.position - (way.x - this.#grip.x) / (this.#track?.clientWidth || 1))
  }

  release(time: number) {
    this.#held = false
    const resting = time - this.#movedAt > 100
    const push = resting || Math.abs(this.#speed) < flick ? 0 : -Math.sign(this.#speed) / 2
    this.#glideTo(Math.round(this.#position + push), settle)
    this.#runTimer()
  }

  get #now() {
    if (!this.#track || this.#glide?.playState !== 'running') return this.#position
    const { m41 } = new DOMMatrix(getComputedStyle(this.#track).transform)
    return -m41 / this.#track.clientWidth
  }

  #place(position: number) {
    this.#glide?.cancel()
    this.#glide = undefined
    this.#position = position
    if (this.#track) this.#track.style.transform = shift(position)
    this.#turn(position)
  }

  #glideTo(page: number, pace: Pace) {
    const from = this.#now
    if (!this.#track || from === page) return
    this.#glide?.cancel()
    this.#position = page
    this.#track.style.transform = shift(page)
    const way: [Keyframe, Keyframe] = [{ transform: shift(from) }, { transform: shift(page) }]
    this.#glide = animateBriefly(this.#track, way, pace)
    // At once, not halfway: a page that is left alone then has all its work done in the same frames.
    this.#turn(page, pace.duration)
  }

  #turn(position: number, arrival = 0) {
    const page = Math.round(position)
    if (page === this.page) return
    this.page = page
    this.arrival = arrival
    this.#timer.reset(arrival)
    this.#runTimer()
  }
}

const shift = (position: number) => `translateX(${-100 * position}%)`
