import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { QvToken } from '../../core/server/token.ts'
import { QvStorage } from '../../core/storage.ts'
import { MineLikeRepository as Likes, type MineLikeCategory } from './mine-like-repository.ts'

beforeEach(async ({ task }) => {
  vi.useFakeTimers({ now: new Date(2026, 2, 7, 12) }).setTimerTickMode('nextTimerAsync')
  await QvStorage.init()
  await QvToken.setToken(task.id)
})
afterEach(() => void vi.useRealTimers())

const kinds = async (page: number, refresh = false, category: MineLikeCategory = 'all') =>
  (await Likes.fetch(category, page, refresh)).items.map(({ kind }) => kind)

test('a new sign-in has the samples, five to a page; a guest has nothing', async () => {
  expect(await kinds(1, true)).toEqual(['news', 'video', 'radio', 'tv', 'snapshot'])
  expect(await Likes.fetch('all', 2, false)).toMatchObject({
    items: [{ kind: 'live' }, { kind: 'vr' }],
    hasMore: false,
  })
  expect(await kinds(1, false, 'tv')).toEqual(['tv'])
  await QvToken.clearToken()
  Likes.alignVrLiked({ id: 'reef', title: '珊瑚', cover: '', liked: true })
  expect(await Likes.fetch('all', 1, true)).toEqual({ items: [], categories: ['all'], hasMore: false })
  await expect(Likes.setLiked('hero', 'vr', false)).rejects.toMatchObject({ op: 'action' })
})

test('an unliked item keeps its place until a refresh, and a new like comes first after it', async () => {
  const [news] = (await Likes.fetch('all', 1, true)).items
  await Likes.setLiked(news!.id, 'news', false)
  expect(news!.liked).toBe(false)
  expect((await Likes.fetch('all', 1, false)).categories).toEqual([
    'all',
    'video',
    'snapshot',
    'live',
    'tv',
    'radio',
    'vr',
  ])
  expect((await kinds(1))[0]).toBe('news')
  await Likes.setLiked('news', 'radio', true)
  await vi.advanceTimersByTimeAsync(1000)
  Likes.alignVrLiked({ id: 'reef', title: '珊瑚', cover: '', liked: true })
  expect(await kinds(1, true)).toEqual(['vr', 'radio', 'video', 'tv', 'snapshot'])
})

test('the store that owns an item has the last word, also when it loads late', async () => {
  await kinds(1, true)
  const posts = new Map<string, boolean>()
  Likes.registerOwner('snapshot', {
    adopt: (id) => void posts.set(id, true),
    liked: (id) => posts.get(id),
    setLiked: () => Promise.reject(new Error('操作太频繁')),
  })
  expect(posts.get('p4')).toBe(true)
  await expect(Likes.setLiked('p4', 'snapshot', false)).rejects.toThrow('操作太频繁')
  expect((await Likes.fetch('snapshot', 1, true)).items).toMatchObject([{ liked: true }])
  posts.set('p4', false)
  expect(await kinds(1, true, 'snapshot')).toEqual([])
})
