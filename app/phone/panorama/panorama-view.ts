import { VideoElement } from '../video/video-element.ts'
import { keepScreenAwake } from '../wake-lock.ts'
import { Gaze } from './gaze.ts'
import { Sphere } from './sphere.ts'

export interface PanoramaOptions {
  url: string
  startMs: number
  autoplay: boolean
  /** While it isn't, it neither plays nor draws. */
  active: boolean
}

export interface PanoramaPlayback {
  durationMs: number
  positionMs: number
  bufferedMs: number
  /** Grows with every new picture. */
  frameSerial: number
  live: boolean
  buffering: boolean
  playing: boolean
  ended: boolean
}

/** None comes before the view is made, and none after it is disposed. */
export interface PanoramaEvents {
  firstFrame(): void
  dragStart(): void
  tap(): void
  buffering(buffering: boolean): void
  seekComplete(seekId: number): void
  error(reason: string): void
}

const limits = { min: 2500, max: 30_000, forPlayback: 600 }
/** No film is sharp enough for more. */
const mostDensity = 2
/** A picture that holds the screen up for longer, in milliseconds, is more than the phone can take. */
const slowPicture = 80
const longestRest = 1000

/** A 360° film to look around in. It draws only when the picture, the gaze or its size has changed. */
export class PanoramaView {
  /** Fills the box that it is put in. */
  readonly element = document.createElement('div')
  #canvas = document.createElement('canvas')
  #video = new VideoElement({ onChange: () => this.#onChange(), onError: (reason) => this.#fail(reason) })
  #events: PanoramaEvents
  #life = new AbortController()
  #sizes = new ResizeObserver(([entry]) => this.#resize(entry!.contentRect))
  #gaze: Gaze
  #sphere?: Sphere
  #active: boolean
  #sensors = true
  #firstFrame = false
  #error?: string
  #buffering = false
  #held = false
  #frameSerial = 0
  #takenSerial = -1
  #nextDrawing?: number
  #nextFrame = 0
  #rest?: ReturnType<typeof setTimeout>
  #letSleep?: () => void

