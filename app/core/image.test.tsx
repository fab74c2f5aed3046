/*
 * Runs the preparation of uploads on real files: pictures drawn on a canvas and a short video are
 * written to the phone's files, prepared, and measured again from what was stored.
 */
import { expect, test } from 'vitest'
import { videoFile } from '../../tests/album.ts'
import { Files } from '../phone/files.ts'
import { pictureSize } from '../phone/pictures.ts'
import { QvImage, QvVideoPoster } from './image.ts'

async function picture(width: number, height: number) {
  const canvas = new OffscreenCanvas(width, height)
  canvas.getContext('2d')!.fillRect(0, 0, width, height)
  const path = `temp/test ${width}x${height}.jpg`
  await Files.write(path, await canvas.convertToBlob({ type: 'image/jpeg' }))
  return path
}

// The longer side comes down to 1000. For 1 × 5000 the width would shrink to 0.2, and must still
// come out as 1.
test.each([
  [3000, 1500, 1000, 500],
  [1, 5000, 1, 1000],
])('a picture of %i × %i is sent as %i × %i', async (width, height, ...target) => {
  const small = await QvImage.compressLocalForUpload(await picture(width, height))
  const file = await Files.read(small.path)
  // The stored file and the size reported for it are checked apart, since either could be wrong
  // alone.
  expect(Object.values(await pictureSize(file))).toEqual(target)
  expect([small.width, small.height]).toEqual(target)
})

test('a small picture goes as it is, and what is none is refused', async () => {
  // With 800 as its longer side it is within the edge of 1000, so the same path comes back and no
  // copy is made.
  const path = await picture(800, 600)
  expect(await QvImage.compressLocalForUpload(path)).toEqual({ path, width: 800, height: 600 })
  // If the call were to succeed, this would give the picture instead of a message, and the
  // comparison would fail.
  const refusal = (name: string) =>
    QvImage.compressLocalForUpload(name).catch((error: Error) => error.message)
  // Each name fails at a later step: the first is never written and can't be read, the empty one
  // has no bytes, and the last has bytes but no dimensions.
  await Files.write('temp/empty.png', '')
  await Files.write('temp/text.png', 'no picture')
  expect(await refusal('temp/nowhere.png')).toBe('图片不存在')
  expect(await refusal('temp/empty.png')).toBe('图片为空')
  expect(await refusal('temp/text.png')).toBe('无法读取图片尺寸')
})

test('a video’s first frame becomes its poster', async () => {
  await Files.write('temp/clip.webm', await videoFile())
  // No picture is given, so the frame is taken from the video; at 64 × 32 it is far below the edge
  // of 750 and keeps its size. A web address is not local and yields nothing.
  const poster = await QvVideoPoster.prepareLocalFile('temp/clip.webm')
  expect(await pictureSize(await Files.read(poster!))).toEqual({ width: 64, height: 32 })
  expect(await QvVideoPoster.prepareLocalFile('https://media.test/clip.mp4')).toBeUndefined()
})
