/*
 * Tests the hot page against a served API: how blocks fail or hang without harming the others, how
 * a refresh treats what already shows, and where the flash cards come from. Each test fills a
 * shared table of answers and creates a page for a channel of its own. The server looks into that
 * table at every request, so a test can change the answers between two loads.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { serveApi, type SeenRequest } from '../../../tests/server.ts'
import { QvHttp } from '../../core/server/http.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { formatChannel } from '../channels/channel-map.ts'
import { HotPage } from './hot-page.ts'

/**
 * The id may be a number, a text or junk such as 'null', as the tests need it.
 */
const article = (miId: unknown) => ({ miId, miLtitle: `稿件${miId}` })
const listOf = (list: unknown[], currPage = 1, totalPage = 1) => ({
  code: 200,
  page: { list, currPage, totalPage },
})

/** Each hot page is another channel's, since what a channel has shown stays known. */
let channels = 100
const hotPage = () => new HotPage(formatChannel({ subId: ++channels, subSname: '热点', subSn: 'index' }, 0))

/** What the server answers to paths that hold the key; an empty list to all others. */
let answers: Record<string, unknown>
let seen: SeenRequest[]

beforeEach(async () => {
  answers = {}
  // The first key found in the address wins, in the order the answers were written. A promise as
  // an answer that never settles makes a request hang.
  const api = await serveApi(
    ({ url }) => Object.entries(answers).find(([key]) => url.includes(key))?.[1] ?? listOf([]),
  )
  seen = api.seen
  await QvHttp.init()
})

const ids = ({ articles }: HotPage) => articles.items?.map(({ id }) => id).join(' ')

test('blocks that refuse or never answer keep nothing else from showing or loading on', async () => {
  // Of the four flashes only '9' has both an id and a title. On the first page of articles the
  // second 1 and the 'null' fall away, which leaves '1 2'.
  answers = {
    app_index_toutiao: { code: 500, msg: '维护中' },
    app_banner_index: new Promise(() => {}),
    app_index_kuaixun: listOf([article('9'), { miId: 10, miLtitle: ' ' }, 'x', { miLtitle: '没有编号' }]),
    'get_articles?wbId=1&limit=10&page=1': listOf(
      [article(1), article('2'), article(1), article('null')],
      1,
      2,
    ),
    'get_articles?wbId=1&limit=10&page=2': listOf([article(2), article(3)], 2, 2),
  }
  const hot = hotPage()
  hot.start()
  // A refused block ends as an empty list, not as undefined, which would count as still waiting.
  await vi.waitFor(() => expect([hot.headlines.items, ids(hot)]).toEqual([[], '1 2']))
  expect(hot.loading).toBe(false)
  // Browsers send six requests at a time: the articles must not queue behind blocks that hang.
  expect(seen.slice(0, 6).some(({ url }) => url.includes('get_articles'))).toBe(true)
  // The banners still hang, and a block without an answer isn't empty: the head keeps room for
  // them.
  expect(hot.head).toEqual({ hasHeadlines: false, headlineCount: 0, hasBanners: true })
  await vi.waitFor(() => expect(hot.flashes.items?.map(({ id }) => id)).toEqual(['9']))
  // The elements are evaluated in order, so the ids are read after loadMore is done. Page 2
  // repeats 2 and adds 3, and being 2 of 2 it is the last.
  expect([await hot.articles.loadMore(), ids(hot)]).toEqual(['noMore', '1 2 3'])
})

test('a failed first page can be tried again; a failed refresh keeps what shows', async () => {
  answers = { get_articles: { code: 500 }, app_index_toutiao: listOf([article(5)]) }
  const hot = hotPage()
  await hot.refresh()
  // A first failure shows on the page itself, without a toast. The page isn't empty either, only
  // failed.
  expect([hot.failed, hot.empty, QvToast.current]).toEqual([true, false, undefined])

  answers.get_articles = listOf([article(1)])
  // Not awaited yet, so that the state in between can be seen: the old failure is gone as soon as
  // the new try begins.
  const again = hot.refresh()
  expect([hot.failed, hot.waiting]).toEqual([false, true])
  await again
  expect([ids(hot), hot.waiting]).toEqual(['1', false])

  answers = { get_articles: { code: 500 }, app_index_toutiao: { code: 500 } }
  await hot.refresh()
  // Not failed, although the request was: articles are still there. Here the toast has to tell of
  // it.
  expect([ids(hot), hot.failed, hot.headlines.items?.length]).toEqual(['1', false, 1])
  expect(QvToast.current?.text).toBe('加载失败，请重试')
})

test('flash cards come from the first block that has some; only another block’s open as articles', async () => {
  const card = { fkId: 7, miLtitle: '雨林', miCover43: 'null', imageUrl: '', image: '/a.jpg' }
  const hot = hotPage()
  // Loads again each time, so that every call sees the answers as they are by then.
  const shown = async () => {
    await hot.flashCards.load(true)
    const { items = [] } = hot.flashCards
    return [items.length, items[0]?.id, hot.flashCardsAreArticles]
  }
  // With nothing from either block the mock cards step in, and they don't count as articles.
  expect(await shown()).toEqual([5, 'mock_flash_card_1', false])
  // The first card has no usable picture and is dropped. The second passes over 'null' and the
  // empty address and takes '/a.jpg', completed to a full address.
  answers.APP_LIST_FLASH_CARD_index = listOf([{ ...card, image: 'null' }, card])
  expect(await shown()).toEqual([1, '7', true])
  expect(hot.flashCards.items?.[0]?.image).toMatch(/^http:.*\/a\.jpg$/)
  // The page's own block wins although the other still answers, and the flag goes back to false.
  // The id comes from miId 8, not from fkId.
  answers.app_index_shanka = listOf([{ fkId: '010', miId: 8, miCover: 'assets/b.jpg' }])
  expect(await shown()).toEqual([1, '8', false])
})
