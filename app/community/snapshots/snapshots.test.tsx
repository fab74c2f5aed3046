/*
 * Drives the snapshot pages in a real browser, from the feed and comments to the composer, drafts
 * and a person's own posts. Most server traffic is played by spies on QvHttp, whose record of
 * requests shows what was sent and how often. A test sets up its answers, opens a page through the
 * navigator, acts on visible labels and then checks the screen, the page's result or the draft
 * store. Storage and drafts are shared between tests, so they are prepared before each one, and
 * the spies are removed after it.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { pictureFile, userPicks, videoFile } from '../../../tests/album.ts'
import { showApp } from '../../../tests/show.tsx'
import { clearLocalSession, rememberLoginUid } from '../../account/local-session.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { AuthSession } from '../../core/server/auth-session.ts'
import { ApiFailure, HttpError } from '../../core/server/failures.ts'
import { QvHttp } from '../../core/server/http.ts'
import { QvToken } from '../../core/server/token.ts'
import { QvStorage } from '../../core/storage.ts'
import { Files } from '../../phone/files.ts'
import { Preferences } from '../../phone/preferences.ts'
import { QvTabsPageScope, TabsPage } from '../../ui/tabs/tabs-page-scope.ts'
import type { TabsPager } from '../../ui/tabs/tabs-pager.ts'
import { SnapshotDraftStore } from '../posts/store/draft-store.ts'
import type { SnapshotMineItem } from '../posts/store/own-snapshots.ts'
import { SnapshotAuthorPage } from './author-page.tsx'
import { SnapshotCategoryPage } from './channel-page.tsx'
import { SnapshotCommentsPage } from './comments/comments-page.tsx'
import { SnapshotPublishPage } from './composer/publish-page.tsx'
import { SnapshotDetailPage } from './detail-page.tsx'
import { SnapshotDraftsPage } from './mine/drafts-page.tsx'
import { SnapshotMinePage } from './mine/my-snapshots-page.tsx'
import { SnapshotMinePreviewPage } from './mine/preview-page.tsx'
import { SnapshotTopicFeedPage } from './topics/topic-feed-page.tsx'

/**
 * Several layers can hold a button of the same name; the last in the document is taken.
 */
const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).last()
const sees = (words: string) => expect.element(page.getByText(words, { exact: true }).last()).toBeVisible()
const write = (words: string) => page.getByRole('textbox').last().fill(words)
/**
 * Leaves out the page at the bottom and shortens the snapshot routes. Other names stay whole, so a
 * sign-in over the composer reads as 'publish', '/login'.
 */
const routeNames = () => QvNavigator.pages.slice(1).map(({ name }) => name?.replace('/tavrin-snapshot-', ''))

/**
 * The channel is shown inside a tab, so it gets a scope for tab 0 under a pager that has just the
 * field active.
 */
const activePage = new TabsPage({ active: 0 } as TabsPager, 0)
const pages = {
  channel: () => (
    <QvTabsPageScope value={activePage}>
      <SnapshotCategoryPage />
    </QvTabsPageScope>
  ),
  detail: SnapshotDetailPage,
  comments: SnapshotCommentsPage,
  author: SnapshotAuthorPage,
  topic: SnapshotTopicFeedPage,
  publish: SnapshotPublishPage,
  mine: SnapshotMinePage,
  'mine-preview': SnapshotMinePreviewPage,
  drafts: SnapshotDraftsPage,
}

/**
 * The result is wrapped in an object because an async function would otherwise wait for the pushed
 * promise, which settles when the page closes, and the test could never act on the open page.
 */
async function open(name: keyof typeof pages, args?: unknown) {
  const routes = Object.entries(pages).map(([end, view]) => ({ name: `/tavrin-snapshot-${end}`, page: view }))
  await showApp([...['/', '/login'].map((bare) => ({ name: bare, page: () => null })), ...routes])
  return { result: QvNavigator.push(`/tavrin-snapshot-${name}`, args) }
}

