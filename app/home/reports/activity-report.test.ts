/*
 * Tests ActivityReport against a made-up server with one detail answer and endless pages of twenty
 * articles. A test changes `detail` or `articlesWork` between loads, and the next request sees the
 * change.
 */
import { beforeEach, expect, test } from 'vitest'
import { serveApi, type SeenRequest } from '../../../tests/server.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { QvHttp } from '../../core/server/http.ts'
import { ActivityReport } from './activity-report.ts'

let detail: object
let articlesWork: boolean
let seen: SeenRequest[]

beforeEach(async () => {
  articlesWork = true
  ;({ seen } = await serveApi(({ url }) => {
    if (url.includes('getSubjectDetail')) return { code: 200, data: detail }
    // The base address is there because `new URL` throws on a relative address without one.
    const page = Number(new URL(url, 'http://x').searchParams.get('page'))
    // Ids don't repeat across pages: page 1 gives 100 to 119, page 2 gives 200 to 219.
    const list = Array.from({ length: 20 }, (_, i) => ({ miId: page * 100 + i }))
    return articlesWork ? { code: 200, page: { list } } : { code: 500 }
  }))
  await QvHttp.init()
})

// The short name wins, the text 'null' counts as no name, and a missing id falls back to the '7'
// asked for. A route replaces the id in the article request.
test.for([
  [{ subId: 8, subNm: '全名', subSname: '短名', miSubIdRoute: 'r8' }, '短名', 'miSubIdRoute=r8'],
  [{ subId: 8, subNm: '全名', subSname: 'null' }, '全名', 'subId=8'],
  [{}, '', 'subId=7'],
] as const)('%j is titled "%s" and paged by %s', async ([data, title, whose]) => {
  detail = data
  const report = new ActivityReport('7')
  await report.articles.refresh()
  await report.articles.loadMore()
  expect([report.collection?.title, report.articles.items?.length]).toEqual([title, 40])
  expect(seen.at(-1)!.url).toContain(`limit=20&page=2&noContent=1&${whose}`)
})

test('a pull whose articles fail changes nothing, and says so', async () => {
  detail = { subNm: '旧' }
  const report = new ActivityReport('7')
  await report.articles.refresh()
  detail = { subNm: '新' }
  articlesWork = false
  expect(await report.articles.refresh()).toBe('failed')
  // The new detail did arrive, but the old title stays because the articles failed.
  expect([report.collection?.title, report.articles.items?.length]).toEqual(['旧', 20])
  expect(QvToast.current?.text).toBe('加载失败，请重试')
})
