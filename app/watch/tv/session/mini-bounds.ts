import type { Way } from '../../../ui/finger.ts'

const margin = 16
const tabBar = 64

/** Where the mini window may lie in a room of this size. Its places are those of its top left corner. */
export class TvMiniBounds {
  readonly width: number
  readonly height: number
  /** The bottom right corner, where it first appears. */
  readonly fallback: Way

  constructor(room: { width: number; height: number }, aboveTabBar: boolean) {
    this.width = room.width * (room.width < 360 ? 0.42 : 0.47)
    this.height = (this.width * 9) / 16
    this.fallback = {
      x: room.width - margin - this.width,
      y: room.height - margin - (aboveTabBar ? tabBar : 0) - this.height,
    }
  }

  clamp({ x, y }: Way): Way {
    const within = (value: number, most: number) => Math.max(margin, Math.min(value, most))
    return { x: within(x, this.fallback.x), y: within(y, this.fallback.y) }
  }

  /** To the nearer side. */
  snap({ x, y }: Way): Way {
    return this.clamp({ x: x < (margin + this.fallback.x) / 2 ? margin : this.fallback.x, y })
  }
}
