/*
 * Tests HomeChannelLive against a served API: the first screen waits for both carousel and
 * articles, failures are retried singly, and paging survives refreshes and rebuilt pages. Each
 * test changes answers to steer the server and reads seen to know what was asked. A fresh channel
 * id for each test keeps the lists remembered during the run from leaking between them.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { serveApi, type SeenRequest } from '../../../tests/server.ts'
import { ArticleEngagementHub } from '../../personal/likes/engagement-hub.ts'
import { QvHttp } from '../../core/server/http.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { formatChannel } from '../channels/channel-map.ts'
import { HomeChannelReveal } from '../channels/channel-signals.ts'
import { HomeChannelArticleQuery } from '../feed/channel-article-query.ts'
import { HomeChannelLive } from './home-channel-live.ts'

/**
 * The server does answer, but with an error code, so the failure counts as 'data' and not as
 * 'network'.
 */
const down = { code: 500, msg: '维护中' }
/**
 * The id is unknown on purpose: tests pass numbers, texts and 'null' to see which rows survive.
 */
const row = (miId: unknown) => ({ miId, miLtitle: `稿件${miId}`, miCover: '/a.jpg' })
const listOf = (ids: unknown[], currPage: unknown = 1, totalPage: unknown = 1) => ({
  code: 200,
  page: { list: ids.map(row), currPage, totalPage },
})

/** What the server answers for its banners and for each page of articles. */
let answers: Record<'banners' | 1 | 2 | 3, unknown>
let seen: SeenRequest[]
/**
 * Raised before each test. Articles are remembered by channel, so a reused id would open with the
 * previous test's list and skip its requests.
 */
let count = 700

beforeEach(async () => {
  // By default there are three pages, holding the articles 1 and 2, then 3, then 4.
  answers = { banners: listOf([1]), 1: listOf([1, 2], 1, 3), 2: listOf([3], 2, 3), 3: listOf([4], 3, 3) }
  const api = await serveApi(({ url }) => {
    // The cast only satisfies the type. The value is a text such as '2', which finds the same key
    // of answers as the number does.
    const page = new URL(url, 'http://x').searchParams.get('page') as unknown as 1
    return url.includes('app_banner_') ? answers.banners : answers[page]
  })
  seen = api.seen
  await QvHttp.init()
  QvToast.current = undefined
  count++
})

const channel = (changes = {}) =>
  formatChannel(
    { subId: count, subNm: '民生', miSubIdRoute: `r${count}`, miSubIdRouteLabel: '民 生', ...changes },
    0,
  )

/** The channel's page as it shows first. */
function open(changes = {}) {
  // The same order as on a page: onInit starts telling HomeChannelReveal, then ensureLoaded asks.
  // The close is registered before loading, so a failed expectation still cleans up.
  const live = new HomeChannelLive(channel(changes))
  live.onInit()
  onTestFinished(() => live.onClose())
  live.ensureLoaded()
  return live
}

const ids = ({ articles }: HomeChannelLive) => articles.items?.map(({ id }) => id).join(' ')
const revealed = () => HomeChannelReveal.of(String(count))

test('carousel and articles show together; a retry asks only for what failed', async () => {
  // The articles succeed here, yet nothing may show, because the first screen needs both parts.
  answers.banners = down
  const live = open()
  await vi.waitFor(() => expect(live.failure).toBe('data'))
  expect([live.screenShown, revealed()]).toEqual([false, false])

  // The row with the id 'null' is dropped, which leaves two banners of three.
  answers.banners = listOf([1, 'null', 2])
  live.retryFailed()
  // Checked without waiting: the failure has to vanish as soon as the retry begins, so the page
  // can go back to loading.
  expect(live.failure).toBeUndefined()
  await vi.waitFor(() => expect(live.screenShown).toBe(true))
  expect([live.banners.items?.length, ids(live), revealed()]).toEqual([2, '1 2', true])
  // The banners were asked for twice and the articles once. Sorting makes the check independent of
  // the order in which requests arrive.
  expect(seen.map(({ url }) => /get_articles|app_banner_[^?]*/.exec(url)?.[0]).toSorted()).toEqual([
    'app_banner_%E6%B0%91%20%E7%94%9F',
    'app_banner_%E6%B0%91%20%E7%94%9F',
    'get_articles',
  ])
})

