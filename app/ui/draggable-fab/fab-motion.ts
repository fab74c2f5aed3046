import { QvSize } from '../../core/screen/size.ts'
import { easeOut } from '../easing.ts'
import type { Way } from '../finger.ts'

const snap = { duration: 220, easing: easeOut }
/** Around the place of the touch, the button doesn't follow the finger. */
const stillness = 18

const within = (value: number, most: number) => Math.max(0, Math.min(value, Math.max(0, most)))
const shift = ({ x, y }: Way) => `translate(${x}px, ${y}px)`

/** Where a floating button lies in its layer: where the finger leaves it, then at the nearer side. */
export class FabMotion {
  #button?: HTMLElement
  /** Where the button lies, or glides to. */
  #place?: Way
  /** Where the user has left it, which a keyboard may cover for a while. */
  #chosen?: Way
  #glide?: { from: Way; animation: Animation }
  #moved = false

  attach = (button: HTMLElement | null) => {
    if (!button) return undefined
    this.#button = button
    const watcher = new ResizeObserver(() => this.#fit())
    watcher.observe(button)
    watcher.observe(button.parentElement!)
    return () => watcher.disconnect()
  }

  /** The farthest place to the right and down. */
  get #corner() {
    const { offsetWidth, offsetHeight, parentElement } = this.#button!
    return {
      x: parentElement!.clientWidth - offsetWidth,
      y: parentElement!.clientHeight - offsetHeight,
    }
  }

  #fit() {
    const corner = this.#corner
    this.#put(this.#chosen ?? { x: corner.x - QvSize.px(16), y: corner.y })
  }

  #put({ x, y }: Way) {
    const corner = this.#corner
    this.#glide?.animation.cancel()
    this.#glide = undefined
    this.#place = { x: within(x, corner.x), y: within(y, corner.y) }
    this.#button!.style.transform = shift(this.#place)
  }

  get #now() {
    const place = this.#place!
    const progress = this.#glide?.animation.effect?.getComputedTiming().progress
    if (typeof progress !== 'number') return place
    const { from } = this.#glide!
    return { x: from.x + (place.x - from.x) * progress, y: from.y + (place.y - from.y) * progress }
  }

  down() {
    this.#moved = false
    this.#put(this.#now)
  }

  drag(way: Way, step: Way) {
    if (Math.hypot(way.x, way.y) <= stillness) return
    this.#moved = true
    const { x, y } = this.#place!
    this.#put({ x: x + step.x, y: y + step.y })
    this.#chosen = this.#place
  }

  up() {
    if (!this.#moved) return
    const from = this.#place!
    const corner = this.#corner
    const margin = QvSize.px(16)
    this.#put({ x: from.x < corner.x / 2 ? margin : corner.x - margin, y: from.y })
    const to = (this.#chosen = this.#place!)
    if (Math.hypot(to.x - from.x, to.y - from.y) < 0.5) return
    const animation = this.#button!.animate([{ transform: shift(from) }, { transform: shift(to) }], snap)
    this.#glide = { from, animation }
  }
}
