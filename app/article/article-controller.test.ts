/*
 * Tests the article controller against a served API, from loading through likes and favourites to
 * closing. Each test starts as a newly signed-in reader and opens an article through one helper,
 * which waits until the first load has settled. Answers can be held back as promises or swapped
 * between requests, so the tests decide the order in which things arrive.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { serveApi, type SeenRequest } from '../../tests/server.ts'
import { signInAtStudio } from '../../tests/signed-in.ts'
import { clearLocalSession } from '../account/local-session.ts'
import type { ArticleDetailArgs } from '../content/open-article-detail.ts'
import { begin } from '../core/registry.ts'
import { QvToast } from '../core/screen/toast.ts'
import { ArticleEngagementHub } from '../personal/likes/engagement-hub.ts'
import { ArticleDetailController } from './article-controller.ts'

let readers = 0
// Each test gets a number of its own, ending in 00, then 01 and so on, so that no reader inherits
// the marks of an earlier one.
beforeEach(() => signInAtStudio(`137001300${String(readers++).padStart(2, '0')}`))

const story = { miLtitle: '开海', miContent: '<p>千帆出港</p>' }
const refused = { code: 500, msg: '不行' }

/** An article at a server that answers by a part of the path, and with a plain success otherwise. */
async function open(answers: Record<string, unknown>, args: Partial<ArticleDetailArgs> = { id: '7' }) {
  const server = await serveApi(async ({ url }: SeenRequest) => {
    // The first key found in the address wins. Its value is awaited, so a promise holds the
    // response until the test resolves it, and it is looked up at each request, so a later change
    // to the object counts.
    const answer = await Object.entries(answers).find(([part]) => url.includes(part))?.[1]
    // A string goes out as it is, which allows a broken body. An object is spread after the code
    // 200, so its own code wins, as in the refused answer; no match leaves a plain success.
    return typeof answer === 'string' ? answer : { code: 200, ...(answer as object) }
  })
  const article = new ArticleDetailController(args)
  onTestFinished(begin(article))
  // Only the article itself has settled here; likes and counts may still be on their way, so tests
  // that need them wait again.
  await vi.waitFor(() => expect(article.phase).not.toBe('loading'))
  const asked = (part: string) => server.seen.filter(({ url }) => url.includes(part)).length
  return { article, asked, address: server.address }
}

// An id of "null" reads as no id. The last row shows that an article without a usable title or
// text is still ready, while a body that can't be read is an error.
test.each([
  ['empty', { id: 'null' }, {}],
  ['unavailable', { id: '7' }, { 'news/article/7': { mmInfo: [] } }],
  ['unavailable', { id: '7', authorUid: 'u' }, { getArticle: { result: { title: 'null' } } }],
  ['error', { id: '7' }, { 'news/article/7': '<html>' }],
  ['ready', { id: '7' }, { 'news/article/7': { mmInfo: { miLtitle: {}, miContent: null } } }],
])('the phase is %s for %j and %j', async (phase, args, answers) => {
  expect((await open(answers, args)).article.phase).toBe(phase)
})

test('a news article and a creator’s are read alike, and the row’s cover holds', async () => {
  const mmInfo = {
    ...story,
    miViewCnt: 5,
    baseViewCnt: '7',
    miCover43: '/own.jpg',
    voiceUrl: 'ftp://a.test/a.mp3',
  }
  // The views add up across number and string, 5 + "7" = 12. The row's cover goes before the
  // article's own, and the ftp voice address is dropped.
  const news = await open({ 'news/article/7': { mmInfo } }, { id: '7', coverUrl: '/row.jpg' })
  expect(news.article.detail).toMatchObject({
    viewCount: '12',
    coverUrl: `${news.address}/row.jpg`,
    voiceUrl: '',
  })

  const result = {
    title: '种咖啡',
    pubAuthor: '半山',
    viewCnt: -3,
    originalStatus: 1,
    cover169: '',
    cover43: '/c.jpg',
  }
  // The key matches only if the blanks around the uid are trimmed. Views of -3 become 0, and the
  // empty cover169 is passed over for cover43.
  const { article, address } = await open({ 'id=7&uid=u': { result } }, { id: '7', authorUid: ' u ' })
  expect(article.detail).toMatchObject({
    source: '半山',
    viewCount: '0',
    isOriginal: true,
    coverUrl: `${address}/c.jpg`,
  })
})

