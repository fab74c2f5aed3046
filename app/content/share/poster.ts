import { request } from '../../phone/network.ts'
import { readablePicture } from '../../phone/pictures.ts'
import { pause } from '../../phone/waiting.ts'
import { ArticleShareService } from './article-share-service.ts'
import { layOutPoster, type PosterContent, type PosterPictures } from './poster-drawing.ts'

const logo = 'assets/share/poster/poster_brand_logo.png'
const wave = 'assets/share/poster/poster_footer_wave.svg'
/** How long the first drawing waits for the pictures, and how long the first capture. */
const patience = { drawing: 120, capture: 3000 }
/** Encoding waits until the sheet has risen. */
const settling = 400

/** A poster on its canvas. It shows without pictures that are slow, and is drawn again as they arrive. */
export class Poster {
  readonly canvas = document.createElement('canvas')
  #pictures: PosterPictures = {}
  #paint?: (pictures: PosterPictures) => void
  #png?: Promise<Blob | undefined>

  /** Answers once it can be shown, and captures it ahead of the tap that shares it. */
  static async make(content: PosterContent, signal: AbortSignal) {
    const poster = new Poster()
    const { canvas } = poster
    canvas.role = 'img'
    canvas.ariaLabel = content.title || '海报'
    const sources = { logo, wave, image: content.image }
    const loads = Promise.all(
      (['logo', 'wave', 'image'] as const).map((name) => poster.#load(name, sources[name], signal)),
    )
    const pictured = Promise.race([loads, pause(patience.drawing)])
    const paint = layOutPoster(canvas, content)
    await pictured
    poster.#paint = paint
    poster.#draw(signal)
    void Promise.race([loads, pause(patience.capture)])
      .then(() => pause(settling))
      .then(() => (signal.aborted ? undefined : poster.png()))
    return poster
  }

  /** What shows now, encoded once. */
  async png() {
    const png = await (this.#png ??= ArticleShareService.capturePoster(this.canvas))
    if (!png) this.#png = undefined
    return png
  }

  async #load(name: keyof PosterPictures, source: string | undefined, signal: AbortSignal) {
    const picture = source && (await loadPicture(source, signal).catch(() => undefined))
    if (!picture) return
    this.#pictures[name] = picture
    this.#draw(signal)
  }

  #draw(signal: AbortSignal) {
    this.#png = undefined
    if (!signal.aborted) this.#paint?.(this.#pictures)
  }
}

async function loadPicture(source: string, signal: AbortSignal) {
  const picture = await (/^https?:\/\//i.test(source) ? fetched(source, signal) : readablePicture(source))
  // Fails for an SVG with HTML in it, which would keep the poster's canvas from being read.
  const pen = new OffscreenCanvas(1, 1).getContext('2d', { willReadFrequently: true })!
  pen.drawImage(picture, 0, 0)
  pen.getImageData(0, 0, 1, 1)
  return picture
}

/** Drawn from its own address, a picture from the web would keep the canvas from being read. */
async function fetched(source: string, signal: AbortSignal) {
  const answer = await request({ method: 'GET', url: source, signal })
  if (answer.status !== 200) throw new Error(`The picture's server answers ${answer.status}`)
  const address = URL.createObjectURL(await answer.blob())
  const picture = Object.assign(new Image(), { src: address })
  await picture.decode().finally(() => URL.revokeObjectURL(address))
  return picture
}
