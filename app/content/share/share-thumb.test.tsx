/*
 * Checks how covers are shrunk to fit a byte limit, and what WeChat and QQ each get from covers
 * that are small, undecodable, too large or missing. The first test packs real noise in the
 * browser; the second replaces fetch and looks at sizes alone.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { pictureSize } from '../../phone/pictures.ts'
import { compressShareThumbBytes, ShareThumb } from './share-thumb.ts'

const KiB = 1024

/** A picture that no format can pack. */
function noise(width: number, height: number) {
  const canvas = new OffscreenCanvas(width, height)
  // Each fourth byte is the alpha value, kept at 255 so that the noise is opaque.
  const pixels = new Uint8ClampedArray(width * height * 4).map((_, i) =>
    i % 4 === 3 ? 255 : Math.random() * 256,
  )
  canvas.getContext('2d')!.putImageData(new ImageData(pixels, width), 0, 0)
  return canvas.convertToBlob()
}

test('a picture within the limit stays as it is; a larger one shrinks no further than it must', async () => {
  // The browser encodes in the idle time after a frame; where it draws none, each of the many tries waits a second.
  const nextFrame = (): number => (frame = requestAnimationFrame(nextFrame))
  let frame = 0
  nextFrame()
  onTestFinished(() => cancelAnimationFrame(frame))

  const picture = await noise(300, 200)
  expect(await compressShareThumbBytes(picture, picture.size)).toBe(picture)
  const thumbnail = (await compressShareThumbBytes(picture, 32 * KiB))!
  // At 300 by 200 the picture is wider than tall, so its longest side becomes the first width to
  // be tried, 150, and the height follows as 100.
  expect([thumbnail.type, await pictureSize(thumbnail)]).toEqual(['image/jpeg', { width: 150, height: 100 }])
  expect((await compressShareThumbBytes(picture, 1.5 * KiB))!.size).toBeLessThanOrEqual(1.5 * KiB)
  expect(await compressShareThumbBytes(picture, 100)).toBeUndefined()
})

test.each([
  ['small', 20 * KiB, 200, [20 * KiB, 20 * KiB]],
  ['undecodable', 300 * KiB, 200, [undefined, 300 * KiB]],
  ['over the cap', 2048 * KiB + 1, 200, [undefined, undefined]],
  ['missing', 20 * KiB, 404, [undefined, undefined]],
])('a cover that is %s, for WeChat and for QQ', async (_, size, status, sizes) => {
  const fetched = vi.spyOn(globalThis, 'fetch')
  // A new response for each call, because a body can be read only once and both loaders fetch the
  // cover.
  fetched.mockImplementation(async () => new Response(new Uint8Array(size), { status }))
  onTestFinished(() => fetched.mockRestore())
  const cover = 'https://pictures.test/cover'
  expect([(await ShareThumb.loadBytes(cover))?.size, (await ShareThumb.cacheFile(cover))?.size]).toEqual(
    sizes,
  )
})