test('coming back asks again only for an article without text, and the history hears of it once', async () => {
  const answers = { 'news/article/7': { mmInfo: { ...story, miContent: ' ' } } }
  const { article, asked } = await open(answers)
  // The text is blank at first, so returning to the page has a reason to load again; now the
  // server has one.
  answers['news/article/7'] = { mmInfo: story }
  article.setCovered(false)
  // Waits until the second showing has started its follow-up requests, so that the counts below
  // are settled.
  await vi.waitFor(() => expect([asked('getScore'), asked('get_synthesis_data') > 0]).toEqual([2, true]))
  article.setCovered(false)
  // The second return finds text and asks nothing, which leaves two article requests. The history
  // heard of it on the first load, which already had a title.
  expect([article.phase, asked('news/article/7'), asked('add_access_log')]).toEqual(['ready', 2, 1])
})

test('a failed like takes back only itself, and the lists hear what stands', async () => {
  const like = Promise.withResolvers()
  const { article } = await open({
    'news/article/7': { mmInfo: story },
    get_synthesis_data: { praiseCount: 8 },
    approve_article: like.promise,
  })
  await vi.waitFor(() => expect(article.engagement.likeCount).toBe(8))
  // Left unawaited, so the favourite can be saved while the like still waits for its answer.
  const liking = article.toggleLike()
  await article.toggleCollect()
  // The like shows before the server confirms it: 8 + 1 = 9.
  expect(article.engagement).toMatchObject({ liked: true, likeCount: 9, favorited: true })
  like.resolve(refused)
  await liking
  expect(QvToast.current?.text).toBe('点赞失败，请重试')

  const heard = vi.fn()
  onTestFinished(ArticleEngagementHub.listen(heard))
  article.onClose()
  // The refused like falls back to 8 and false, while the favourite stays. Closing publishes these
  // final marks in one message.
  expect(heard.mock.calls).toEqual([[{ id: '7', liked: false, likeCount: 8, favorited: true }]])
})

test('a like counts also where the server tells no counts', async () => {
  // Uses article 8 because other tests give counts for 7, and the fallback applies only where no
  // count is known.
  const answers = {
    'news/article/8': { mmInfo: story },
    get_synthesis_data: refused,
    check_like_status: { mine: 1 },
  }
  const { article } = await open(answers, { id: '8' })
  // With the counts refused, the reader's own like makes 1; taking it back makes 0.
  await vi.waitFor(() => expect(article.engagement).toMatchObject({ liked: true, likeCount: 1 }))
  await article.toggleLike()
  expect(article.engagement).toMatchObject({ liked: false, likeCount: 0 })
})

test('a late answer brings the flag that the reader hasn’t touched', async () => {
  const counts = Promise.withResolvers()
  const { article } = await open({
    'news/article/7': { mmInfo: story },
    get_synthesis_data: counts.promise,
    check_like_status: { mine: 1 },
  })
  // The favourite is set while the counts are still held back, so the late answer must not
  // overwrite it.
  await article.toggleCollect()
  counts.resolve({ praiseCount: 8, dicussCount: 3 })
  await vi.waitFor(() =>
    expect({ ...article.engagement }).toEqual({
      liked: true,
      likeCount: 8,
      favorited: true,
      commentCount: 3,
    }),
  )
})

test('a session that ends takes its marks off the open article', async () => {
  const { article } = await open({
    'news/article/7': { mmInfo: story },
    get_synthesis_data: { praiseCount: 8 },
    _status: { mine: 1 },
  })
  // The one "_status" entry answers the status requests for both the like and the favourite.
  await vi.waitFor(() => expect(article.engagement).toMatchObject({ liked: true, favorited: true }))
  await clearLocalSession('test')
  // Only the reader's marks go; the public count of 8 isn't theirs and stays.
  expect(article.engagement).toMatchObject({ liked: false, favorited: false, likeCount: 8 })
})
