/*
 * Feeds chosen files to the picker in place of the user and checks the answer, the copy that was
 * kept and the toast. A toast is the sole sign of a failure, since the picker's calls answer with
 * an empty list or undefined instead of throwing. That is why cancelling is checked by the absence
 * of one.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { pictureFile, userPicks, videoFile } from '../../../tests/album.ts'
import { show } from '../../../tests/show.tsx'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { Files } from '../../phone/files.ts'
import { SnapshotMediaPicker } from './media-picker.tsx'

const noPicture = new File(['no picture'], 'note.jpg', { type: 'image/jpeg' })

beforeEach(async () => {
  // A toast left by the test before would spoil the checks that there is none.
  QvToast.current = undefined
  await show(null)
})

test('pictures of one name stay apart, are cut to the count, and go with their page', async () => {
  void QvNavigator.pushPage(null)
  // One more than the count of 2: the third file is dropped and brings up the toast.
  userPicks(await pictureFile(800, 600), await pictureFile(30, 40), await pictureFile(5, 5))
  const picked = await SnapshotMediaPicker.pickFromAlbum('image', 2)
  const sizes = [
    { width: 800, height: 600 },
    { width: 30, height: 40 },
  ]
  expect(picked).toMatchObject(sizes)
  const probe = () => Promise.all(picked.map(({ path }) => SnapshotMediaPicker.probeImageSize(path)))
  expect(await probe()).toEqual(sizes)
  expect(QvToast.current?.text).toBe('最多还能选择 2 张图片')
  QvNavigator.pop()
  // Copies belong to the page on top when they were picked. Once it is popped they go, and probing
  // a missing file answers undefined.
  await vi.waitFor(async () => expect(await probe()).toEqual([undefined, undefined]))
})

test('what is no picture is refused, and takes no other’s place', async () => {
  // The refused file comes first. It isn't counted, so the real picture still fits into the count
  // of 1.
  userPicks(noPicture, await pictureFile(30, 40))
  expect(await SnapshotMediaPicker.pickFromAlbum('image', 1)).toMatchObject([{ width: 30 }])
  expect(QvToast.current?.text).toBe('选择媒体失败，请稍后重试')
  expect(await SnapshotMediaPicker.capturePhoto()).toBeUndefined()
  expect(QvToast.current?.text).toBe('拍照失败，请稍后重试')
})

test('a phone’s photo that this browser can’t read is taken as it is', async () => {
  // Without a type, the name's ending is what marks it as a phone's photo. It can't be drawn here,
  // so it has neither size nor thumbnail, but its bytes are kept.
  userPicks(new File(['photo'], 'IMG_0002.HEIC'))
  const [photo] = await SnapshotMediaPicker.pickFromAlbum('image', 1)
  expect([photo?.width, await (await Files.read(photo!.path)).text()]).toEqual([undefined, 'photo'])
  expect(QvToast.current).toBeUndefined()
})

test('a cancel is answered, and is no failure', async () => {
  userPicks()
  expect(await SnapshotMediaPicker.pickFromAlbum('image', 9)).toEqual([])
  expect(await SnapshotMediaPicker.captureVideo()).toBeUndefined()
  expect(QvToast.current).toBeUndefined()
})

test('a photo stands upright as the camera meant it, and is made smaller', async () => {
  const lying = await pictureFile(4000, 3000)
  const turnedRight = 'ffe100224578696600004d4d002a00000008000101120003000000010006000000000000'
  const exif = Uint8Array.from(turnedRight.match(/../g)!, (byte) => parseInt(byte, 16))
  // The segment goes right behind the two bytes that open a JPEG.
  userPicks(new File([lying.slice(0, 2), exif, lying.slice(2)], 'image.jpg'))
  const photo = await SnapshotMediaPicker.capturePhoto()
  // Turned upright, 4000 × 3000 becomes 3000 × 4000, and a longest side of 1000 makes that 750 ×
  // 1000.
  expect(photo).toMatchObject({ width: 750, height: 1000 })
  expect(await SnapshotMediaPicker.probeImageSize(photo!.path)).toEqual({ width: 750, height: 1000 })
})

test('of videos one is taken, with its poster; less than a second is no length', async () => {
  const film = await videoFile()
  userPicks(film, film)
  // For videos the count of 9 is overruled by 1, without a toast here as just one file is looked
  // at.
  const [video, ...more] = await SnapshotMediaPicker.pickFromAlbum('video', 9)
  expect(more).toEqual([])
  // A length below one second is rounded down to 0 and then left undefined, which `toEqual` treats
  // as absent.
  expect(video).toEqual({
    path: expect.stringMatching(/\.webm$/),
    isVideo: true,
    thumbnail: expect.any(Blob),
  })
  expect((await Files.read(video!.path)).size).toBe(film.size)
})
