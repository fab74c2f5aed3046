/*
 * Drives the watch feed against a served channel and checks which pages, clips and requests
 * result. Pages hold ten clips whose ids tell their page, so a window can be read off as a string
 * such as 345. The feed loads without being awaited after goTo, which is why the tests poll for
 * the outcome.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { serveApi } from '../../../../tests/server.ts'
import { QvHttp } from '../../../core/server/http.ts'
import { QvStorage } from '../../../core/storage.ts'
import { homeVideoClip } from '../home-video-clip.ts'
import { watchStart } from '../watch-clips.ts'
import { HomeVideoWatchFeed } from './watch-feed.ts'

/**
 * Counted up for each feed, so that a page cached for one channel can't seed the feed of another
 * test.
 */
let channels = 0
const film = 'https://a.test/a.mp4'
const row = (miId: number) => ({ miId, showType: 'video', videos: [film] })
/** Page 3 holds the clips 300 to 309. */
const usualPage = (page: number) => Array.from({ length: 10 }, (_, i) => row(page * 100 + i))

beforeEach(async () => {
  await QvStorage.init()
  await QvHttp.init()
})

/** The feed of a channel of six pages, opened at a clip. A page without rows is refused. */
async function openAt(id: number, rowsOf: (page: number) => object[] | undefined = usualPage) {
  const { seen } = await serveApi(({ url }) => {
    if (url.includes('/article/')) return { code: 200, mmInfo: { miLtitle: '灯塔', videos: [film] } }
    const page = Number(/\bpage=(\d+)/.exec(url)![1])
    const list = rowsOf(page)
    return list ? { code: 200, page: { list, currPage: page, totalPage: 6 } } : { code: 500 }
  })
  const clip = homeVideoClip({ id: String(id), title: '', playUrl: film })
  const subId = String(++channels)
  // The page follows from the id: 304 lies on page 3, at index 4.
  const feed = new HomeVideoWatchFeed(watchStart({ id: clip.id, subId, page: Math.floor(id / 100), clip }))
  await feed.start()
  return {
    feed,
    seen,
    pages: () => feed.spans.map(({ page }) => page).join(''),
    goTo: (to: number) => feed.goTo(feed.clips.findIndex((other) => other.id === String(to))),
  }
}

test('a window of three pages moves both ways around the clip on screen', async () => {
  const { feed, pages, goTo } = await openAt(304)
  // At index 4 of ten clips, six are left including this one and four lie before it, so neither
  // neighbour is asked for. One step on, at 305, five are left and page 4 comes.
  expect([pages(), feed.index]).toEqual(['3', 4])
  for (const [id, window] of [
    [305, '34'],
    [409, '345'],
    [509, '456'],
    [403, '345'],
    [300, '234'],
    [200, '123'],
  ] as const) {
    goTo(id)
    await vi.waitFor(() => expect(pages()).toBe(window))
    expect([feed.current.id, feed.hasMore]).toEqual([String(id), window !== '456'])
  }
})

test('no page comes in under a moving finger', async () => {
  const { feed, seen, pages, goTo } = await openAt(304)
  feed.setMoving(true)
  goTo(303)
  await vi.waitFor(() => expect(seen).toHaveLength(2))
  // A further round trip gives the answer for page 2 time to arrive, so the window still being 3
  // shows that it is held back and not merely late.
  await QvHttp.get('/article/1')
  expect(pages()).toBe('3')
  feed.setMoving(false)
  await vi.waitFor(() => expect(pages()).toBe('23'))
})

test('an id has one screen, and a page of known clips ends the feed', async () => {
  // Page 1 yields two clips after the repeat is dropped. Page 2 then adds nothing new, which sets
  // hasMore to false although the server names six pages.
  const { feed } = await openAt(101, () => [row(101), row(102), row(101)])
  expect([feed.clips.map(({ id }) => id), feed.hasMore]).toEqual([['101', '102'], false])
})

test('who waits past the end after a failure gets the first new clip with the retry', async () => {
  let refuses = true
  const { feed } = await openAt(109, (page) => (page > 1 && refuses ? undefined : usualPage(page)))
  expect(feed.nextFailed).toBe(true)
  refuses = false
  // Index 10 is one past the last clip, so this both shows the waiting screen and asks for page 2
  // again.
  feed.goTo(10)
  expect(feed.pastEnd).toBe(true)
  await vi.waitFor(() => expect([feed.current.id, feed.pastEnd]).toEqual(['200', false]))
})

test('the tapped clip stays alone when its page fails', async () => {
  const { feed, seen } = await openAt(301, () => undefined)
  expect([feed.clips.length, feed.hasMore, seen.length]).toEqual([1, false, 1])
})

test('missing films are asked for two clips ahead', async () => {
  // The lists name no films here. The tapped clip keeps the film it was opened with, so only 101
  // and 102 need their articles.
  const { feed } = await openAt(100, (page) => usualPage(page).map((one) => ({ ...one, videos: null })))
  await vi.waitFor(() => expect(feed.completing.size).toBe(0))
  expect(feed.clips.filter(({ playUrl }) => playUrl).map(({ id }) => id)).toEqual(['100', '101', '102'])
  // The server has counted a view for each of them, and none for the next.
  expect(['102', '103'].map((id) => feed.hasAskedFor(id))).toEqual([true, false])
})
