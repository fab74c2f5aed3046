import { encode } from 'uqr'
import { breakLines } from './line-breaking.ts'

export interface PosterContent {
  title: string
  link: string
  meta: string
  image?: string
}

/** Those that have loaded. */
export type PosterPictures = Partial<Record<'logo' | 'wave' | 'image', HTMLImageElement>>

type Pen = CanvasRenderingContext2D

/** Pixels for each of the lengths below. */
const density = 3
const width = 320
const margin = 18
const inner = width - 2 * margin
const head = { height: 64, logo: 28 }
const pictureHeight = Math.round((inner * 11) / 16)
const foot = { height: 116, wave: 72, code: 72, quiet: 6 }

const styles = {
  title: { font: '600 18px', line: 27, colour: '#1d2129' },
  meta: { font: '12px', line: 18, colour: '#86909c' },
  hint: { font: '500 13px', line: 18, colour: '#2a5592' },
}
type Style = (typeof styles)['title']

/**
 * Sizes the canvas for the poster, which grows with its title, and answers what paints it with the pictures at hand.
 * The corners stay square, since chat apps show transparent ones black.
 */
export function layOutPoster(canvas: HTMLCanvasElement, content: PosterContent) {
  const pen = canvas.getContext('2d', { alpha: false, willReadFrequently: true })!
  const code = modulesOf(content.link)
  const title = linesOf(pen, content.title, styles.title)
  const meta = linesOf(pen, content.meta, styles.meta)
  const titleTop = head.height + (content.image ? pictureHeight + 16 : 4)
  const metaTop = titleTop + title.length * styles.title.line + (title.length && meta.length ? 8 : 0)
  const height = metaTop + meta.length * styles.meta.line + foot.height

  canvas.width = width * density
  canvas.height = height * density

  return (pictures: PosterPictures) => {
    pen.setTransform(density, 0, 0, density, 0, 0)
    pen.imageSmoothingQuality = 'medium'
    pen.fillStyle = '#fff'
    pen.fillRect(0, 0, width, height)
    drawLogo(pen, pictures.logo, head.height / 2 + 1)
    if (content.image) drawPicture(pen, pictures)
    write(pen, title, styles.title, titleTop)
    write(pen, meta, styles.meta, metaTop)
    drawFooter(pen, code, pictures.wave, height)
    // A canvas puts its work off until it is read or shown, and would then hold up the sheet's rise.
    pen.getImageData(0, 0, 1, 1)
  }
}

function take(pen: Pen, { font, colour }: Style) {
  pen.font = `${font} ${getComputedStyle(document.body).fontFamily}`
  pen.fillStyle = colour
  pen.textBaseline = 'middle'
}

function linesOf(pen: Pen, text: string, style: Style) {
  take(pen, style)
  return breakLines(text, (line) => pen.measureText(line).width <= inner)
}

function write(pen: Pen, lines: string[], style: Style, top: number) {
  take(pen, style)
  lines.forEach((line, i) => pen.fillText(line, margin, top + (i + 0.5) * style.line))
}

function drawLogo(pen: Pen, logo: PosterPictures['logo'], middle: number) {
  if (!logo) return
  const across = (logo.width * head.logo) / logo.height
  pen.drawImage(logo, (width - across) / 2, middle - head.logo / 2, across, head.logo)
}

function drawPicture(pen: Pen, { image, logo }: PosterPictures) {
  const middle = head.height + pictureHeight / 2
  pen.save()
  pen.beginPath()
  pen.roundRect(margin, head.height, inner, pictureHeight, 8)
  pen.clip()
  if (image) {
    const scale = Math.max(inner / image.width, pictureHeight / image.height)
    const [across, down] = [image.width * scale, image.height * scale]
    pen.drawImage(image, (width - across) / 2, middle - down / 2, across, down)
  } else {
    // Also while it loads: a poster shared that early is still a whole one.
    pen.fillStyle = '#fff5e6'
    pen.fill()
    drawLogo(pen, logo, middle)
  }
  pen.restore()
}

function drawFooter(pen: Pen, code: boolean[][], wave: PosterPictures['wave'], bottom: number) {
  if (wave) pen.drawImage(wave, 0, bottom - foot.wave, width, foot.wave)
  write(pen, ['长按识别，阅读原文'], styles.hint, bottom - 40)

  const side = foot.code + 2 * foot.quiet
  const [left, top] = [width - margin - side, bottom - 16 - side]
  pen.save()
  pen.shadowColor = '#1b3a6b2e'
  pen.shadowBlur = 8 * density
  pen.shadowOffsetY = 2 * density
  pen.fillStyle = '#fff'
  pen.beginPath()
  pen.roundRect(left, top, side, side, 6)
  pen.fill()
  pen.restore()
  drawCode(pen, code, left + foot.quiet, top + foot.quiet)
}

/** Every module takes whole pixels: blurred edges are what keeps a small code from scanning. */
function drawCode(pen: Pen, modules: boolean[][], left: number, top: number) {
  const room = foot.code * density
  const step = Math.floor(room / modules.length)
  const inset = Math.floor((room - step * modules.length) / 2)
  pen.setTransform(1, 0, 0, 1, left * density + inset, top * density + inset)
  pen.fillStyle = '#1e293b'
  modules.forEach((row, y) => row.forEach((dark, x) => dark && pen.fillRect(x * step, y * step, step, step)))
}

/** None for a link that is too long for any code. */
function modulesOf(link: string) {
  try {
    return encode(link, { ecc: 'L', border: 0 }).data
  } catch {
    return []
  }
}
