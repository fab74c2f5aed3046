/*
 * Tests MineLikes without its page, against the likes that a newly signed-in account starts with,
 * and the wording of like times.
 */
import { when } from 'mobx'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { serveApi } from '../../../tests/server.ts'
import { signInAtStudio } from '../../../tests/signed-in.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { MineLikeRepository } from '../../personal/likes/mine-like-repository.ts'
import { likedTimeText } from './like-wording.ts'
import { MineLikes } from './mine-likes.ts'

let accounts = 0
let likes: MineLikes

/**
 * The feed is read anew inside when, so this follows a change of category; items is undefined
 * until a first load is done.
 */
const shown = async () => {
  await when(() => likes.feed.list.items !== undefined)
  return likes.feed.list.items!
}

beforeEach(async () => {
  await signInAtStudio(`1392610700${accounts++}`)
  likes = new MineLikes()
  likes.onInit()
  await shown()
})
afterEach(() => {
  vi.restoreAllMocks()
  vi.useRealTimers()
})

test('an unliked item stays until a pull, which leaves its emptied category for "all"', async () => {
  const all = likes.feed
  likes.select('news')
  const [story] = await shown()
  const sent = vi.spyOn(MineLikeRepository, 'setLiked')
  // The first call marks the record busy before it awaits anything, so the second returns at once
  // and one request is sent.
  await Promise.all([likes.toggle(story!), likes.toggle(story!)])
  expect(sent).toHaveBeenCalledOnce()
  likes.select('tv')
  await shown()
  likes.select('all')
  expect(likes.feed).toBe(all)
  expect((await shown())[0]).toMatchObject({ kind: 'news', liked: false })

  likes.select('news')
  // This refresh sweeps out the unliked story: news is now empty, so it leaves the categories and
  // the page goes to a newly begun “all”.
  await likes.feed.list.refresh()
  expect(likes.selected).toBe('all')
  expect(likes.feed.key).not.toBe(all.key)
  expect(likes.categories).not.toContain('news')
  expect((await shown()).map(({ kind }) => kind)).toEqual(['video', 'radio', 'tv', 'snapshot', 'live'])
})

test("a like that the item's own store refuses is told, and can be tried again", async () => {
  likes.select('vr')
  const [panorama] = await shown()
  // Set up only after the list has loaded, so that the toggle alone fails.
  await serveApi(() => ({ code: 500 }))
  await likes.toggle(panorama!)
  expect(QvToast.current?.text).toBe('操作失败，请重试')
  expect(panorama!.liked).toBe(true)
  expect(likes.isBusy(panorama!)).toBe(false)
})

test('the time of a like names as much of its day as is needed', () => {
  // Months count from 0, so this is noon on 1 March 2026, and the day before is 28 February.
  vi.setSystemTime(new Date(2026, 2, 1, 12))
  const times = [
    new Date(2026, 2, 1, 9, 5),
    new Date(2026, 1, 28, 23, 59),
    new Date(2026, 0, 1),
    new Date(2025, 11, 31),
  ]
  expect(times.map(likedTimeText)).toEqual([
    '今天 09:05 赞过',
    '昨天 23:59 赞过',
    '1月1日 赞过',
    '2025年12月31日 赞过',
  ])
})
