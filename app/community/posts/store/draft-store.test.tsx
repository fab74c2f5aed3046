/*
 * Checks the draft store end to end: copying and clearing of media, failed saves, a session that
 * ends during a save, the handover of a guest's drafts and an unreadable index. `draftsOf` signs a
 * user in and answers the texts of their drafts, so it serves as set-up and as check. `picked`
 * writes a file whose content is its own name, which lets `contents` tell the source of a copy.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { clearLocalSession, rememberLoginUid } from '../../../account/local-session.ts'
import { QvStorage } from '../../../core/storage.ts'
import { Files } from '../../../phone/files.ts'
import { Preferences } from '../../../phone/preferences.ts'
import { SnapshotDraftStore as Drafts } from './draft-store.ts'

const picked = async (name: string) => {
  await Files.write(`temp/drafted/${name}`, name)
  return `temp/drafted/${name}`
}
const contents = (paths: string[]) => Promise.all(paths.map(async (path) => (await Files.read(path)).text()))
const folder = (id: string) => Files.list(`documents/snapshot_drafts/${id}`)

async function draftsOf(uid: string) {
  await rememberLoginUid(uid)
  await Drafts.ensure()
  return Drafts.all.map(({ content }) => content)
}

beforeEach(async () => {
  await QvStorage.init()
  await draftsOf('12')
})
// The spies sit on the shared `Files` and `Preferences`, and would otherwise break the saves of
// later tests.
afterEach(() => vi.restoreAllMocks())

test('a draft keeps copies of its media until it no longer needs them', async () => {
  // The blank path is skipped but keeps its place, so the copies start at `image_1`. `.PNG` is
  // lowered, `b` gets the usual `.jpg`, and the asset is no phone file and keeps its path.
  const imagePaths = [' ', await picked('a.PNG'), await picked('b'), 'assets/c.jpg']
  const first = await Drafts.save({ content: ' 海 ', imagePaths, videoDurationSeconds: 9, topicId: ' ' })
  // With the sources gone, the later checks can only pass on the draft's own copies.
  await Files.remove('temp/drafted')
  await Drafts.save({ content: '风' })
  expect(Drafts.get(first.id)).toEqual({
    id: first.id,
    updatedAt: first.updatedAt,
    content: '海',
    imageAssets: [
      expect.stringMatching(/image_1\w+\.png$/),
      expect.stringMatching(/image_2\w+\.jpg$/),
      'assets/c.jpg',
    ],
  })

  // The second picture already belongs to the draft and is reused without a copy; the first is no
  // longer named, so its file goes and two remain.
  const again = [await picked('d.jpg'), first.imageAssets[1]!]
  const second = await Drafts.save({ content: '海边', draftId: first.id, imagePaths: again })
  expect(await contents(second.imageAssets)).toEqual(['d.jpg', 'b'])
  expect(await folder(first.id)).toHaveLength(2)
  expect(await draftsOf('12')).toEqual(['海边', '风'])

  expect([await Drafts.delete(first.id), await Drafts.delete(first.id)]).toEqual([true, false])
  expect(await folder(first.id)).toEqual([])
})

test.each([
  ['the index is refused', () => vi.spyOn(Preferences.prototype, 'write').mockReturnValue(false)],
  ['a copy fails', () => vi.spyOn(Files, 'write').mockRejectedValue(new Error('full'))],
])('when %s, the save fails and the old draft is whole', async (_, trouble) => {
  const old = await Drafts.save({ content: '旧', imagePaths: [await picked('old.jpg')] })
  const imagePaths = [await picked('new.jpg')]
  // Comes only now because the old draft and the picked file need working writes themselves.
  trouble()
  await expect(Drafts.save({ content: '新', draftId: old.id, imagePaths })).rejects.toThrow()
  await Drafts.ensure()
  expect(Drafts.all).toEqual([old])
  expect(await contents(await folder(old.id))).toEqual(['old.jpg'])
})

test('a save during which the session ends stays its user’s', async () => {
  await Drafts.save({ content: '先' })
  const videoPath = await picked('film.mov')
  // Taken before the spy replaces it, so that the mock can still do the real write after ending
  // the session.
  const { write } = Files
  vi.spyOn(Files, 'write').mockImplementation((...file) =>
    clearLocalSession('test').then(() => write(...file)),
  )
  await Drafts.save({ content: '后', videoPath })
  expect(Drafts.count).toBe(0)
  expect(await draftsOf('13')).toEqual([])
  expect(await draftsOf('12')).toEqual(['后', '先'])
})

test('whoever signs in next takes over a guest’s drafts, and harms nobody else’s', async () => {
  const own = await Drafts.save({ content: '我的', imagePaths: [await picked('own.jpg')] })
  await clearLocalSession('test')
  // The guest's index lacks this id, so the picture is copied into the same folder under a new
  // name. Deleting the draft as user 13 then removes that copy and leaves the file of user 12.
  await Drafts.save({ content: '改过', draftId: own.id, imagePaths: own.imageAssets })
  expect(await draftsOf('13')).toEqual(['改过'])
  await Drafts.delete(own.id)
  expect(await draftsOf('')).toEqual([])
  expect(await draftsOf('12')).toEqual(['我的'])
  expect(await contents(own.imageAssets)).toEqual(['own.jpg'])
})

test('a damaged index counts as empty', async () => {
  await QvStorage.set('tavrin_snapshot_drafts_12', '{"items":[')
  await Drafts.save({ content: '新' })
  expect(await draftsOf('12')).toEqual(['新'])
})
