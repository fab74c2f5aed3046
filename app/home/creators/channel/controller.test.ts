/*
 * Drives the real controller against a local server and checks what the user sees together with
 * how many requests it took. Each test may swap entries in answers while it runs, because the
 * server looks them up per request. The cases centre on timing: parts out of sight, slow or
 * failing answers, and a change of user half-way.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { serveApi, type SeenRequest } from '../../../../tests/server.ts'
import { rememberLoginUid } from '../../../account/local-session.ts'
import { begin } from '../../../core/registry.ts'
import { QvToast } from '../../../core/screen/toast.ts'
import { QvHttp } from '../../../core/server/http.ts'
import { QvToken } from '../../../core/server/token.ts'
import { QvStorage } from '../../../core/storage.ts'
import { followAccount } from '../store/follows.ts'
import { SelvoraHaoController } from './controller.ts'

/**
 * Always claims to be page 1 of 2, whatever page was asked for, so there is more to load after it.
 */
const feed = (...ids: number[]) => ({
  code: 200,
  result: { records: ids.map((id) => ({ id })), current: 1, pages: 2 },
})
/**
 * Refuses through the code in the body, whereas a bare number in answers becomes the HTTP status.
 */
const refusal = { code: 500 }

/** What the server answers to addresses that hold the key; a number is a status. */
let answers: Record<string, unknown>
let seen: SeenRequest[]
/**
 * Never reset, so each numbered user is new and finds nothing remembered from an earlier test.
 */
let users = 0

const asked = (part: string) => seen.filter(({ url }) => url.includes(part)).length

async function signIn(uid = String(++users)) {
  await QvToken.setToken(`token-${uid}`)
  await rememberLoginUid(uid)
}

function openChannel() {
  const hao = new SelvoraHaoController()
  // begin returns the function that ends the controller, so its subscriptions don't reach into the
  // next test.
  onTestFinished(begin(hao))
  hao.noteModuleVisible(true)
  hao.ensureLoaded()
  return hao
}

beforeEach(async () => {
  // Built anew each time, so a test can change entries freely. Keys are matched as parts of the
  // address, and the first match in this order wins.
  answers = {
    getArticles: feed(1, 2),
    ugc_type: { code: 200, result: [{ sname: 'a' }, { sname: 'b' }] },
    get_recommend_users: { code: 200, page: { records: [{ uid: 'new' }] } },
    getMyFollow: { code: 200, page: { records: [{ selfmediaUid: 'old' }] } },
  }
  const api = await serveApi(({ url }, response) => {
    const answer = Object.entries(answers).find(([key]) => url.includes(key))?.[1]
    if (typeof answer === 'number') return void response.writeHead(answer).end()
    // Addresses without an entry get an empty page; the banner request is one, which is why the
    // carousel comes out as an empty list.
    return answer ?? { code: 200, page: { list: [] } }
  })
  seen = api.seen
  await QvStorage.init()
  // Clears the sub-tab an earlier test may have stored, which would otherwise hold the feed back.
  await QvStorage.remove('selvora_hao_subtab')
  await QvHttp.init()
  await signIn()
})

test('the sub-tab survives a restart, and feed and carousel wait until they can be seen', async () => {
  new SelvoraHaoController().setSubTab('follow')
  // A second controller stands in for the restarted app, as it reads the stored choice when it is
  // built.
  await vi.waitFor(() => expect(new SelvoraHaoController().subTab).toBe('follow'))
  const hao = openChannel()
  await hao.reload()
  // The reload has finished by now, so the zeros mean the requests were withheld, not that they
  // are still on their way.
  expect([asked('getArticles'), asked('app_banner')]).toEqual([0, 0])

  hao.setSubTab('recommend')
  await vi.waitFor(() => expect([hao.posts.items?.length, hao.banners.items]).toEqual([2, []]))
  // Two reloads fell due while the follow side showed, yet each part is asked for once: a pending
  // part is a flag, not a queue.
  expect([asked('getArticles'), asked('app_banner')]).toEqual([1, 1])
})

test.each([
  ['an answer', feed(1, 2)],
  ['a failure', refusal],
])('%s that comes while another channel shows leaves no empty feed', async (_, answer) => {
  const toastBefore = QvToast.current
  const slow = Promise.withResolvers()
  answers.getArticles = slow.promise
  const hao = openChannel()
  // The request must be under way before the channel is hidden, or it would be held back and the
  // late answer never tested.
  await vi.waitFor(() => expect(asked('getArticles')).toBe(1))
  hao.noteModuleVisible(false)
  slow.resolve(answer)
  await vi.waitFor(() => expect(hao.posts.loading).toBe(false))

  answers.getArticles = feed(1, 2)
  hao.noteModuleVisible(true)
  await vi.waitFor(() => expect(hao.posts.items).toHaveLength(2))
  // The failure came while nobody was looking, so no toast may have replaced the earlier one.
  expect(QvToast.current).toBe(toastBefore)
})

