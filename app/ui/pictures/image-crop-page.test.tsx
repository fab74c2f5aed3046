/*
 * Runs the crop page against a real canvas and checks the written cut by its pixels. The source
 * file has to be written before the page opens, and a test must finish the page through the button
 * before it awaits the result. Sizes tell how much was cut, while the colours at both edges tell
 * from which part of the picture. The last tests mostly call `saveCrop` directly, without a page.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { pictureFile } from '../../../tests/album.ts'
import { show } from '../../../tests/show.tsx'
import { pinch, tapTwice, touch } from '../../../tests/touch.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { currentPage } from '../../core/page-files.ts'
import { Files } from '../../phone/files.ts'
import { pictureSize } from '../../phone/pictures.ts'
import { cropImage } from './crop-image.tsx'
import { saveCrop, type InterestCropResult } from './save-crop.ts'

const source = 'temp/to crop.jpg'
const done = page.getByRole('button', { name: '完成' })
const frame = () => document.querySelector('[role=group] > div')!.getBoundingClientRect()

beforeEach(() => show(null))

async function openCrop(ratio: number) {
  await Files.write(source, await pictureFile(1200, 600))
  const result = cropImage(source, ratio)
  // While the frame is missing, `frame()` throws and the wait goes on; a width of 0 isn't `true`
  // either, so both the layout and the arrival have to be done.
  await vi.waitFor(() => expect(frame().width && QvNavigator.top?.arrived).toBe(true))
  // Wrapped in an object, because an async function that returns the bare promise would wait for
  // the cut, which comes after the button is tapped.
  return { result }
}

/** The size of a cut, and the colours at its left and right edge. */
async function looksOf(result?: InterestCropResult) {
  const bitmap = await createImageBitmap(await Files.read(result!.path!))
  const context = new OffscreenCanvas(bitmap.width, 1).getContext('2d')!
  context.drawImage(bitmap, 0, 0)
  // Red and blue are told apart by the red channel alone, a few pixels in from the edge.
  const colour = (x: number) => (context.getImageData(x, 0, 1, 1).data[0]! > 128 ? 'red' : 'blue')
  return { width: bitmap.width, height: bitmap.height, edges: [colour(3), colour(bitmap.width - 4)] }
}

test('the frame begins as large as the picture allows, and two taps write one file', async () => {
  const { result } = await openCrop(1)
  // Spied on after `openCrop`, which writes the source itself and would be counted.
  const written = vi.spyOn(Files, 'write')
  await tapTwice(done)
  expect(await looksOf(await result)).toEqual({ width: 600, height: 600, edges: ['red', 'blue'] })
  expect(written).toHaveBeenCalledOnce()
  written.mockRestore()
})

test('the picture is pinched and moved beneath the frame, but never out of it', async () => {
  const { result } = await openCrop(1)
  await pinch(187, 430, 50, 100)
  const finger = await touch(20, 200)
  await finger.move(345, 0)
  await finger.lift()
  await done.click()
  // The fingers go from 50 to 100 apart, so the frame covers half as much: 600 / 2 = 300. The long
  // move to the right then stops at the picture's red left edge.
  expect(await looksOf(await result)).toEqual({ width: 300, height: 300, edges: ['red', 'red'] })
})

test('a frame drawn in by its corner goes back to the middle with the same cut', async () => {
  const { result } = await openCrop(1)
  const { left, top, width } = frame()
  const finger = await touch(left, top)
  await finger.move(width * 0.6, width * 0.6)
  await finger.lift()
  await vi.waitFor(() => expect(frame().width).toBeGreaterThan(width))
  await done.click()
  // The corner moves in by 0.6 of the frame, which leaves 0.4 × 600 = 240 pixels at the right,
  // blue side. A precision of -1 allows a difference of less than 5.
  expect(await looksOf(await result)).toMatchObject({
    width: expect.closeTo(240, -1),
    edges: ['blue', 'blue'],
  })
})

// The first cut is scaled by 0.4, the second loses what lies outside the picture (4000 - 3900 =
// 100 and 150 - 50 = 100), and the third still gets one whole pixel.
test.each([
  [{ left: 0, top: 0, width: 4000, height: 2250 }, 1600, 900],
  [{ left: 3900, top: -50, width: 300, height: 150 }, 100, 100],
  [{ left: 10, top: 10, width: 0.2, height: 0.2 }, 1, 1],
])('the cut %j is written as %i × %i', async (rect, width, height) => {
  await Files.write(source, await pictureFile(4000, 2250))
  const { path } = await saveCrop(source, rect, currentPage())
  expect(await pictureSize(await Files.read(path!))).toEqual({ width, height })
})

test('a cut that is too heavy, or of no picture, ends in words', async () => {
  const noise = new ImageData(1600, 1600)
  // Random bytes hardly compress, so that the file stays heavy.
  noise.data.forEach((_, i) => (noise.data[i] = Math.random() * 256))
  const canvas = new OffscreenCanvas(1600, 1600)
  canvas.getContext('2d')!.putImageData(noise, 0, 0)
  await Files.write(source, await canvas.convertToBlob())
  const all = { left: 0, top: 0, width: 1600, height: 1600 }
  expect(await saveCrop(source, all, currentPage())).toEqual({ error: '文件不能超过 5MB' })

  const result = cropImage('temp/nowhere.png', 1)
  await done.click()
  expect(await result).toEqual({ error: '图片处理失败，请重试' })
})