/** Answers by the last word of a path, and keeps what each was asked with. An upload is asked with its file. */
function serve(answers: Record<string, (data: any) => unknown> = {}) {
  const asked: Record<string, any[]> = {}
  // The request is noted before its answer is worked out, so a refused one counts too. A path
  // without an answer of its own gets a bare code 200, and an answer can override that code, as
  // its fields are spread last.
  const answer = async (path: string, data: unknown) => {
    const name = path.split('/').at(-1)!
    ;(asked[name] ??= []).push(data)
    return { code: 200, ...((await answers[name]?.(data)) as object) }
  }
  // Both methods go into the same record, so a test needn't know which of them a page uses.
  for (const method of ['get', 'post'] as const)
    vi.spyOn(QvHttp, method).mockImplementation((path: string, options?: { data?: unknown }) =>
      answer(path, options?.data),
    )
  vi.spyOn(QvHttp, 'upload').mockImplementation((file) => answer('upload', file))
  return asked
}

/**
 * The content doubles as the id, and page 1 of 1 leaves nothing more to load.
 */
const listOf = (...contents: string[]) => ({
  result: { records: contents.map((content) => ({ id: content, content })), current: 1, pages: 1 },
})

/**
 * A refusal in the server's own words, as against an HttpError, which stands for a failed request.
 */
const refuse = (words: string) => Promise.reject(new ApiFailure(words))

/** Each upload tells whether it was ended, which some servers answer all the same. */
function hangUploads(answer?: object) {
  const ended: boolean[] = []
  vi.spyOn(QvHttp, 'upload').mockImplementation((_, { cancelToken } = {}) => {
    // push returns the new length, so the first upload gets place 0, the second place 1.
    const place = ended.push(false) - 1
    // Nothing but an abort settles this promise. With an answer it then succeeds in spite of the
    // abort, as if the server had been quicker; without one it fails as cancelled.
    return new Promise((done, fail) =>
      cancelToken?.addEventListener('abort', () => {
        ended[place] = true
        if (answer) done(answer)
        else fail(new HttpError('cancelled'))
      }),
    )
  })
  return ended
}

/**
 * The pictures are made and handed over before the clicks that ask for them. Each measures 40 by
 * 30, which a later test finds again in the published post.
 */
async function addPhotos(count: number) {
  userPicks(...(await Promise.all(Array.from({ length: count }, () => pictureFile(40, 30)))))
  await button('图片').click()
  await button('从相册选择').click()
}

// Storage has to be ready before the token and the drafts are touched. Drafts left by an earlier
// test are deleted, since many tests count them.
beforeEach(async () => {
  await QvStorage.init()
  await QvToken.setToken('a-session')
  await SnapshotDraftStore.ensure()
  for (const { id } of SnapshotDraftStore.all) await SnapshotDraftStore.delete(id)
})
// Without this a spy such as the failing Preferences write would go on refusing to store things in
// the tests that follow.
afterEach(() => vi.restoreAllMocks())