test('a server that hangs on the new accounts and fails on the next page costs the feed nothing', async () => {
  // Never settles, so the feed can come only because the controller stops waiting after a second;
  // hence the longer limit below.
  answers.get_recommend_users = new Promise(() => {})
  const hao = openChannel()
  await vi.waitFor(() => expect(hao.posts.items).toHaveLength(2), 5000)
  answers.getArticles = refusal
  expect([await hao.posts.loadMore(), QvToast.current?.text]).toEqual(['failed', '加载失败，请重试'])
  answers.getArticles = feed(2, 3)
  await hao.posts.loadMore()
  // The next page repeats id 2, which must appear once: 1, 2 and then 2, 3 give three posts.
  expect(hao.posts.items!.map(({ id }) => id)).toEqual(['1', '2', '3'])
})

test('another user sees none of the last one’s lists, and the first finds the feed again at once', async () => {
  const first = String(users)
  const hao = openChannel()
  await vi.waitFor(() => expect(hao.posts.items).toHaveLength(2))
  await signIn()
  // Read straight after the sign-in, without waiting, so even a brief glimpse of the former user's
  // lists would fail here.
  expect([hao.posts.items, hao.worthFollowing.value, hao.myFollows, hao.discover.accounts]).toEqual([
    undefined,
    undefined,
    [],
    undefined,
  ])
  await signIn(first)
  // Again without waiting: these must come from what was remembered for the first user, not from a
  // new answer.
  expect([hao.posts.items?.length, hao.myFollows.length]).toEqual([2, 1])
})

test('a guest who signs in reads on where they were', async () => {
  await QvToken.setToken('')
  await rememberLoginUid('')
  const hao = openChannel()
  await vi.waitFor(() => expect(hao.posts.items).toHaveLength(2))
  answers.getArticles = feed(2, 3)
  await hao.posts.loadMore()
  await hao.discover.selectCategory('b')
  await signIn()
  await vi.waitFor(() => expect(hao.myFollows).toHaveLength(1))
  // Two feed requests, the first page and the next one, were made as a guest. Signing in adds none
  // and keeps all three posts.
  expect([hao.posts.items!.length, asked('getArticles')]).toEqual([3, 2])

  // Only now does the server tell whom they follow.
  await hao.discover.selectCategory('a')
  // Both categories are asked for twice, once as a guest and once as the user, since a guest's
  // accounts don't show who is followed.
  expect([hao.discover.accounts?.items?.length, asked('smType=a'), asked('smType=b')]).toEqual([1, 2, 2])
})

test('a guest who has seen no feed yet keeps their category, and gets the feed when it shows', async () => {
  await QvToken.setToken('')
  await rememberLoginUid('')
  new SelvoraHaoController().setSubTab('follow')
  const hao = openChannel()
  await vi.waitFor(() => expect(hao.discover.accounts?.items).toHaveLength(1))
  await hao.discover.selectCategory('b')
  await signIn()
  await vi.waitFor(() => expect([hao.myFollows.length, asked('smType=b')]).toEqual([1, 2]))
  // Signing in on the follow side renews the chosen category but leaves the feed unasked, as it
  // can't be seen yet.
  expect([hao.discover.category, asked('getArticles')]).toEqual(['b', 0])
  hao.setSubTab('recommend')
  await vi.waitFor(() => expect(hao.posts.items).toHaveLength(2))
})

test.each([
  ['ugc_type', (hao: SelvoraHaoController) => hao.discover.categoriesFailed],
  ['get_recommend_users', (hao: SelvoraHaoController) => hao.discover.accounts?.failure],
])('a guest whom %s refuses is offered a retry', async (path, failed) => {
  await QvToken.setToken('')
  await rememberLoginUid('')
  const working = answers[path]
  answers[path] = 401
  const hao = openChannel()
  await vi.waitFor(() => expect(failed(hao)).toBeTruthy())
  answers[path] = working
  await hao.discover.refresh()
  // The refresh brings the accounts back, and follows is still undefined because nobody has signed
  // in.
  expect([hao.discover.accounts?.items?.length, hao.follows]).toEqual([1, undefined])
})

test('a follow is sent once, and a remembered category shows it without a request', async () => {
  const { discover } = openChannel()
  await vi.waitFor(() => expect(discover.accounts?.items).toHaveLength(1))
  await discover.selectCategory('b')
  const account = discover.accounts!.items![0]!
  // Two follows at the same moment, then a third once they are done, must together send one
  // request.
  await Promise.all([followAccount(account), followAccount(account)])
  await followAccount(account)
  await discover.selectCategory('a')
  expect([discover.accounts!.items![0]!.isFollowed, asked('/followSelfMedia'), asked('smType=a')]).toEqual([
    true,
    1,
    1,
  ])
})

test('a toggle shows among the follows at once, and is taken back when it is refused', async () => {
  answers['/followSelfMedia'] = refusal
  const hao = openChannel()
  await vi.waitFor(() => expect([hao.myFollows.length, hao.worthFollowing.value?.length]).toEqual([1, 1]))
  // Not awaited yet, so the next line sees the list before the server has answered.
  const toggled = hao.toggleFollow(hao.worthFollowing.value![0]!)
  expect(hao.myFollows.map(({ id }) => id)).toEqual(['old', 'new'])
  // The list is read after the refusal has arrived, when the added account must be gone again.
  expect([await toggled, hao.myFollows.length, QvToast.current?.text]).toEqual([false, 1, '操作失败，请重试'])
})