test('a refresh that fails takes nothing away', async () => {
  const live = open()
  await vi.waitFor(() => expect(live.screenShown).toBe(true))
  answers = { banners: down, 1: down, 2: down, 3: down }
  await live.refresh()
  // The old items still stand, so failure remains undefined even though both parts failed to
  // refresh.
  expect([live.banners.items?.length, ids(live), live.failure, revealed()]).toEqual([
    1,
    '1 2',
    undefined,
    true,
  ])
  expect(QvToast.current?.text).toBe('加载失败，请重试')
  expect(await live.articles.loadMore()).toBe('failed')
  answers[2] = listOf([3], 2, 3)
  // The failed page isn't skipped: the next call asks for page 2 again and appends 3.
  expect([await live.articles.loadMore(), ids(live)]).toEqual(['success', '1 2 3'])
})

test('a next page of known articles only is passed over', async () => {
  // Page 2 brings only the known 2 and 1, so loadMore goes straight on to page 3 and adds 4. That
  // is the last page, hence 'noMore'.
  answers[2] = listOf([2, 1], 2, 3)
  const live = open()
  await vi.waitFor(() => expect(live.screenShown).toBe(true))
  expect([await live.articles.loadMore(), ids(live)]).toEqual(['noMore', '1 2 4'])
})

test('a page built anew goes on where the last one was, with the likes given meanwhile', async () => {
  // Of these five rows '012' and 'null' are no valid ids, and 7 and '7' are the same article, so 7
  // and 9 remain. The page numbers come as texts and must still count as numbers.
  answers[1] = listOf(['012', 'null', 7, '7', 9], '1', '3')
  const first = open()
  await vi.waitFor(() => expect(ids(first)).toBe('7 9'))
  answers[2] = listOf([9, 10], 2, 3)
  expect([await first.articles.loadMore(), ids(first)]).toEqual(['success', '7 9 10'])
  // Published between the two pages; the second must show the like though it asks for nothing new.
  ArticleEngagementHub.publish({ id: '9', liked: true, likeCount: 5, favorited: false })
  first.onClose()

  const asked = seen.length
  const second = open()
  // The second page shows at once with the whole list, and the number of requests hasn't grown.
  expect([second.screenShown, ids(second), seen.length]).toEqual([true, '7 9 10', asked])
  expect(second.articles.items?.[1]).toMatchObject({ liked: true, likeCount: 5 })
  // Paging resumes at page 3, not at page 2, and reaches the end with article 4.
  expect([await second.articles.loadMore(), ids(second)]).toEqual(['noMore', '7 9 10 4'])
})

test('a first load that another page’s refresh overtakes still ends', async () => {
  const late = Promise.withResolvers()
  answers[1] = late.promise
  const live = open()
  // Two requests are out, the banners and the first page, so the held answer is surely the one
  // that will be overtaken.
  await vi.waitFor(() => expect(seen.length).toBe(2))
  answers[1] = listOf([5])
  await HomeChannelArticleQuery.fetch(1, String(count), { miSubIdRoute: `r${count}`, refresh: true })
  // The older answer arrives last and must not win: the page ends with 5 from the refresh, not
  // with 1.
  late.resolve(listOf([1]))
  await vi.waitFor(() => expect(ids(live)).toBe('5'))
})

test('a next page that belongs to the list before a refresh is dropped', async () => {
  const live = open()
  await vi.waitFor(() => expect(live.screenShown).toBe(true))
  const late = Promise.withResolvers()
  // Page 2 is held back until the refresh has replaced the list it was meant to extend.
  answers[2] = late.promise
  const more = live.articles.loadMore()
  answers[1] = listOf([8, 1], 1, 3)
  await live.refresh()
  late.resolve(listOf([3], 2, 3))
  // The late article 3 isn't appended to the new list, yet the waiting loadMore still ends with
  // 'success'.
  expect([await more, ids(live)]).toEqual(['success', '8 1'])
})

test('without a carousel a channel shows its articles only; without articles it can’t show', async () => {
  // A label of 'null' means there is no carousel: the banners are an empty list at once and the
  // only request is for the articles.
  const plain = open({ miSubIdRouteLabel: 'null' })
  await vi.waitFor(() => expect(plain.screenShown).toBe(true))
  expect([plain.banners.items, seen.length]).toEqual([[], 1])
  // A second channel in the same test needs an id of its own, or it would find the first one's
  // articles.
  count++
  const unknown = open({ miSubIdRoute: null })
  await vi.waitFor(() => expect(unknown.failure).toBe('data'))
})
