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

/** A finger on the row. */
interface Touch {
  /** Where it came down, and what `arrival` would let that page's time go on. */
  page: number
  arrival: number
  /** The page from which a flick counts, and how far the finger has drawn the row since, in pages. */
  from: number
  way: number
  speed: number
  movedAt: number
  grip?: { x: number; position: number; across: boolean }
}

/** Moves an endless row of pages, by finger and by itself. Page numbers go on without end, also below zero. */
export class SwiperMotion {
  /** The page that takes most of the room, or will once the row has glided to it. */
  page = 0
  /** How long the row glided to that page, in milliseconds: its time begins then. Below zero, it began before. */
  arrival = 0
  /** The time of that page runs. */
  counting = false
  #track?: HTMLElement
  #playing = false
  /** In pages: where the row rests, or where it glides to. */
  #position = 0
  #glide?: Animation
  #pace = settle
  #touch?: Touch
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
    if (track) return this.#place(this.#position)
    // A finger on it lifts unheard.
    this.#touch = undefined
    this.play(false)
  }

  jumpTo(page: number) {
    if (page === this.page) return
    this.#place(page)
    // A finger that holds the row draws on from there.
    if (this.#touch) this.#touch = { ...this.#touch, page, arrival: 0, from: page, way: 0, grip: undefined }
  }

  /** Glides a page on, or back. */
  turn(way: number) {
    this.#glideTo(this.page + way, settle)
  }

  /** Whether the row advances by itself. */
  play(playing: boolean) {
    this.#playing = playing
    this.#runTimer()
  }

  #runTimer() {
    this.counting = this.#playing && !this.#touch
    if (this.counting) this.#timer.run()
    else this.#timer.pause()
  }

  hold(time: number) {
    const aim = this.#position
    this.#place(this.#now)
    this.#timer.pause()
    const { page } = this
    // What the last flick has chosen counts as reached, though it may hardly have set out.
    const from = this.#pace === settle ? aim : page
    this.#touch = { page, arrival: this.#timer.delay, from, way: 0, speed: 0, movedAt: time }
    this.#runTimer()
  }

  drag(way: Way, step: Way, time: number) {
    const touch = this.#touch
    if (!touch) return
    // The row starts from where it lies, not with a leap by the way that made it a drag. A finger that sets out
    // upwards or downwards scrolls the page, which the browser may tell a little later.
    touch.grip ??= { x: way.x, position: this.#position, across: Math.abs(way.x) > Math.abs(way.y) }
    if (!touch.grip.across) return
    const width = this.#track?.clientWidth || 1
    touch.way = -way.x / width
    touch.speed = step.x / Math.max(time - touch.movedAt, 1)
    touch.movedAt = time
    this.#place(touch.grip.position - (way.x - touch.grip.x) / width)
  }

  release(time: number) {
    const touch = this.#touch
    if (!touch) return
    const flicked = time - touch.movedAt <= 100 && Math.abs(touch.speed) >= flick
    const reached = flicked ? touch.from + touch.way - Math.sign(touch.speed) / 2 : this.#position
    this.#glideTo(Math.round(reached), settle)
    this.#touch = undefined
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
    if (!this.#track) return
    // Also when it has just set out from there.
    if (from === page) return this.#place(page)
    this.#glide?.cancel()
    this.#pace = pace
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
    // A swipe that comes back to its page lets that one's time go on.
    this.arrival = page === this.#touch?.page ? this.#touch.arrival : arrival
    this.#timer.reset(this.arrival)
    this.#runTimer()
  }
}

const shift = (position: number) => `translateX(${-100 * position}%)`
