import { halfView } from './sphere.ts'

interface Follower {
  onTurn(): void
  onDragStart(): void
  onTap(): void
}

interface Finger {
  id: number
  x: number
  y: number
  time: number
  radiansPerDot: number
}

/** How far a finger may stray and still tap. */
const slop = 8
/** In this many milliseconds a glide loses two thirds of its speed. */
const glideTime = 220
/** A finger that has rested this long before it lifts leaves no glide. */
const restTime = 80
/** A sensor trembles by less than this, in radians, also on a table. */
const tremble = 0.001

const within = (value: number, limit: number) => Math.min(limit, Math.max(-limit, value))
const shortest = (turn: number) => Math.atan2(Math.sin(turn), Math.cos(turn))

/** Where the viewer looks, in radians to the right and upward: turned by a finger and by the phone's own turns. */
export class Gaze {
  yaw = 0
  pitch = 0
  #follower: Follower
  #finger?: Finger
  #dragged = false
  /** Radians in a millisecond. */
  #speed = { yaw: 0, pitch: 0 }
  #glidedAt?: number
  #facing?: { yaw: number; pitch: number }

  constructor(surface: HTMLElement, follower: Follower, signal: AbortSignal) {
    this.#follower = follower
    surface.addEventListener('pointerdown', (event) => this.#press(event, surface), { signal })
    surface.addEventListener('pointermove', this.#move, { signal })
    surface.addEventListener('pointerup', this.#lift, { signal })
    surface.addEventListener('pointercancel', this.#lift, { signal })
    // The click, not the lifted finger: else it would hit a control that the tap has just brought back.
    surface.addEventListener('click', () => this.#dragged || follower.onTap(), { signal })
  }

  /** Goes on from where the viewer looks now, however the phone was turned meanwhile. */
  followPhone(follows: boolean) {
    this.#facing = undefined
    const change = follows ? addEventListener : removeEventListener
    change('click', this.#askForSensor)
    change('deviceorientation', this.#sense)
  }

  /** To be called before each drawing: moves on after a quick drag. */
  glide(now: number) {
    if (this.#glidedAt === undefined) return
    const left = Math.exp(-Math.max(now - this.#glidedAt, 0) / glideTime)
    const { yaw, pitch } = this.#speed
    this.#speed = { yaw: yaw * left, pitch: pitch * left }
    this.#glidedAt = Math.hypot(yaw, pitch) * left * glideTime > tremble ? now : undefined
    this.#turn(yaw * glideTime * (1 - left), pitch * glideTime * (1 - left))
  }

  #turn(yaw: number, pitch: number) {
    this.yaw = shortest(this.yaw + yaw)
    this.pitch = within(this.pitch + pitch, Math.PI / 2)
    this.#follower.onTurn()
  }

  #press(
    { pointerId: id, button, clientX: x, clientY: y, timeStamp: time }: PointerEvent,
    surface: HTMLElement,
  ) {
    if (this.#finger || button !== 0) return
    surface.setPointerCapture(id)
    const radiansPerDot = (2 * halfView) / Math.max(surface.clientWidth, surface.clientHeight)
    this.#finger = { id, x, y, time, radiansPerDot }
    this.#dragged = false
    this.#glidedAt = undefined
  }

  #move = ({ pointerId, clientX: x, clientY: y, timeStamp: time }: PointerEvent) => {
    const finger = this.#finger
    if (finger?.id !== pointerId) return
    if (!this.#dragged) {
      if (Math.hypot(x - finger.x, y - finger.y) <= slop) return
      this.#dragged = true
      this.#follower.onDragStart()
    }
    const [yaw, pitch] = [(finger.x - x) * finger.radiansPerDot, (y - finger.y) * finger.radiansPerDot]
    const took = Math.max(time - finger.time, 8)
    this.#speed = { yaw: yaw / took, pitch: pitch / took }
    Object.assign(finger, { x, y, time })
    this.#turn(yaw, pitch)
  }

  #lift = ({ pointerId, timeStamp }: PointerEvent) => {
    if (this.#finger?.id !== pointerId) return
    const flung = this.#dragged && timeStamp - this.#finger.time < restTime
    this.#finger = undefined
    if (!flung) return
    this.#glidedAt = performance.now()
    this.#follower.onTurn()
  }

  /** An iPhone tells of its turns only once the user has agreed, and asks that only within a tap. */
  #askForSensor = () => {
    const sensor = globalThis.DeviceOrientationEvent as { requestPermission?(): Promise<unknown> } | undefined
    void sensor?.requestPermission?.().catch(() => {})
  }

  /** Follows the line out of the phone's back, which is the same whichever way up its screen is. */
  #sense = ({ alpha, beta, gamma }: DeviceOrientationEvent) => {
    // A phone without the sensor says so once.
    if (alpha === null || beta === null || gamma === null) return
    const { sin, cos } = Math
    const [a, b, g] = [alpha, beta, gamma].map((degrees) => (degrees * Math.PI) / 180)
    const east = -cos(a) * sin(g) - sin(a) * sin(b) * cos(g)
    const north = cos(a) * sin(b) * cos(g) - sin(a) * sin(g)
    const level = Math.hypot(east, north)
    const facing = { yaw: Math.atan2(east, north), pitch: Math.atan2(-cos(b) * cos(g), level) }
    const before = (this.#facing ??= facing)
    // A phone that lies flat faces no side: the least tilt would swing the view round.
    const yaw = shortest(facing.yaw - before.yaw) * Math.min(1, (2 * level) ** 2)
    const pitch = facing.pitch - before.pitch
    if (Math.hypot(yaw, pitch) < tremble) return
    this.#facing = facing
    this.#turn(yaw, pitch)
  }
}
