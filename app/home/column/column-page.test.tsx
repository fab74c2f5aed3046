/*
 * Runs the child column page in a browser with real navigation: nesting of sub-columns, the
 * special case of the hot channel, and columns whose arguments are partly unusable. Each test
 * shows a small app of three routes and reads the result from the page stack, the DOM or the
 * requests made.
 */
import { beforeAll, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { showApp } from '../../../tests/show.tsx'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { QvHttp } from '../../core/server/http.ts'
import { QvStorage } from '../../core/storage.ts'
import { formatChannel } from '../channels/channel-map.ts'
import { openHomeChildColumn } from './child-columns.tsx'
import { HomeLivelihoodColumnPage } from './column-page.tsx'

beforeAll(async () => {
  await QvStorage.init()
  await QvHttp.init()
})

const route = '/home-livelihood-column'
/**
 * The root and the web view are blank, so text and buttons found in a test come from the column
 * pages.
 */
const showColumns = () =>
  showApp([
    { name: '/', page: () => null },
    { name: route, page: HomeLivelihoodColumnPage },
    { name: '/webview', page: () => null },
  ])
/**
 * The exact match keeps a short name from also finding buttons that merely contain it.
 */
const button = (name: string) => page.getByRole('button', { name, exact: true })

test('sub-columns nest, each with its own articles', async () => {
  const app = await showColumns()
  openHomeChildColumn(formatChannel({ subNm: '民生' }, 0), { id: '10301', name: '出行', logo: '' })
  await button('地铁').click()
  await button('新线').click()
  // A function, because the top page changes with each push and an element kept from before would
  // go stale.
  const top = () => app.querySelector('[data-route][data-top=true]')!
  await vi.waitFor(() => expect(top().textContent).toMatch(/^新线地铁二号线/))
  // Four pages are the root and one each for 出行, 地铁 and 新线.
  expect([QvNavigator.pages.length, top().querySelector('nav')]).toEqual([4, null])
})

test('a column of the hot channel opens only its link', async () => {
  await showColumns()
  const hot = formatChannel({ subNm: '热点' }, 0)
  const column = { id: '10302', name: '天气', logo: '' }
  openHomeChildColumn(hot, column)
  // The first call pushes nothing; only this one, with a link, adds a page to the stack.
  openHomeChildColumn(hot, { ...column, externalLink: '{"type":"web","value":"https://tidewell.test"}' })
  expect(QvNavigator.pages.map(({ name }) => name)).toEqual(['/', '/webview'])
})

test.each([
  [{ id: '007', miSubIdRoute: 'null' }, '栏目参数缺失，无法加载', []],
  [{ id: '0', miSubIdRoute: '103-10303' }, '空心菜', ['get_articles']],
])('the column %j asks only for what it can name', async (column, shown, asked) => {
  const app = await showColumns()
  // With using, the spy is restored when the test's scope ends, so the next case counts from zero.
  using get = vi.spyOn(QvHttp, 'get')
  void QvNavigator.push(route, column)
  await vi.waitFor(() => expect(app.textContent).toContain(shown))
  // Only the last part of each path is compared. In the second case the id '0' is unusable, so no
  // sub-columns are asked for, yet the route alone still brings the articles.
  expect(get.mock.calls.map(([path]) => path.split('/').at(-1))).toEqual(asked)
})