describe('the channel', () => {
  // Three requests go out: the first load, the popular order, which hangs, and the newest order
  // again. The popular answer comes last but belongs to an order no longer chosen. Once the server
  // is down, choosing it again fails, and both the pressed pill and the list stay with the newest.
  test('shows the order chosen last, and takes the pill back when that fails', async () => {
    const hot = Promise.withResolvers()
    let isDown = false
    const asked = serve({
      getArticles: ({ sort }) => (isDown ? refuse('') : sort === 'view_cnt' ? hot.promise : listOf('新的')),
    })
    await open('channel')
    await button('热门作品').click()
    await button('最新发布').click()
    hot.resolve(listOf('热的'))
    await expect.poll(() => asked.getArticles).toHaveLength(3)
    isDown = true
    await button('热门作品').click()
    await sees('内容加载失败')
    await expect.element(button('最新发布')).toHaveAttribute('aria-pressed', 'true')
    await sees('新的')
  })

  test('offers a retry after a 401, and puts a new post first without asking again', async () => {
    let isRefused = true
    const asked = serve({
      getArticles: () =>
        isRefused ? Promise.reject(new HttpError('badResponse', { status: 401 })) : listOf('旧的'),
      saveArticle: () => ({ result: 77 }),
    })
    await open('channel')
    await expect.element(button('重试')).toBeVisible()
    isRefused = false
    await button('重试').click()
    await button('发布随手拍').click()
    // Counted once the composer is open, so that an equal count at the end proves the new post was
    // put into the list without another load.
    const loads = asked.getArticles!.length
    await write('刚拍的')
    await button('发布').click()
    await expect.poll(() => document.querySelector('article')?.textContent).toContain('刚拍的')
    expect(asked.getArticles).toHaveLength(loads)
  })
})

// Each row opens a page with arguments that lead to no content: a missing id, a number where a
// text is expected, or an id that nobody has. The empty record at the end means that no request
// was sent at all.
test.each([
  ['detail', {}, '内容不存在或已删除'],
  ['topic', 7, '加载失败，点击重试'],
  ['comments', undefined, '评论加载失败，点击重试'],
  ['author', { id: 'u1' }, '加载失败，点击重试'],
  ['mine-preview', 'unknown', '内容不存在'],
] as const)('the page %s opened with %j says so and asks nobody', async (name, args, words) => {
  const asked = serve()
  await open(name, args)
  await sees(words)
  expect(asked).toEqual({})
})

describe("a post's page", () => {
  // The server calls the post neither liked nor a favourite, so a change in either comes from the
  // test's taps or from the opener's arguments.
  const getArticle = ({ id }: { id: string }) => ({
    result: { id, content: '老街', createBy: 'u3', approveCnt: 5, dissCnt: 2, likeStaus: '0', isFav: 0 },
  })

  test('earns points, and a refused like leaves an accepted favourite', async () => {
    const asked = serve({ getArticle })
    await open('detail', 'both')
    await sees('老街')
    await sees('评论暂时无法查看')
    expect(asked.getScore).toEqual([{ bcMarkName: '浏览贴子积分' }])
    const like = Promise.withResolvers<never>()
    // The answers are replaced after the page has loaded: a like now hangs until the test refuses
    // it, while everything else is accepted at once.
    for (const method of ['get', 'post'] as const)
      vi.mocked(QvHttp[method]).mockImplementation(async (path) =>
        /approve/i.test(path) ? like.promise : { code: 200 },
      )
    await button('点赞 5').click()
    await button('收藏').click()
    // The like shows before the server has answered, so 5 turns to 6. The refusal takes it back to
    // 5 without touching the favourite, which was accepted in between.
    await expect.element(button('点赞 6')).toBeVisible()
    like.reject(new ApiFailure('不行'))
    await sees('操作失败，请重试')
    await expect.element(button('点赞 5')).toHaveAttribute('aria-pressed', 'false')
    await sees('已收藏')
  })

  test('keeps an unsent reply until it is taken', async () => {
    serve({ getArticle })
    // The server says isFav 0, yet the opener's word wins, and it is understood in spite of its
    // capitals and the space at its end.
    await open('detail', { id: 'p4', isFavorited: 'YES ' })
    await sees('已收藏')
    await button(/请问几点/).click()
    // One family emoji is five code points, so fifty make 250. The served answers don't change
    // between the two submissions, so it is the text that decides: this one is refused, the short
    // one accepted.
    await write('👨‍👩‍👧'.repeat(50))
    await button('提交').click()
    await sees('提交失败，请重试')
    await write('同问')
    // The unsent text has to survive both calls. Opening the reply again finds it, and after the
    // accepted submission the field is back to its general prompt.
    QvNavigator.home()
    QvNavigator.maybePop()
    await button('回复 海边散步的人').click()
    await expect.element(page.getByRole('textbox').last()).toHaveValue('同问')
    await button('提交').click()
    await sees('评论已提交，待审核')
    await sees('说点什么…')
  })

  test('shows an unsent reply to nobody who signs in next', async () => {
    serve({ getArticle })
    await rememberLoginUid('11')
    await open('detail', 'p4')
    await button(/请问几点/).click()
    await write('同问')
    // The same user signing in again still finds the text; the switch from 11 to 12 is what
    // empties the field and ends the reply.
    await clearLocalSession('test')
    await rememberLoginUid('11')
    await expect.element(page.getByRole('textbox').last()).toHaveValue('同问')
    await rememberLoginUid('12')
    await expect.element(page.getByRole('textbox').last()).toHaveValue('')
    await sees('说点什么…')
  })
})

