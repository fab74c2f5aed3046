/*
 * Runs the topic lists, the topic detail and its queries against a local API whose answers each
 * test can swap. `beforeEach` sets working answers, a new range of ids and an empty request log; a
 * test then changes single answers, opens controllers through `open` and checks both their state
 * and the number of requests made.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { serveApi, type SeenRequest } from '../../../tests/server.ts'
import type { Controller } from '../../core/registry.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { QvHttp } from '../../core/server/http.ts'
import { ArticleEngagementHub } from '../../personal/likes/engagement-hub.ts'
import { ChannelArticles } from '../feed/channel-articles.ts'
import { HomeTopicDetailQuery, SectionArticleQuery } from './topic-detail-query.ts'
import { HomeTopicDetail } from './topic-detail.ts'
import { HomeTopicList } from './topic-list.ts'

const down = { code: 500, msg: '维护中' }
/**
 * Stands for a server that hangs: the promise is never settled.
 */
const never = () => new Promise(() => {})
/**
 * Consecutive numbers: `range(3, 9)` gives 9, 10, 11.
 */
const range = (length: number, first = 1) => Array.from({ length }, (_, i) => first + i)
const pageOf = (list: unknown[], counts = {}) => ({ code: 200, page: { list, ...counts } })
/**
 * `otherLink` is JSON text here, not an object, so reading a row includes parsing it.
 */
const topicRow = (subId: unknown) => ({ miLtitle: '专题', otherLink: JSON.stringify({ subId }) })

type Answer = (query: URLSearchParams) => unknown
let answers: Record<'app_topic_list' | 'getSubjectDetail' | 'get_subjects2' | 'get_articles', Answer>
let seen: SeenRequest[]
/** What is kept lasts as long as the run, so each test has ids of its own. */
let id = 0

/**
 * Matches any part of the URL, so a query such as `pageNo=2` can be counted as well as a path.
 */
const asked = (path: string) => seen.filter(({ url }) => url.includes(path)).length
/**
 * Gives back a function, so `id` is read when the request comes in. With `id` at 100, two sections
 * get the ids 110 and 111.
 */
const sectionsOf = (count: number) => () => ({
  code: 200,
  list: range(count, id + 10).map((subId) => ({ subId, subNm: `栏目${subId}` })),
})

beforeEach(async () => {
  // Steps of 100 leave room for the ids derived from it: the subject at `id + 1` and the sections
  // from `id + 10` on.
  id += 100
  answers = {
    app_topic_list: () => pageOf(range(10).map(topicRow)),
    getSubjectDetail: () => ({
      code: 200,
      data: { subId: id + 1, subSname: '短名', subjectUrl: 'https://a.test/1' },
    }),
    get_subjects2: sectionsOf(2),
    get_articles: () => pageOf(range(5).map((miId) => ({ miId }))),
  }
  ;({ seen } = await serveApi(({ url }) => {
    const { pathname, searchParams } = new URL(url, 'http://x')
    // The last part of the path chooses the answer, so a test replaces one endpoint by assigning
    // to its key.
    return answers[pathname.split('/').at(-1) as 'get_articles'](searchParams)
  }))
  await QvHttp.init()
  // The toast is shared by the whole module and would otherwise carry over from the test before.
  QvToast.current = undefined
})

/**
 * Starts a controller by hand and closes it when the test ends, whether it passed or not.
 */
function open<Opened extends Controller>(controller: Opened) {
  controller.onInit?.()
  onTestFinished(() => controller.onClose?.())
  return controller
}

const openTopic = () =>
  open(new HomeTopicDetail({ subId: `${id}`, title: '给的', cover: 'given.jpg', desc: '' }))
/**
 * Articles come first: a section that failed but still has some shows their count, and `retry`
 * means that it failed with none.
 */
const states = ({ sections }: HomeTopicDetail) =>
  sections?.map(({ articles, failed }) => articles?.length ?? (failed ? 'retry' : 'waiting'))

// Rows are counted before they are read: three unusable rows on page 1 of 5 leave no entry, yet
// more may follow. An empty page ends the list even when the counts promise four more.
test.for([
  ['a full page without counts', range(10).map(topicRow), {}, 10, true],
  ['a short one', range(9).map(topicRow), { currPage: '0', totalPage: 5 }, 9, false],
  ['the last counted one', range(10).map(topicRow), { currPage: '2', totalPage: '2' }, 10, false],
  ['an empty one', [], { currPage: 1, totalPage: 5 }, 0, false],
  ['unusable rows', [topicRow('01'), { otherLink: '{' }, 7], { currPage: 1, totalPage: 5 }, 0, true],
] as const)('whether topics follow %s', async ([, rows, counts, length, hasMore]) => {
  answers.app_topic_list = () => pageOf([...rows], counts)
  const list = open(new HomeTopicList(`${id}`))
  await list.refresh()
  expect([list.items?.length, list.hasMore]).toEqual([length, hasMore])
})

test('a list built anew goes on where it was, and a refresh forgets its further pages', async () => {
  // Page 1 holds topics 1 to 10 and page 2 holds 9 to 18. The two that overlap are dropped, which
  // leaves 18.
  answers.app_topic_list = (query) => pageOf(range(10, query.get('pageNo') === '1' ? 1 : 9).map(topicRow))
  const first = open(new HomeTopicList(`${id}`))
  await first.refresh()
  await first.loadMore()
  ArticleEngagementHub.publish({ id: '18', liked: true, likeCount: 3, favorited: false })

  const again = open(new HomeTopicList(`${id}`))
  await again.ensureLoaded()
  // The second list shows both pages, and the like given to topic 18, while the request count
  // stays at the two that the first list made.
  expect([again.items?.length, again.items?.at(-1)?.liked, asked('app_topic_list')]).toEqual([18, true, 2])
  await again.refresh()
  await again.loadMore()
  // Once for the first list and once more after the refresh, which put the second one back to page
  // 1.
  expect(asked('pageNo=2')).toBe(2)
})

