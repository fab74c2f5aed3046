/*
 * Checks how the catalog reads the server's answers, which queries it sends, and what the shared
 * recommendations keep when a load fails. The parsers are called directly; the repository and the
 * recommendations run against a test server.
 */
import { beforeEach, expect, test } from 'vitest'
import { serveApi } from '../../tests/server.ts'
import { QvHttp } from '../core/server/http.ts'
import { QvStorage } from '../core/storage.ts'
import { ServiceRecommendApps } from './recommended-apps.ts'
import { parseServiceApps, parseServiceCategories, ServiceCatalogRepository } from './service-catalog.ts'

beforeEach(async () => {
  await QvStorage.init()
  await QvHttp.init()
})

test('the categories are the readable children of the first menu that has a list of them', () => {
  const children = [
    { id: 12, sname: ' 便民 ' },
    { id: 13, sname: 'null' },
    { id: 1.5, sname: '政务' },
    'x',
    null,
  ]
  // The first two entries have no list of children, and the last comes after the one that counts.
  // Of the children, only 12 has both a readable id and a readable name.
  const menu = [null, { children: 'none' }, { children }, { children: [{ id: 1, sname: '别的' }] }]
  expect(parseServiceCategories({ menu })).toEqual([{ id: '12', sname: '便民' }])
  expect(parseServiceCategories({ menu: {} })).toEqual([])
})

test('an app needs an id and nothing else; an icon needs an address', async () => {
  const { address } = await serveApi(() => ({}))
  // The first five ids read as empty text, so their records are dropped. The other four take their
  // index as id, and 0 is kept because it becomes the text "0".
  const records = [
    ...[undefined, ' ', 'null', 2.5, true].map((id) => ({ id })),
    ...['/media/a.png', 'HTTPS://x/y.png', 'Assets/x.png', 'media/a.png'].map((val10, id) => ({ id, val10 })),
  ]
  const images = parseServiceApps({ result: { records } }).apps.map(({ image }) => image)
  expect(images).toEqual([`${address}/media/a.png`, 'HTTPS://x/y.png', '', ''])
  expect(parseServiceApps({ result: {} })).toEqual({ apps: [] })
})

test('a category is asked for by its id, the recommendations by their flag', async () => {
  const { seen } = await serveApi(() => ({ code: 200, result: {} }))
  await ServiceCatalogRepository.fetchApps(undefined, ' 7 ')
  // A blank id counts as none, so this asks for the recommendations.
  await ServiceCatalogRepository.fetchApps(undefined, ' ')
  const common = 'pageNo=1&pageSize=12&verType=third_platform&val1=app_app,app_h5,weixin_mini_program'
  expect(seen.map(({ url }) => decodeURIComponent(url))).toEqual(
    ['typeId=7', 'isRecommend=1'].map((last) => `/vrk-web/app-config/getThirdApps?wbId=1&${common}&${last}`),
  )
})

test('the recommendations outlast an overtaken load and a malformed answer', async () => {
  let result: unknown = { records: [1, 2, 3, 4, 5].map((id) => ({ id })) }
  await serveApi(() => ({ code: 200, result }))
  // Both loads start before either is awaited, so the second overtakes the first. The expectation
  // is attached at once, so that the rejection has a handler when it comes.
  const overtaken = expect(ServiceRecommendApps.load()).rejects.toThrow('服务推荐响应已过期')
  await Promise.all([overtaken, ServiceRecommendApps.load()])
  // A list is no object with fields, so parsing throws before anything is remembered, and the five
  // apps loaded earlier stay.
  result = []
  await expect(ServiceRecommendApps.load()).rejects.toThrow('服务列表缺少 result')
  expect(ServiceRecommendApps.top().map(({ id }) => id)).toEqual(['1', '2', '3', '4'])
})
