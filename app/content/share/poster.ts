import { request } from '../../phone/network.ts'
import { readablePicture } from '../../phone/pictures.ts'
import { pause } from '../../phone/waiting.ts'
import { ArticleShareService } from './article-share-service.ts'
import { drawPoster, type PosterContent, type PosterPictures } from './poster-drawing.ts'

const logo = 'assets/share/poster/poster_brand_logo.png'
const wave = 'assets/share/poster/poster_footer_wave.svg'
/** How long the first capture waits for the pictures. */
const patience = 3000
/** Encoding waits until the sheet has risen. */
const settling = 300

/** A poster on its canvas. It shows without waiting for its pictures, and is drawn again as they arrive. */
export class Poster {
  #canvas = document.createElement('canvas')
  #content: PosterContent
  #pictures: PosterPictures = {}
  #signal: AbortSignal
  #loads: Promise<unknown>
  #isShown = false
  #png?: Promise<Blob | undefined>

  constructor(content: PosterContent, signal: AbortSignal) {
    this.#content = content
    this.#signal = signal
    this.#canvas.role = 'img'
    this.#canvas.ariaLabel = content.title || '海报'
    const { image } = content
    this.#loads = Promise.all([
      this.#load('logo', logo),
      this.#load('wave', wave),
      image && this.#load('image', image),
    ])
  }

  /** Draws it, and captures it ahead of the tap that shares it. */
  show() {
    this.#isShown = true
    this.#draw()
    void Promise.race([this.#loads, pause(patience)])
      .then(() => pause(settling))
      .then(() => (this.#signal.aborted ? undefined : this.png()))
    return this.#canvas
  }

  /** What shows now, encoded once. */
  async png() {
    const png = await (this.#png ??= ArticleShareService.capturePoster(this.#canvas))
    if (!png) this.#png = undefined
    return png
  }

  async #load(name: keyof PosterPictures, source: string) {
    this.#pictures[name] = await loadPicture(source, this.#signal).catch(() => null)
    if (this.#isShown && !this.#signal.aborted) this.#draw()
  }

  #draw() {
    this.#png = undefined
    drawPoster(this.#canvas, this.#content, this.#pictures)
  }
}

/** A picture from the web is fetched first: drawn from its own address, it would keep the canvas from being read. */
async function loadPicture(source: string, signal: AbortSignal) {
  if (!/^https?:\/\//i.test(source)) return readablePicture(source)
  const answer = await request({ method: 'GET', url: source, signal })
  if (answer.status !== 200) return null
  const address = URL.createObjectURL(await answer.blob())
  return decoded(address).finally(() => URL.revokeObjectURL(address))
}

async function decoded(address: string) {
  const picture = new Image()
  picture.src = address
  await picture.decode()
  return picture
}