test.for([
  [false, '加载失败，请重试'],
  [true, undefined],
] as const)('a failed pull keeps the topics (quiet: %s)', async ([quiet, toast]) => {
  const list = open(new HomeTopicList(`${id}`, { quiet }))
  await list.refresh()
  answers.app_topic_list = () => down
  expect([await list.refresh(), list.items?.length, QvToast.current?.text]).toEqual(['failed', 10, toast])
})

test("a topic keeps what its opener knew and the server doesn't, and opens again without asking", async () => {
  const topic = openTopic()
  await vi.waitFor(() => expect(states(topic)).toEqual([5, 5]))
  expect(topic).toMatchObject({ title: '短名', cover: 'given.jpg', shareUrl: 'https://a.test/1' })
  // Sections are asked for by the subject id in the detail's answer, not by the id with which the
  // topic was opened.
  expect(asked(`paSubId=${id + 1}`)).toBe(1)

  const again = openTopic()
  await vi.waitFor(() => expect(states(again)).toEqual([5, 5]))
  // One detail, one list of sections and a page of articles for each of two sections; the second
  // opening adds none.
  expect(seen.length).toBe(4)
  // The section's page has these five at once; a column of the same id has pages of ten.
  expect(new ChannelArticles(`${id + 10}`, '', { query: SectionArticleQuery }).items?.length).toBe(5)
  expect(new ChannelArticles(`${id + 10}`).items).toBeUndefined()
})

test('a topic without a subject of its own has no sections to ask for', async () => {
  // `0` is no usable id, so the sections become an empty list instead of staying undefined, and
  // the relative address yields no link to share.
  answers.getSubjectDetail = () => ({ code: 200, data: { subId: '0', subjectUrl: 'assets/a.html' } })
  const topic = openTopic()
  await vi.waitFor(() => expect(states(topic)).toEqual([]))
  expect([topic.title, topic.shareUrl, asked('get_subjects2')]).toEqual(['给的', undefined, 0])
})

test('sections load three at a time, and each fails and is tried again by itself', async () => {
  const working = answers.get_articles
  const waiting: ((answer: unknown) => void)[] = []
  answers.get_subjects2 = sectionsOf(5)
  // Each request parks its resolver under the section's place, 0 to 4, so the test decides which
  // one is answered and when.
  answers.get_articles = (query) =>
    new Promise((answer) => (waiting[Number(query.get('subId')) - id - 10] = answer))
  const topic = openTopic()
  await vi.waitFor(() => expect(asked('get_articles')).toBe(3))
  // Failing the second section frees its turn, and the fourth request goes out while two others
  // still hang.
  waiting[1]!(down)
  await vi.waitFor(() => expect(states(topic)).toEqual(['waiting', 'retry', 'waiting', 'waiting', 'waiting']))
  await vi.waitFor(() => expect(asked('get_articles')).toBe(4))

  answers.get_articles = working
  // A section's own retry doesn't pass through the queue, so it finishes while the others still
  // wait.
  await topic.sections![1]!.load(true)
  expect(states(topic)).toEqual(['waiting', 5, 'waiting', 'waiting', 'waiting'])
})

test.for([
  ['get_subjects2', undefined],
  ['get_articles', ['retry', 'retry']],
] as const)('a pull that fails while %s hangs leaves no skeleton', async ([path, sections]) => {
  answers[path] = never
  const topic = openTopic()
  await vi.waitFor(() => expect(asked(path)).toBeGreaterThan(0))
  // The new load fails at its first step. Sections that were waiting for the old one must turn to
  // `retry`, or nothing would ever end their wait.
  answers.getSubjectDetail = () => down
  expect([await topic.refresh(), topic.failed, states(topic)]).toEqual(['failed', true, sections])
})

test('a failed pull leaves a topic as it is, without a toast', async () => {
  const topic = openTopic()
  await vi.waitFor(() => expect(states(topic)).toEqual([5, 5]))
  answers.get_articles = () => down
  // The pull counts as failed because its sections did, though both still show their five
  // articles.
  expect([await topic.refresh(), states(topic), QvToast.current]).toEqual(['failed', [5, 5], undefined])
})

test('a slow refresh does not replace what a later one has brought', async () => {
  const slow = Promise.withResolvers<unknown>()
  answers.getSubjectDetail = () => slow.promise
  const overtaken = HomeTopicDetailQuery.fetchDetail(`${id}`, true)
  // The slow request must have reached the server before the answer is swapped, or it would get
  // the new one.
  await expect.poll(() => asked('getSubjectDetail')).toBe(1)
  answers.getSubjectDetail = () => ({ code: 200, data: { subNm: '新' } })
  await HomeTopicDetailQuery.fetchDetail(`${id}`, true)
  slow.resolve({ code: 200, data: { subNm: '旧' } })
  // The second refresh raised the epoch from 1 to 2, so the first answer is refused on arrival and
  // the kept one stays.
  await expect(overtaken).rejects.toThrow('已过期')
  expect((await HomeTopicDetailQuery.fetchDetail(`${id}`, false)).name).toBe('新')
})
