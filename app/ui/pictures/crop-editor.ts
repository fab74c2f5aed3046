import { makeAutoObservable } from 'mobx'
import type { Rect } from '../../phone/picture-drawing.ts'
import type { Size } from '../../phone/pictures.ts'
import type { Way } from '../finger.ts'
import { between, fitInto, PanZoom } from './pan-zoom.ts'

const margin = 20
const mostZoom = 4
/** The two corner marks of a side just touch. */
const shortestSide = 60
/** The pause in which another corner may be taken before the frame goes back to the middle. */
const rest = 400

/** A frame of a fixed shape over a picture that always fills it. Places count from the middle of the view. */
export class CropEditor {
  /** In the picture's own pixels, once it has loaded. */
  natural?: Size
  frame = { x: 0, y: 0, width: 0, height: 0 }
  /** The corner under the finger, as signs, and how far beside it the finger lies. */
  grip?: { corner: Way; offset: Way }
  readonly view = new PanZoom(() => {
    const { picture, frame } = this
    const least = Math.max(frame.width / picture.width, frame.height / picture.height)
    return { picture, window: frame, least, most: mostZoom }
  })
  private room: Size = { width: 0, height: 0 }
  #resting?: ReturnType<typeof setTimeout>
  readonly #ratio: number

  constructor(ratio: number) {
    this.#ratio = ratio
    makeAutoObservable(this)
  }

  onClose() {
    clearTimeout(this.#resting)
  }

  /** The picture's size on the screen at zoom 1. */
  get picture() {
    return fitInto(this.room, this.natural ? this.natural.width / this.natural.height : 1)
  }

  /** What lies in the frame, in the picture's own pixels. */
  get cropRect(): Rect | undefined {
    const { natural, frame, view, picture } = this
    if (!natural || !frame.width) return undefined
    const pixels = natural.width / (picture.width * view.zoom)
    return {
      left: natural.width / 2 + (frame.x - frame.width / 2 - view.x) * pixels,
      top: natural.height / 2 + (frame.y - frame.height / 2 - view.y) * pixels,
      width: frame.width * pixels,
      height: frame.height * pixels,
    }
  }

  show(natural: Size) {
    this.natural = natural
    this.#begin()
  }

  resize({ width, height }: Size) {
    const room = { width: width - 2 * margin, height: height - 2 * margin }
    if (room.height <= 0 || (room.width === this.room.width && room.height === this.room.height)) return
    const before = this.picture.width
    this.room = room
    if (!this.frame.width) return this.#begin()
    // The same cut stays in the frame.
    this.view.zoom *= before / this.picture.width
    this.settle()
  }

  takeCorner(corner: Way, finger: Way) {
    clearTimeout(this.#resting)
    const { x, y, width, height } = this.frame
    const offset = { x: finger.x - x - (corner.x * width) / 2, y: finger.y - y - (corner.y * height) / 2 }
    this.grip = { corner, offset }
  }

  /** The opposite corner stays; the frame leaves neither the picture nor the view. */
  dragCorner(finger: Way) {
    if (!this.grip) return
    const { frame, view, picture, room } = this
    const { corner, offset } = this.grip
    const along = (axis: keyof Way, side: keyof Size) => {
      const sign = corner[axis]
      const fixed = sign * frame[axis] - frame[side] / 2
      const edge = Math.min(room[side] / 2, sign * view[axis] + (picture[side] * view.zoom) / 2)
      return { fixed, wanted: sign * (finger[axis] - offset[axis]) - fixed, most: edge - fixed }
    }
    const [across, down, ratio] = [along('x', 'width'), along('y', 'height'), this.#ratio]
    const most = Math.min(across.most, down.most * ratio)
    const least = Math.min(shortestSide * Math.max(ratio, 1), most)
    const width = between(least, (across.wanted + down.wanted * ratio) / 2, most)
    const height = width / ratio
    this.frame = {
      x: corner.x * (across.fixed + width / 2),
      y: corner.y * (down.fixed + height / 2),
      width,
      height,
    }
  }

  dropCorner() {
    if (!this.grip) return
    this.grip = undefined
    this.#resting = setTimeout(() => this.settle(), rest)
  }

  /** Brings the frame to the middle, as large as it can be, and the picture with it. */
  settle() {
    clearTimeout(this.#resting)
    const { frame, view } = this
    const factor = Math.min(fitInto(this.room, this.#ratio).width / frame.width, mostZoom / view.zoom)
    this.frame = { x: 0, y: 0, width: frame.width * factor, height: frame.height * factor }
    view.zoom *= factor
    view.moveTo((view.x - frame.x) * factor, (view.y - frame.y) * factor)
  }

  /** The picture can only be moved beneath a frame that stands in the middle. */
  takePicture() {
    if (this.frame.x || this.frame.y) this.settle()
  }

  #begin() {
    if (this.natural && this.room.width) this.frame = { x: 0, y: 0, ...fitInto(this.picture, this.#ratio) }
  }
}
