/*
 * Drives the favourites repository from outside, through its public methods. The first test signs
 * a user in and relies on the server to remember what earlier calls did, so its steps depend on
 * their order. The others answer every request with a fixed reply from `serveApi` and judge by the
 * result or by the requests in `seen`. The last one needs no server and feeds rows straight to
 * `FavoriteRecord.fromApi`.
 */
import { beforeEach, expect, test } from 'vitest'
import { serveApi } from '../../../tests/server.ts'
import { signInAtStudio } from '../../../tests/signed-in.ts'
import { QvHttp } from '../../core/server/http.ts'
import { QvToken } from '../../core/server/token.ts'
import { QvStorage } from '../../core/storage.ts'
import { FavoriteRecord } from './favorite-record.ts'
import { FavoriteRepository } from './favorite-repository.ts'

// Every test begins with a token in place, so one that needs a guest has to clear it.
beforeEach(async () => {
  await QvStorage.init()
  await QvHttp.init()
  await QvToken.setToken('abc')
})

/**
 * The spaces around the id and in the title are deliberate: later expectations have '7' and '开港',
 * which shows the trimming.
 */
const clip = { kind: 'video', id: ' 7 ', title: '开港 ', favorited: false } as const

test('favourites are kept, found, listed by page and by kind, and removed', async () => {
  await signInAtStudio('13911040001')
  // Eleven news items and the video after them make the twelve that "all" counts below.
  for (let id = 1; id <= 11; id++)
    await FavoriteRepository.toggle({ kind: 'news', id: String(id), title: `稿件${id}`, favorited: false })
  expect(await FavoriteRepository.toggle({ ...clip, userName: '阿澜' })).toBe(true)
  expect(await FavoriteRepository.checkFavorite('7', '视频')).toBe(true)
  // Page 0 is read as page 1, and the item's `userName` comes back as its `source`.
  expect(await FavoriteRepository.fetch('video', 0)).toMatchObject({
    items: [{ contentId: '7', kind: 'video', title: '开港', source: '阿澜' }],
    hasMore: false,
  })
  expect(await FavoriteRepository.fetch('all', 1)).toMatchObject({ total: 12, hasMore: true })

  expect(await FavoriteRepository.toggle({ ...clip, favorited: true })).toBe(false)
  // With the video gone, eleven news items remain. Page 2 holds the eleventh, and removing it
  // leaves the 10 counted at the end.
  const { items } = await FavoriteRepository.fetch('资讯', 2)
  await FavoriteRepository.remove(items.map(({ favoriteId }) => favoriteId))
  expect(await FavoriteRepository.checkFavorite('7', '视频')).toBe(false)
  // The video with id 7 is gone while the news item with id 7 stays: an id means something only
  // together with its type.
  expect(await FavoriteRepository.checkFavorite('7', '资讯')).toBe(true)
  expect((await FavoriteRepository.fetch('no kind', 1)).total).toBe(10)
})

test('the attachment travels as a text, in its order and without what is empty', async () => {
  const { seen } = await serveApi(() => ({ code: 200 }))
  await FavoriteRepository.toggle({ ...clip, duration: '00:16', url: ' ', source: '潮汐', cover: 'c.jpg' })
  await FavoriteRepository.addFavorite({ title: '早安' }, 'news', '广播')
  // The first text leaves out the blank `url`. The second keeps the given title in front, with the
  // id and type from the arguments added behind it.
  expect(seen.map(({ body }) => JSON.parse(body).attachInfo)).toEqual([
    '{"id":"7","title":"开港","type":"视频","cover":"c.jpg","source":"潮汐","duration":"00:16"}',
    '{"title":"早安","id":"news","type":"广播"}',
  ])
})

test('what can’t be a favourite is refused before anything is sent', async () => {
  const { seen } = await serveApi(() => ({ code: 200 }))
  await expect(FavoriteRepository.toggle({ ...clip, id: ' ' })).rejects.toThrow('内容 ID 无效')
  // The blank title passes `toggle`, which looks only at the id, and is refused in `addFavorite`.
  await expect(FavoriteRepository.toggle({ ...clip, title: ' ' })).rejects.toThrow('收藏标题不能为空')
  await QvToken.clearToken()
  // The operation is 'add', not 'toggle', because the sign-in is checked in the method that
  // `toggle` calls.
  await expect(FavoriteRepository.toggle(clip)).rejects.toMatchObject({ op: 'add', message: '请先登录' })
  await expect(FavoriteRepository.remove(['1'])).rejects.toMatchObject({ op: 'remove', message: '请先登录' })
  expect((await FavoriteRepository.fetch('all', 3)).items).toEqual([])
  expect(seen).toEqual([])
})

// Among numbers 1.5 counts and 2 doesn't; among words 'TRUE' does and 'yes' doesn't. In the last
// row the request itself fails, and `checkFavorite` turns that into false in spite of `mine`.
test.each([
  [{ code: 200, mine: true }, true],
  [{ code: 200, mine: 1.5 }, true],
  [{ code: 200, mine: ' 1' }, true],
  [{ code: 200, mine: 'TRUE' }, true],
  [{ code: 200, mine: 2 }, false],
  [{ code: 200, mine: 'yes' }, false],
  [{ code: 200 }, false],
  [{ code: 500, mine: true }, false],
])('the answer %j means a favourite: %s', async (answer, favorited) => {
  await serveApi(() => answer)
  expect(await FavoriteRepository.checkFavorite('7', '资讯')).toBe(favorited)
})

test('an id stays one segment of the path, and the first refusal stops the removing', async () => {
  const { seen } = await serveApi(() => ({ code: 500, msg: '收藏不存在' }))
  // The blank id is skipped without a request, the second is sent and refused, and '2' is never
  // reached.
  await expect(FavoriteRepository.remove([' ', '../clear?x', '2'])).rejects.toThrow('收藏不存在')
  expect(seen.map(({ url }) => url)).toEqual(['/vrk-web/webuser-operation/del_favorite/..%2Fclear%3Fx'])
})

// In the fourth row the attachment can't be parsed, so `bizId` serves as both content id and
// title, and the unknown type gives way to news. In the last the attachment is an object instead
// of a text, and `insDate` is unreadable, so `createTime` is taken, in seconds.
test.each([
  [{ attachInfo: '{"id":"1","title":"题"}' }, undefined],
  [{ favId: ' ', id: 4, bizId: 1 }, undefined],
  [{ id: 4, attachInfo: '{}' }, undefined],
  [
    { id: 4, bizId: 9, attachInfo: '{broken', type: '别的' },
    { contentId: '9', title: '9', kind: 'news' },
  ],
  [
    { favId: 4, attachInfo: { title: '题', type: 'VR' }, insDate: '?', createTime: 1_700_000_000 },
    { contentId: '4', kind: 'vr', favoritedAt: new Date(1_700_000_000_000) },
  ],
])('the row %j shows what it can', (row, shown) => {
  expect(FavoriteRecord.fromApi(row)).toEqual(shown && expect.objectContaining(shown))
})