  constructor({ url, startMs, autoplay, active }: PanoramaOptions, events: PanoramaEvents) {
    this.#events = events
    this.#active = active
    const { signal } = this.#life
    const canvas = this.#canvas
    this.element.style.cssText = 'position: absolute; inset: 0'
    canvas.style.cssText = 'position: absolute; width: 100%; height: 100%; touch-action: none; cursor: grab'
    // A video that is out of the layout hands over few of its frames.
    this.#video.element.style.cssText = 'position: absolute; width: 1px; height: 1px; opacity: 0'
    this.element.append(this.#video.element, canvas)
    const follower = { onTurn: this.#redraw, onDragStart: events.dragStart, onTap: events.tap }
    this.#gaze = new Gaze(canvas, follower, signal)
    try {
      this.#sphere = new Sphere(canvas)
    } catch (error) {
      this.#error = String(error)
      return
    }
    canvas.addEventListener('webglcontextlost', () => this.#fail('WebGL context lost'), { signal })
    this.#sizes.observe(canvas)
    this.#gaze.followPhone(active)
    this.#awaitFrame()
    this.#video
      .open({ url, live: false, limits, eager: true, readable: true }, autoplay && active)
      .catch((error: Error) => this.#fail(error.message))
    if (startMs) void this.#video.seek(startMs)
  }

  /** A view that couldn't be made tells so only here. */
  getState() {
    return { error: this.#error, firstFrame: this.#firstFrame }
  }

  getPlayback(): PanoramaPlayback {
    const { duration, position, buffered, buffering, playing, completed } = this.#video.value
    return {
      durationMs: duration,
      positionMs: position,
      bufferedMs: buffered,
      frameSerial: this.#frameSerial,
      live: !duration,
      buffering,
      playing: playing || this.#held,
      ended: completed,
    }
  }

  setActive(active: boolean, playing: boolean) {
    this.#active = active
    this.setSensors(this.#sensors)
    // Playing at its end would begin it again.
    this.setPlaying(playing && !this.#video.value.completed)
    this.#redraw()
  }

  setSensors(enabled: boolean) {
    this.#sensors = enabled
    this.#gaze.followPhone(enabled && this.#active)
  }

  setMuted(muted: boolean) {
    this.#video.setVolume(muted ? 0 : 1)
  }

  /** Where the browser refuses to play, it stays paused. */
  setPlaying(playing: boolean) {
    this.#held = false
    if (playing && this.#active) this.#video.play()
    else this.#video.pause()
  }

  /** Stands still while a seek's target is being chosen. */
  hold() {
    this.#held ||= this.#video.wantsToPlay
    this.#video.pause()
  }

  /** Answers whether it got there. */
  async seekTo(positionMs: number, resume: boolean, seekId: number) {
    this.setPlaying(resume)
    const arrived = await this.#video.seek(positionMs)
    if (!arrived || this.#life.signal.aborted) return false
    // A paused seek to the same place brings no frame of its own.
    this.#frameSerial++
    this.#redraw()
    this.#events.seekComplete(seekId)
    return true
  }

  dispose() {
    this.#life.abort()
    this.#active = false
    this.#sizes.disconnect()
    this.#gaze.followPhone(false)
    cancelAnimationFrame(this.#nextDrawing ?? 0)
    this.#video.element.cancelVideoFrameCallback(this.#nextFrame)
    this.#video.dispose()
    this.#sphere?.release()
    this.element.remove()
  }

  #awaitFrame() {
    this.#nextFrame = this.#video.element.requestVideoFrameCallback(() => {
      this.#frameSerial++
      if (!this.#rest) this.#redraw()
      this.#awaitFrame()
    })
  }

  #onChange() {
    const { firstFrame, buffering, playing } = this.#video.value
    // The browser does that only for a video that it shows itself.
    if (playing) this.#letSleep ??= keepScreenAwake()
    else this.#letSleep = void this.#letSleep?.()
    if (!this.#firstFrame) return void (firstFrame && this.#redraw())
    if (buffering === this.#buffering || this.#life.signal.aborted) return
    this.#buffering = buffering
    this.#events.buffering(buffering)
  }

  #resize({ width, height }: DOMRectReadOnly) {
    if (!width || !height) return
    const density = Math.min(devicePixelRatio, mostDensity)
    this.#canvas.width = Math.round(width * density)
    this.#canvas.height = Math.round(height * density)
    // At once: a new size empties the canvas.
    if (this.#firstFrame) this.#sphere!.draw(this.#gaze)
  }

  #redraw = () => {
    if (this.#active && !this.#error) this.#nextDrawing ??= requestAnimationFrame(this.#draw)
  }

  #draw = (now: number) => {
    this.#nextDrawing = undefined
    const sphere = this.#sphere!
    const video = this.#video.element
    const hasPicture = video.readyState >= HTMLMediaElement.HAVE_CURRENT_DATA && video.videoWidth > 0
    if (!hasPicture && !this.#firstFrame) return
    try {
      if (hasPicture && !this.#rest && this.#takenSerial !== this.#frameSerial) this.#takePicture(sphere)
      this.#gaze.glide(now)
      sphere.draw(this.#gaze)
      if (this.#firstFrame) return
      sphere.check()
    } catch (error) {
      return this.#fail(String(error))
    }
    this.#firstFrame = true
    this.#events.firstFrame()
  }

  /** A phone that is too slow for the film leaves pictures out, so that finger and controls get their turn. */
  #takePicture(sphere: Sphere) {
    const start = performance.now()
    this.#takenSerial = this.#frameSerial
    sphere.take(this.#video.element)
    requestAnimationFrame(() => {
      const took = performance.now() - start
      if (took < slowPicture) return
      const goOn = () => {
        this.#rest = undefined
        this.#redraw()
      }
      this.#rest = setTimeout(goOn, Math.min(2 * took, longestRest))
    })
  }

  #fail(reason: string) {
    if (this.#error || this.#life.signal.aborted) return
    this.#error = reason || '原生全景播放器发生未知错误'
    this.#events.error(this.#error)
  }
}
