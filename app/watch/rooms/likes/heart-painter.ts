import { Hearts } from './heart-flight.ts'

// A worker: each heart that the page animated itself would cost it some time in every frame of a busy room.

/** First the canvas with its dots in a design length, then the number of taps. */
export type HeartOrder = { canvas: OffscreenCanvas; scale: number } | number

const hearts = new Hearts()
const loading = Promise.all(
  [1, 2].map(async (n) => createImageBitmap(await (await fetch(`/assets/zan/${n}.png`)).blob())),
)
let pen: OffscreenCanvasRenderingContext2D
let scale = 1
let nextFrame = 0

addEventListener('message', async ({ data: order }: MessageEvent<HeartOrder>) => {
  if (typeof order !== 'number') {
    pen = order.canvas.getContext('2d')!
    scale = order.scale
    return
  }
  const pictures = await loading
  hearts.spawn(order, performance.now())
  nextFrame ||= requestAnimationFrame(() => paint(pictures))
})

function paint(pictures: ImageBitmap[]) {
  const { width, height } = pen.canvas
  const flying = hearts.advance(performance.now())
  pen.resetTransform()
  pen.clearRect(0, 0, width, height)
  for (const { picture, x, y, size, rotation, opacity } of flying) {
    pen.setTransform(scale, 0, 0, scale, width + x * scale, height + y * scale)
    pen.rotate(rotation)
    pen.globalAlpha = opacity
    pen.drawImage(pictures[picture]!, -size / 2, -size / 2, size, size)
  }
  nextFrame = flying.length ? requestAnimationFrame(() => paint(pictures)) : 0
}
