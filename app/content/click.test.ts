/*
 * Taps items of the three kinds and looks at the route and arguments that end up on top of the
 * navigator. The real openers run in between, so their checks for missing ids and their guards
 * against double taps take part. A fake clock decides when a repeated tap counts again.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { QvNavigator } from '../core/navigator/navigator.ts'
import { QvToast } from '../core/screen/toast.ts'
import { QvClickArticle, QvClickBlock, QvClickCategory } from './click.ts'
import { LiveProgramPageArgs } from './open-live-program.ts'

const names = [
  '/',
  '/webview',
  '/article-detail',
  '/home-topic-detail',
  '/home-livelihood-column',
  '/live-program',
]

beforeEach(() => {
  // Time moves only where a test advances it, which makes the 800 ms window of the guards exact.
  vi.useFakeTimers({ now: 0 })
  vi.advanceTimersByTime(10_000)
  QvNavigator.start(names.map((name) => ({ name, page: () => null })))
})

/** The page that the tap opened, with what it was told. */
const opened = () => [QvNavigator.currentRoute, QvNavigator.top?.arguments]

// The number 0 and the text ' NULL ' both count as no id, so `miId` wins. A web link loses its
// outer blanks but keeps its case; another scheme leaves the article's own page.
test.each([
  ['the first id that counts', { id: 0, fkId: ' NULL ', miId: 7 }, '/article-detail', { id: '7' }],
  ['a web link', { id: 1, externalLink: ' HTTPS://a.test/B ' }, '/webview', { url: 'HTTPS://a.test/B' }],
  ['no web link', { id: 2, externalLink: 'weixin://x' }, '/article-detail', { id: '2' }],
])('an article opens by %s', (_, item, route, args) => {
  QvClickArticle.open(item)
  expect(opened()).toEqual([route, expect.objectContaining(args)])
})

test('an article without an id says so', () => {
  QvClickArticle.open({ id: 'null' })
  expect([QvNavigator.currentRoute, QvToast.current?.text]).toEqual(['/', '稿件暂时无法打开'])
})

// In the category row the item's id 5 beats the 9 in `otherLink`, which still supplies the name
// and the route. `otherLink` may be JSON text or an object, as the live row shows.
test.each([
  [
    'category',
    { linkType: ' Category ', fkId: 'null', id: 5, otherLink: '{"subNm":"渔港","miSubIdRoute":"r","id":9}' },
    '/home-livelihood-column',
    { id: '5', name: '渔港', miSubIdRoute: 'r' },
  ],
  [
    'topic',
    { linkType: 'topic', subId: 6, title: '台风' },
    '/home-topic-detail',
    { subId: '6', title: '台风' },
  ],
  [
    'live',
    { linkType: 'live', otherLink: { liveSubjectId: 8 } },
    '/live-program',
    LiveProgramPageArgs.live('8'),
  ],
  ['unknown', { linkType: 'dance', id: 1 }, '/', undefined],
])('a block of the kind %s opens its target', (_, item, route, args) => {
  QvClickBlock.open(item)
  expect(opened()).toEqual([route, args && expect.objectContaining(args)])
})

test.each([
  [{ type: 'article', value: 3 }, '/article-detail'],
  ['{"type":"web","value":"https://a.test"}', '/webview'],
  ['{"type":"topic","value":""}', '/'],
  ['null', '/home-livelihood-column'],
  ['[1]', '/home-livelihood-column'],
])('a category with the link %j opens %s', (externalLink, route) => {
  // The link's text serves as a distinct id: two rows open a column, and the guard, which outlives
  // a test, could take equal ids for a double tap.
  QvClickCategory.open({ id: `${JSON.stringify(externalLink)}`, externalLink })
  expect(QvNavigator.currentRoute).toBe(route)
})

test('a double tap opens one channel page, the next one another', () => {
  const pages = () => QvNavigator.pages.length - 1
  // The second 1 is dropped, but the last one opens because 2 came in between: three pages above
  // the home page.
  for (const id of [1, 1, 2, 1]) QvClickCategory.open({ id })
  expect(pages()).toBe(3)
  vi.advanceTimersByTime(800)
  QvClickCategory.open({ id: 1 })
  expect(pages()).toBe(4)
})
