import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { serveApi } from '../../../tests/server.ts'
import { beginLocalSession, clearLocalSession } from '../../account/local-session.ts'
import { LoginGuard } from '../../account/login-guard.ts'
import { begin } from '../../core/registry.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { QvHttp } from '../../core/server/http.ts'
import { QvToken } from '../../core/server/token.ts'
import { QvStorage } from '../../core/storage.ts'
import { PostStore } from '../posts/store/post-store.ts'
import { InterestChannel } from './channel/interest-channel.ts'
import { InterestCircleRepository as Circles } from './interest-circle-repository.ts'
import { interestCircle, type InterestCircle } from './interest-circle.ts'
import { MineCircles } from './lists/mine-circles.ts'
import { Memberships } from './memberships.ts'
import { storedCircle, storedPost } from './store/circle-store.ts'

const ok = (result: unknown) => ({ code: 200, result })
const refused = { code: 500, msg: '出错了' }
const circles = (...ids: string[]) =>
  ok({ records: ids.map((gid) => ({ gid, grpNm: gid, joined: gid === 'mine' })) })
const posts = (...ids: string[]) => ok({ records: ids.map((id) => ({ id })), pages: 9 })
const ids = (rows?: { id: string }[]) => rows?.map(({ id }) => id)

/** The first answer whose key stands in the address; a test may change them as it goes. */
async function serve(answers: Record<string, unknown>) {
  const { seen } = await serveApi(
    ({ url }) => Object.entries(answers).find(([key]) => url.includes(key))?.[1] ?? refused,
  )
  return { answers, asked: (part: string) => seen.filter(({ url }) => url.includes(part)).length }
}

function newChannel() {
  const channel = new InterestChannel()
  onTestFinished(begin(channel))
  return channel
}

const usual = () => ({ joined: circles('mine'), recommend: circles('a', 'b'), getArticles: posts('1', '2') })

beforeEach(async () => {
  await QvStorage.init()
  await QvHttp.init()
  await clearLocalSession('test')
  await QvToken.setToken('first')
})

test.each([
  ['fails', refused, 6],
  ['names no circle', ok(null), 6],
  ['knows of it', ok({ gid: 'a/b', grpNm: '圈', memberCnt: 20, joined: 1 }), 20],
  ['lags behind', ok({ gid: 'a/b', grpNm: '圈', memberCnt: 20 }), 21],
])('an accepted join stands, and keeps the role, when the detail %s', async (_, detail, memberCount) => {
  await serve({ 'join/a%2Fb': ok(true), detail })
  const { circle } = await Circles.joinCircle(
    interestCircle({ id: 'a/b', name: '圈', memberCount: 5, createdByMe: true }),
  )
  expect(circle).toMatchObject({ joined: true, createdByMe: true, memberCount })
})

test('whoever has founded a circle is known for it in every list', async () => {
  await serve({ 'my/list': circles('mine'), joined: circles('mine', 'other'), detail: circles('mine') })
  const founder = (circle?: { createdByMe: boolean }) => circle?.createdByMe
  expect((await Circles.fetchMyCircles()).map(founder)).toEqual([true, false])
  expect(founder(await Circles.fetchCircleById('mine'))).toBe(true)
})

test('on a slow line a founder is known, too', async () => {
  await QvToken.setToken('far away')
  const [joined, own] = [Promise.withResolvers(), Promise.withResolvers()]
  const { asked } = await serve({ 'my/list': own.promise, joined: joined.promise })
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  onTestFinished(() => void vi.useRealTimers())
  const found = Circles.fetchMyCircles()
  await vi.waitFor(() => expect(asked('list')).toBe(2))
  await vi.advanceTimersByTimeAsync(4000)
  joined.resolve(circles('mine'))
  own.resolve(circles('mine'))
  expect(await found).toMatchObject([{ createdByMe: true }])
})

test('circles don’t wait for ever for the role of their founder, and show it once it comes', async () => {
  await QvToken.setToken('farther away')
  const own = Promise.withResolvers()
  await serve({ 'my/list': own.promise, joined: circles('mine') })
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  onTestFinished(() => void vi.useRealTimers())
  let found: InterestCircle[] = []
  void Circles.fetchMyCircles().then((circles) => (found = circles))
  await vi.waitFor(() => {
    vi.advanceTimersByTime(500)
    expect(found).toMatchObject([{ createdByMe: false }])
  })
  own.resolve(circles('mine'))
  await vi.waitFor(() => expect(found).toMatchObject([{ createdByMe: true }]))
})

test('a member whose answer got lost, or who signs in to join, is found to be one', async () => {
  const { asked } = await serve({ 'join/': refused, detail: circles('mine') })
  const heard = vi.fn()
  onTestFinished(Memberships.changes.add(heard))
  await Memberships.toggle(interestCircle({ id: 'mine', name: '圈' }))
  expect(heard).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ joined: true }))

  await clearLocalSession('test')
  vi.spyOn(LoginGuard, 'ensureLoggedIn').mockImplementationOnce(
    async () => !(await QvToken.setToken('again')),
  )
  await Memberships.toggle(interestCircle({ id: 'mine', name: '圈' }))
  expect([heard.mock.calls.length, asked('join/')]).toEqual([2, 1])
})

test("a guest's own lists are empty without a request", async () => {
  await QvToken.clearToken()
  const { asked } = await serve({})
  expect(await Circles.fetchMyCircles()).toEqual([])
  expect((await Circles.fetchMineCircles('created')).total).toBe(0)
  expect((await Circles.fetchPosts('joinedOnly', 1)).items).toEqual([])
  expect(asked('/')).toBe(0)
})