test('the comments page sorts and takes likes', async () => {
  await open('comments', { postId: 'p4', authorId: 'u3', sort: 'latest' })
  // Read anew at each poll, because a change of order puts another comment first.
  const first = () => document.querySelector('article')?.textContent
  await expect.poll(first).toContain('海边散步的人')
  await page.getByRole('tab', { name: '热门' }).click()
  await expect.poll(first).toContain('椰子不加冰')
  await button('赞这条评论 12').click()
  await expect.element(button('赞这条评论 13')).toHaveAttribute('aria-pressed', 'true')
})

test("an author's page closes with the follow", async () => {
  const { result } = await open('author', 'u4')
  await button('＋ 关注').click()
  // The page is closed only after the button is enabled again, when the follow has gone through;
  // the page's result then tells the opener of it.
  await expect.element(button('已关注')).toBeEnabled()
  QvNavigator.maybePop()
  expect(await result).toBe(true)
})

describe('the composer', () => {
  test('counts whole characters, and holds nine photos at most', async () => {
    await open('publish')
    // Each of these emoji takes two UTF-16 units, 2002 in all. The counter reads 1000, so whole
    // characters are counted and the one too many is cut.
    await write('😀'.repeat(1001))
    await sees('1000/1000')
    // Ten are picked and nine kept. At nine both ways to add something disappear, and removing one
    // photo brings the photo button back.
    await addPhotos(10)
    await sees('图片(9/9)')
    expect([button('图片').query(), button('视频').query()]).toEqual([null, null])
    await button('移除第3张图片').click()
    await expect.element(button('图片')).toBeVisible()
  })

  test('uploads on a second try only what is missing', async () => {
    let count = 0
    const asked = serve({
      // The third upload is refused, so the first try leaves photos one and two uploaded and no
      // post sent. With photo one removed, the second try uploads just photo three, as number 4,
      // hence the addresses 2 and 4 in the result.
      upload: () => (++count === 3 ? refuse('存储已满') : { url: `https://h/${count}` }),
    })
    const { result } = await open('publish')
    await addPhotos(3)
    await button('发布').click()
    await sees('存储已满')
    expect(asked.saveArticle).toBeUndefined()
    await button('移除第1张图片').click()
    await button('发布').click()
    expect(await result).toMatchObject({
      images: [2, 4].map((sent) => ({ url: `https://h/${sent}`, width: 40, height: 30 })),
    })
  })

  test('sends a video and its poster once, also when the post fails at first', async () => {
    let tries = 0
    const asked = serve({
      // The address carries the file's extension, which tells the video's upload from the
      // poster's.
      upload: (file) => ({ url: `https://h/${file.split('.').at(-1)}` }),
      // tries is 0 at the first call, which fails with a 502, and 1 at the second, which succeeds.
      // Two uploads in total show that the second try reused both addresses.
      saveArticle: () => (tries++ ? {} : Promise.reject(new HttpError('badResponse', { status: 502 }))),
    })
    const { result } = await open('publish')
    userPicks(await videoFile())
    await button('视频').click()
    await button('从相册选择视频').click()
    await button('发布').click()
    await sees('网络异常，请稍后重试')
    await button('发布').click()
    expect(await result).toMatchObject({ videoUrl: 'https://h/webm', videoCover: 'https://h/jpg' })
    expect(asked.upload).toHaveLength(2)
  })

  test('posts into a circle only once one is chosen, and offers it no draft', async () => {
    const records = [
      { gid: 'c1', grpNm: '骑行', grpIntro: 'Road bikes' },
      { gid: 'c2', grpNm: '赶海' },
    ]
    const asked = serve({ list: () => ({ result: { records } }) })
    // The circleId 'snapshot' doesn't count as a chosen circle, so the post can't be sent although
    // it has text.
    const { result } = await open('publish', { atype: '圈子动态', circleId: 'snapshot' })
    await write('出发')
    await expect.element(button('发布')).toBeDisabled()
    await button(/^圈子/).click()
    // The search ignores case and outer spaces and looks into the introduction as well: ' ROAD '
    // finds 'Road bikes'. The other circle has no introduction and drops out.
    await page.getByPlaceholder('输入关键词').fill(' ROAD ')
    await expect.element(button('赶海')).not.toBeInTheDocument()
    await button(/^骑行/).click()
    await button('关闭').first().click()
    await sees('放弃编辑？')
    await button('继续编辑').click()
    await button('发布').click()
    await result
    expect(asked.saveArticle).toMatchObject([{ atype: '圈子动态', grpId: 'c1' }])
  })

  test('keeps the loaded topics, and clears the chosen one at a second tap', async () => {
    const asked = serve({ hotest_topics: () => ({ page: { records: [{ id: 1, keyword: '#海#' }] } }) })
    await open('publish')
    // The first round chooses the topic from the empty row. The second opens the row that now
    // names it, and tapping the same topic again clears it. One request for both rounds shows that
    // the topics were kept.
    for (const row of [/选择话题$/, /^话题.*#海#/]) {
      await button(row).click()
      await button('#海#').click()
      await expect.element(page.getByRole('dialog')).not.toBeInTheDocument()
    }
    await sees('选择话题')
    expect(asked.hotest_topics).toHaveLength(1)
  })

  test('names the chosen topic on the new post, and the topic’s page marks it once', async () => {
    serve({
      hotest_topics: () => ({ page: { records: [{ id: 1, keyword: '#海#' }] } }),
      getArticles: () => listOf(),
      saveArticle: () => ({ result: 5 }),
    })
    const { result } = await open('publish')
    await write('浪')
    await button(/选择话题$/).click()
    await button('#海#').click()
    await expect.element(page.getByRole('dialog')).not.toBeInTheDocument()
    await button('发布').click()
    // The server answers with an id alone, so the topic's id and title on the new post come from
    // the composer.
    const { topicId, topicTitle } = await result
    expect([topicId, topicTitle]).toEqual(['1', '#海#'])
    void QvNavigator.push('/tavrin-snapshot-topic', { id: topicId, title: topicTitle })
    // The title arrives with a hash on both sides and is shown with a single one in front.
    await sees('# 海')
  })

  test('outlives a jump to another tab, as from the floating television', async () => {
    await open('topic', '1')
    void QvNavigator.push('/tavrin-snapshot-publish')
    await write('写了一半')
    // The jump removes the topic page from the stack, while the composer with its unsaved text
    // stays.
    QvNavigator.switchTab(1)
    expect(routeNames()).toEqual(['publish'])
  })

  test('lets the browser ask before a reload, once something is written', async () => {
    // dispatchEvent returns false when a listener has prevented a cancelable event, which is how a
    // page has the browser ask. Turned round, true means that it would.
    const asks = () => !dispatchEvent(new Event('beforeunload', { cancelable: true }))
    await open('publish')
    await sees('0/1000')
    expect(asks()).toBe(false)
    await write('写了一半')
    expect(asks()).toBe(true)
  })

  test("offers the sign-in to a circle's post whose session has ended", async () => {
    serve({ saveArticle: () => Promise.reject(new HttpError('badResponse', { status: 401 })) })
    await open('publish', { atype: '圈子动态', circleId: 'c1' })
    await write('出发')
    // The session ends after the text is written, so the 401 meets an open composer. The sign-in
    // opens above it, and closing that leads back to the text.
    await clearLocalSession('test')
    await button('发布').click()
    await expect.poll(routeNames).toEqual(['publish', '/login'])
    QvNavigator.pop()
  })

  test("offers the next user's own circles, however often the sheet has been open", async () => {
    const list = vi.fn(() => ({ result: { records: [{ gid: 'c1', grpNm: '骑行' }] } }))
    serve({ list })
    await open('publish', { atype: '圈子动态' })
    await button(/^圈子/).click()
    await button('骑行').click()
    // From here on the server has other circles. The sheet was already loaded for the first user,
    // so it must ask again after the change of user instead of showing what it kept.
    list.mockReturnValue({ result: { records: [{ gid: 'c2', grpNm: '赶海' }] } })
    await QvToken.setToken('somebody else')
    AuthSession.notifyUidChanged()
    await button(/^圈子/).click()
    await expect.element(button('赶海')).toBeVisible()
    await expect.element(page.getByRole('dialog').getByText('骑行')).not.toBeInTheDocument()
  })

  test('keeps a draft for its writer when their session has ended, not for the next user', async () => {
    await rememberLoginUid('21')
    await open('publish')
    await write('我的私房话')
    await clearLocalSession('test')
    QvNavigator.maybePop()
    await button('保存草稿').click()
    await sees('已保存到草稿箱')
    // Signs in as the given user before counting, because the store holds the drafts of one user
    // at a time. The two counts below run in order, first for the stranger and then for the
    // writer, who still owns the draft although it was saved after the sign-out.
    const countOf = async (uid: string) => {
      await rememberLoginUid(uid)
      await SnapshotDraftStore.ensure()
      return SnapshotDraftStore.count
    }
    expect([await countOf('22'), await countOf('21')]).toEqual([0, 1])
  })

  test('keeps what was written for its writer when somebody else signs in meanwhile', async () => {
    await rememberLoginUid('31')
    await open('publish')
    await write('写到一半')
    await addPhotos(1)
    await expect.element(button('移除第1张图片')).toBeVisible()
    // The change of user empties the composer and files its text under the key of user 31, so user
    // 32 sees neither the text nor a draft.
    await rememberLoginUid('32')
    await expect.element(page.getByRole('textbox')).toHaveValue('')
    await expect.poll(() => QvStorage.get('tavrin_snapshot_drafts_31', 'text')).toContain('写到一半')
    expect(SnapshotDraftStore.count).toBe(0)
    await rememberLoginUid('31')
    await SnapshotDraftStore.ensure()
    const [draft] = SnapshotDraftStore.all
    // The draft refers to the photo by its file, so the file has to outlive the emptied composer
    // too.
    expect(await Files.exists(draft!.imageAssets[0]!)).toBe(true)
  })

  // The middle row lets the upload succeed after it was ended. Even that late address must not
  // lead to a post.
  test.each([
    ['保存草稿', 1],
    ['保存草稿', 1, { url: 'https://h/late' }],
    ['不保存', 0],
  ])('closes while an upload hangs, and ends it: %s leaves %i drafts', async (answer, drafts, late?) => {
    const asked = serve()
    // Has to follow serve, whose own spy for uploads it replaces.
    const ended = hangUploads(late)
    await open('publish')
    await addPhotos(1)
    await button('发布').click()
    await expect.poll(() => ended).toEqual([false])
    await button('关闭').click()
    await button(answer).click()
    await expect.poll(() => QvNavigator.layers).toHaveLength(1)
    expect([ended, asked.saveArticle, SnapshotDraftStore.count]).toEqual([[true], undefined, drafts])
    // An upload that the user ended isn't reported as a network failure.
    expect(page.getByText('网络异常').elements()).toEqual([])
  })

  test('closes while photos are being copied, and keeps them in the draft', async () => {
    // Taken before the spy is set; called through Files afterwards, it would reach the spy instead
    // of the real write.
    const { write: store } = Files
    const copying = Promise.withResolvers<void>()
    // Only the first copy is held back. The draft is asked for while that one is still pending,
    // and must still hold both photos.
    vi.spyOn(Files, 'write').mockImplementationOnce((...file) => copying.promise.then(() => store(...file)))
    await open('publish')
    await addPhotos(2)
    await button('关闭').click()
    await button('保存草稿').click()
    copying.resolve()
    await sees('已保存到草稿箱')
    expect(SnapshotDraftStore.all).toMatchObject([{ imageAssets: [expect.anything(), expect.anything()] }])
  })

  test('leaves no draft of a post that arrives after all, nor a question about it', async () => {
    let arrival = Promise.withResolvers<object>()
    const asked = serve({ saveArticle: () => arrival.promise })
    await open('publish')
    await write('慢慢来')
    await button('发布').click()
    await button('关闭').click()
    await button('保存草稿').click()
    await sees('已保存到草稿箱')
    // The post arrives after its draft was saved and the composer left. The draft is then deleted,
    // and the single request shows that nothing was sent twice.
    arrival.resolve({ result: 41 })
    await sees('发布成功')
    expect([SnapshotDraftStore.count, asked.saveArticle?.length]).toEqual([0, 1])

    arrival = Promise.withResolvers()
    const result = QvNavigator.push('/tavrin-snapshot-publish')
    await write('再来一次')
    await button('发布').click()
    QvNavigator.maybePop()
    await sees('保存到草稿箱？')
    // This time the answer arrives while the question about the draft is open. The question and
    // the composer both close, and the opener receives the post.
    arrival.resolve({ result: 42 })
    expect(await result).toMatchObject({ id: '42' })
    await expect.poll(() => QvNavigator.layers).toHaveLength(1)
  })

  test('knows the draft of a post whose answer was lost, and sends it no second time', async () => {
    let taken: object[] = []
    const asked = serve({
      upload: () => ({ url: 'https://h/1' }),
      saveArticle: (post) => {
        // The server has taken the post, but the composer only learns of a timeout. From now on
        // the list of the user's own posts contains it, under id 7.
        taken = [{ ...post, id: 7, pubDate: new Date().toISOString() }]
        throw new HttpError('receiveTimeout')
      },
      getArticlesList: () => ({ result: { records: taken, current: 1, pages: 1 } }),
    })
    await open('publish')
    await addPhotos(1)
    await button('发布').click()
    await sees('网络异常，请稍后重试')
    await button('关闭').click()
    await button('保存草稿').click()
    await sees('已保存到草稿箱')

    const [draft] = SnapshotDraftStore.all
    const result = QvNavigator.push('/tavrin-snapshot-publish', { draftId: draft!.id })
    await button('发布').click()
    // The reopened draft finds its post in that list and answers with id 7. Neither the post nor
    // the photo goes out again, and the draft is removed.
    expect(await result).toMatchObject({ id: '7' })
    expect([asked.saveArticle, asked.upload]).toMatchObject([{ length: 1 }, { length: 1 }])
    expect(SnapshotDraftStore.count).toBe(0)
  })

  test('keeps both versions of a draft that another window has saved meanwhile', async () => {
    const { id: draftId } = await SnapshotDraftStore.save({ content: '早上' })
    const { result } = await open('publish', { draftId })
    await sees('早上')
    // Changes the stored draft behind the open page, which still started from the morning's text.
    // Saving the evening's text then adds a second draft, listed first, rather than overwriting
    // this one.
    await SnapshotDraftStore.save({ content: '中午', draftId })
    await write('晚上')
    await button('关闭').click()
    await button('保存草稿').click()
    expect(await result).toBe(true)
    expect(SnapshotDraftStore.all.map(({ content }) => content)).toEqual(['晚上', '中午'])
  })

  test("stays open when the draft can't be stored", async () => {
    await open('publish')
    await write('别丢了')
    // A write that returns false stands for storage that takes nothing. The composer has to stay
    // open then, as it holds the only copy of the text.
    vi.spyOn(Preferences.prototype, 'write').mockReturnValue(false)
    QvNavigator.maybePop()
    await button('保存草稿').click()
    await sees('发布失败，请重试')
    expect(routeNames()).toEqual(['publish'])
  })

  test("calls an accepted post posted, also when its draft can't be deleted", async () => {
    serve({ saveArticle: () => ({ result: 9 }) })
    await SnapshotDraftStore.save({ content: '昨天写的' })
    const { result } = await open('drafts')
    await button(/昨天写的/).click()
    // Set after the draft was saved and opened, so what fails is the later removal. The post still
    // counts as sent, and its result reaches the page that opened the drafts.
    vi.spyOn(Preferences.prototype, 'write').mockReturnValue(false)
    await button('发布').click()
    expect(await result).toMatchObject({ id: '9', content: '昨天写的' })
  })

  test('reworks a rejected snapshot, whose new photo outlives the page', async () => {
    const asked = serve()
    const { result } = await open('mine-preview', 'mine_3')
    await button('修改后提交').click()
    await addPhotos(1)
    await button('发布').click()
    const item: SnapshotMineItem = await result
    expect(item).toMatchObject({ status: 'reviewing', content: '夜市里排队最长的那一家清补凉。' })
    await expect.poll(() => QvNavigator.layers).toHaveLength(1)
    // The item now shows the new photo from its local file, which therefore must not be deleted
    // along with the composer. The empty record says that the server wasn't asked for any of this.
    expect([await Files.exists(item.imageUrls[0]!), asked]).toEqual([true, {}])
  })
})

describe('my snapshots', () => {
  // An empty status asks for all of one's snapshots and gets two; a particular status gets none.
  const getArticlesList = ({ approveStatus }: { approveStatus: string }) =>
    approveStatus ? listOf() : listOf('我的一', '我的二')

  test('are counted by their status, with a new one at once', async () => {
    serve({ getArticlesList, saveArticle: () => ({ result: 31 }) })
    await open('mine')
    await sees('共 2 条随手拍')
    await button('发布').click()
    await write('我的三')
    await button('发布').click()
    // The served list still has two entries, so the third is the new post, added on this side.
    await sees('共 3 条随手拍')
    await page.getByRole('tab', { name: '未通过' }).click()
    await sees('暂无未通过的内容')
    await page.getByRole('tab', { name: '全部' }).click()
    await sees('我的二')
  })

  // A sign-out closes the personal pages and an empty composer, but a composer with text stays, so
  // that nothing written is lost.
  test.each([
    ['', []],
    ['写了一半', ['publish']],
  ])('close at the sign-out; a composer with "%s" leaves %j', async (words, left) => {
    serve({ getArticlesList })
    await open('mine')
    await button('发布').click()
    if (words) await write(words)
    await clearLocalSession('test')
    await expect.poll(routeNames).toEqual(left)
  })

  test('a draft goes only once that is confirmed', async () => {
    await SnapshotDraftStore.save({ content: '不要了' })
    await open('drafts')
    await button('删除草稿').click()
    await button('取消').click()
    // This second tap finds its button only because the cancelled question left the draft in
    // place.
    await button('删除草稿').click()
    await button('删除').click()
    await sees('暂无草稿')
  })
})
