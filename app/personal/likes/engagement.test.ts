/*
 * Checks likes, favourites and counts together, as a page loads them. The first test has two users
 * share one server, to separate public counts from personal marks. The others use fixed replies to
 * break one request at a time, to cancel, or to read the paths from `seen`.
 */
import { beforeEach, expect, test } from 'vitest'
import { serveApi } from '../../../tests/server.ts'
import { signInAtStudio } from '../../../tests/signed-in.ts'
import { QvHttp } from '../../core/server/http.ts'
import { QvToken } from '../../core/server/token.ts'
import { QvStorage } from '../../core/storage.ts'
import { FavoriteRepository } from '../favorites/favorite-repository.ts'
import { ArticleApproveRepository, ArticlesApproveRepository } from './approve-repository.ts'
import { ArticleEngagementRepository } from './engagement-repository.ts'

beforeEach(async () => {
  await QvStorage.init()
  await QvHttp.init()
  await QvToken.setToken('abc')
})

test('a like and a favourite show in the counts, and as one’s own only to their owner', async () => {
  await signInAtStudio('13911040002')
  // The slash makes the id need escaping in the paths of the counts and of the like.
  const id = 'liked/1'
  // The starting counts are read first and compared by difference, so the test doesn't depend on
  // the server starting at zero.
  const before = await ArticleEngagementRepository.load('vr', id)
  expect(await ArticlesApproveRepository.toggle({ id, liked: false })).toBe(true)
  await FavoriteRepository.toggle({ kind: 'vr', id, title: '海湾', favorited: false })
  const counted = { ...before, likeCount: before.likeCount + 1, favoriteCount: before.favoriteCount + 1 }
  expect(await ArticleEngagementRepository.load('vr', id)).toEqual({
    ...counted,
    liked: true,
    favorited: true,
  })
  // The second user sees both raised counts, but the marks as they were in `before`.
  await signInAtStudio('13911040003')
  expect(await ArticleEngagementRepository.load('vr', id)).toEqual(counted)
})

// Each row breaks one path and lists what the load then gives: the broken part falls to zero or
// false, the others keep their answers.
test.each([
  ['get_synthesis_data', { likeCount: 0, liked: true, favorited: true }, 'counts'],
  ['check_like_status', { likeCount: 5, liked: false, favorited: true }, 'liked'],
  ['check_favorite_status', { likeCount: 5, liked: true, favorited: false }, 'favorited'],
])('when %s fails, the rest arrives and the load says so', async (path, values, part) => {
  // One reply suits all three questions, as each reads only its own fields; `<html>` isn't JSON
  // and so fails the request.
  await serveApi(({ url }) => (url.includes(path) ? '<html>' : { code: 200, praiseCount: 5, mine: 1 }))
  // The computed key comes last and overrides the false of the same name.
  const failed = { counts: false, liked: false, favorited: false, [part]: true }
  expect(await ArticleEngagementRepository.load('news', '1')).toMatchObject({ ...values, failed })
})

test('a guest asks only for the counts, in either spelling', async () => {
  // '多' is no number, so the count falls through to the second spelling, 9; the text '12' is read
  // as a number.
  const { seen } = await serveApi(() => ({
    code: 0,
    dicussCount: '多',
    discussCount: 9,
    favoriteCount: '12',
  }))
  await QvToken.clearToken()
  expect(await ArticleEngagementRepository.load('news', '1')).toMatchObject({
    discussCount: 9,
    favoriteCount: 12,
  })
  // Refused before sending, so `seen` still holds just the request for the counts.
  await expect(ArticlesApproveRepository.approve('1')).rejects.toThrow('请先登录')
  expect(seen).toHaveLength(1)
})

test('a cancelled load fails instead of answering zeros', async () => {
  const cancel = new AbortController()
  // The abort comes while the server handles a request, so the load is already under way when it
  // is cancelled.
  await serveApi(() => cancel.abort())
  await expect(ArticleEngagementRepository.load('news', '1', cancel.signal)).rejects.toMatchObject({
    kind: 'cancelled',
  })
})

test('each kind of like goes to its own path; a refusal without words gets some', async () => {
  const { seen } = await serveApi(() => ({ code: 500, msg: '' }))
  // The blank id is refused before sending, which leaves one request for each repository in
  // `seen`.
  for (const likes of [ArticlesApproveRepository, ArticleApproveRepository]) {
    await expect(likes.toggle({ id: ' ', liked: false })).rejects.toThrow('内容 ID 无效')
    await expect(likes.toggle({ id: 'a b', liked: true })).rejects.toMatchObject({
      op: 'cancel',
      message: '操作失败，请重试',
    })
  }
  expect(seen.map(({ url }) => url)).toEqual([
    '/vrk-web/articles/cancel_approve_article/a%20b?wbId=1',
    '/vrk-web/webuser-selfmedia/cancel_approve_article?id=a+b',
  ])
})
