/*
 * Runs `uploadPublishMedia` on files that are really written, with the upload to the server
 * replaced by a spy, to check which path is sent, what is answered and what is cleaned up.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { QvHttp } from '../../../core/server/http.ts'
import { QvToken } from '../../../core/server/token.ts'
import { QvStorage } from '../../../core/storage.ts'
import { Files } from '../../../phone/files.ts'
import { uploadPublishMedia } from './publishing.ts'

// Without a token the upload is refused before any file is read.
beforeEach(async () => {
  await QvStorage.init()
  await QvToken.setToken('token')
})
afterEach(() => vi.restoreAllMocks())

test('a large picture goes as a smaller copy, which is removed whatever the server says', async () => {
  const canvas = new OffscreenCanvas(2000, 1000)
  canvas.getContext('2d')
  await Files.write('temp/large.png', await canvas.convertToBlob())
  // The first answer has no address and must fail; the second succeeds, with the copy's size of
  // 1000 by 500 for a picture of 2000 by 1000.
  const upload = vi
    .spyOn(QvHttp, 'upload')
    .mockResolvedValueOnce({ code: 200, result: {} })
    .mockResolvedValue({ code: 200, result: { url: 'a.png' } })
  await expect(uploadPublishMedia('temp/large.png')).rejects.toThrow('上传失败，请重试')
  expect(await uploadPublishMedia('temp/large.png')).toEqual({ url: 'a.png', width: 1000, height: 500 })
  // The user's own file and the two copies that were sent: the file stays, both copies are gone.
  const paths = ['temp/large.png', ...upload.mock.calls.map(([path]) => path)]
  expect(await Promise.all(paths.map(Files.exists))).toEqual([true, false, false])
})

test('a picture that can’t be read goes as it is, without sizes', async () => {
  // Three letters of text are no picture, so no copy is made and the original path is sent.
  await Files.write('temp/odd.heic', 'odd')
  const upload = vi.spyOn(QvHttp, 'upload').mockResolvedValue({ code: 200, result: ' b.heic ' })
  expect(await uploadPublishMedia('temp/odd.heic')).toEqual({ url: 'b.heic' })
  expect(upload.mock.calls[0]![0]).toBe('temp/odd.heic')
})