test('the channel moves a circle between its lists, once for two taps, and not while approval is pending', async () => {
  const { asked } = await serve({ 'join/': ok('等待审核'), 'quit/': ok(''), ...usual() })
  const channel = newChannel()
  await channel.ensureLoaded()
  const [a, b] = channel.discover.value!
  await Memberships.toggle({ ...a!, requiresApproval: true })
  expect(QvToast.current?.text).toBe('等待审核')
  await Promise.all([Memberships.toggle(b!), Memberships.toggle(b!)])
  expect([ids(channel.joined.value), ids(channel.discover.value), asked('join/b')]).toEqual([
    ['b', 'mine'],
    ['a'],
    1,
  ])

  await Memberships.toggle(channel.joined.value![1]!)
  expect([ids(channel.joined.value), ids(channel.discover.value)]).toEqual([['b'], ['mine', 'a']])
  expect([channel.discover.value![0]!.memberCount, QvToast.current?.text]).toEqual([0, '退出成功'])
})

test('a circle that is left, on whichever page, leaves all lists of the user, and comes back once it is joined', async () => {
  await serve({ 'quit/': ok(''), 'join/': ok(''), ...usual() })
  const [channel, mine] = [newChannel(), new MineCircles()]
  onTestFinished(begin(mine))
  await Promise.all([channel.ensureLoaded(), mine.joined.ensureLoaded()])
  await Memberships.toggle(interestCircle({ id: 'mine', name: '圈', joined: true }))
  expect([ids(channel.joined.value), ids(mine.joined.items), mine.joined.total]).toEqual([[], [], 0])
  await Memberships.toggle(interestCircle({ id: 'mine', name: '圈' }))
  await vi.waitFor(() => expect([ids(mine.joined.items), mine.joined.total]).toEqual([['mine'], 1]))
})

test('a join outlasts a list that was asked for before it', async () => {
  const { answers } = await serve({ 'join/': ok(''), ...usual() })
  const channel = newChannel()
  await channel.ensureLoaded()
  const late = Promise.withResolvers()
  answers.recommend = late.promise
  const reloading = channel.reloadAll()
  await Memberships.toggle(channel.discover.value![0]!)
  late.resolve(circles('a', 'b'))
  await reloading
  expect([ids(channel.joined.value), ids(channel.discover.value)]).toEqual([['a', 'mine'], ['b']])
})

test("a sign-out during the load doesn't leave the user's circles", async () => {
  const late = Promise.withResolvers()
  const { asked } = await serve({ ...usual(), joined: late.promise })
  const channel = newChannel()
  const loading = channel.ensureLoaded()
  await vi.waitFor(() => expect(asked('joined')).toBe(1))
  await clearLocalSession('test')
  late.resolve(circles('mine'))
  await loading
  await vi.waitFor(() => expect([channel.joined.value, asked('recommend')]).toEqual([[], 2]))
})

test('a sign-in brings the circles and keeps the pages that the guest has scrolled through', async () => {
  await QvToken.clearToken()
  const { answers } = await serve({ 'pageNo=2': posts('3'), ...usual() })
  const channel = newChannel()
  await channel.ensureLoaded()
  await channel.feed.loadMore()
  answers.recommend = circles('b')
  await QvToken.setToken('second')
  await beginLocalSession('2')
  await vi.waitFor(() =>
    expect([ids(channel.joined.value), ids(channel.discover.value)]).toEqual([['mine'], ['b']]),
  )
  expect([ids(channel.feed.items), channel.feed.loading]).toEqual([['1', '2', '3'], false])
})

test('joined circles that fail leave the page, and are no empty list; a failed filter goes back', async () => {
  const { answers } = await serve({ onlyJoined: refused, getArticles: posts('1', '2') })
  const channel = newChannel()
  await channel.ensureLoaded()
  expect([channel.loaded, channel.failure]).toEqual([false, 'data'])
  answers.recommend = circles('a')
  await channel.reloadAll()
  expect([channel.loaded, channel.failure]).toEqual([true, undefined])
  expect([channel.joined.value, channel.joined.failure]).toEqual([undefined, 'data'])

  await channel.feed.setFilter('joinedOnly')
  expect([channel.feed.filter, QvToast.current?.text]).toEqual(['all', '内容加载失败'])
  answers.getArticles = posts('2', '3')
  await channel.feed.loadMore()
  expect(ids(channel.feed.items)).toEqual(['1', '2', '3'])
})

test("what is written in memory counts on, stays apart from the server's posts, and goes with the sign-out", async () => {
  await Circles.addComment('好看', 'p1')
  expect(await Circles.fetchComments('p1')).toHaveLength(1)
  expect(await Circles.publishPost('c_parent', ' 你好 ', [])).toMatchObject({
    id: 'p_102',
    content: '你好',
    mediaType: 'none',
  })
  expect(storedCircle('c_parent')).toMatchObject({ todayNewPosts: 13, postCount: 1 })
  await expect(Circles.publishPost('nowhere', '你好', [])).rejects.toThrow('圈子不存在')
  expect([storedPost('p1')?.mediaType, PostStore.get('p1')]).toEqual(['video', undefined])

  const founding = Circles.createCircle({ name: '新圈', intro: '', categoryKey: 'food' })
  await clearLocalSession('test')
  expect(storedCircle((await founding).id)).toBeUndefined()
  expect(storedCircle('c_parent')?.todayNewPosts).toBe(12)
})
