import { afterEach, expect, onTestFinished, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { show, showApp } from '../../../../tests/show.tsx'
import { signInAtStudio } from '../../../../tests/signed-in.ts'
import { LoginGuard } from '../../../account/login-guard.ts'
import { QvNavigator } from '../../../core/navigator/navigator.ts'
import { QvHttp } from '../../../core/server/http.ts'
import { QvScore } from '../../../core/server/score.ts'
import { QvToken } from '../../../core/server/token.ts'
import { keptState, localDay } from '../kept-state.ts'
import { VoteDetailPage } from './vote-detail-page.tsx'
import { TimeLeft } from './vote-labels.tsx'
import { TavrinVotePage } from './vote-page.tsx'
import { VoteRecordsPage } from './vote-records-page.tsx'
import { VotingRepository } from './voting-repository.ts'

const stored = keptState(
  'vote',
  (fields) => fields,
  (fields) => fields,
)

const button = (name: string) => page.getByRole('button', { name, exact: true })
const card = (words: string) => page.getByRole('article').filter({ hasText: words }).last()
const sees = (words: string) => expect.element(page.getByText(words, { exact: true }).last()).toBeVisible()
const confirm = () => page.getByRole('dialog').getByRole('button', { name: '投票' }).click()

async function open(route: string, args?: unknown) {
  await showApp([
    { name: '/', page: () => null },
    { name: '/tavrin-vote', page: TavrinVotePage },
    { name: '/tavrin-vote-detail', page: VoteDetailPage },
    { name: '/tavrin-vote-records', page: VoteRecordsPage },
  ])
  return { closed: QvNavigator.push(route, args) }
}

afterEach(() => void vi.restoreAllMocks())

test('a confirmed vote uses up the day, shows in the ranking and makes the list load again', async () => {
  await signInAtStudio('13919104001')
  const asked = vi.spyOn(QvHttp, 'get')
  await open('/tavrin-vote')
  await card('环岛帆船赛').getByRole('heading').click()
  expect(QvNavigator.currentRoute).toBe('/tavrin-vote')
  await card('夜市必吃榜').getByRole('button', { name: '投票' }).click()
  await expect.element(card('港口糖画').getByRole('button', { name: '已结束' })).toBeDisabled()
  await button('为它加油').first().click()
  await button('取消').click()
  await button('为它加油').nth(1).click()
  await confirm()
  await expect.element(card('东门炭烤鱿鱼').getByRole('button', { name: '已投票' })).toBeDisabled()
  expect(button('今日已用完').elements()).toHaveLength(5)
  await sees('今日剩余 0 票')
  await page.getByRole('tab', { name: '投票结果' }).click()
  await expect.element(card('东门炭烤鱿鱼').getByText('今日已投')).toBeVisible()
  QvNavigator.maybePop()
  await vi.waitFor(() =>
    expect(asked.mock.calls.filter(([path]) => path.endsWith('getTopicList'))).toHaveLength(2),
  )
})

test('the next user finds the day’s vote unused', async () => {
  await signInAtStudio('13928001300')
  await open('/tavrin-vote')
  await card('夜市必吃榜').getByRole('button', { name: '投票' }).click()
  await button('为它加油').first().click()
  await confirm()
  await sees('今日剩余 0 票')
  await signInAtStudio('13928001301')
  await sees('今日剩余 1 票')
})

test('a vote that another window has cast shows at the next try', async () => {
  await signInAtStudio('13919104008')
  await open('/tavrin-vote-detail', { activityId: '4001' })
  await button('投票').first().click()
  const ballot = { day: localDay(), votedCandidateId: '某人', requestId: 'a' }
  stored.change(() => ({ activities: { 4001: ballot } }))
  await confirm()
  await sees('今日剩余 0 票')
})

test('a vote that was left open brings a new one the next day, whatever the server answers then', async () => {
  await signInAtStudio('13919104007')
  const ballot = { day: localDay(), votedCandidateId: '某人', requestId: 'a' }
  stored.change(() => ({ activities: { 4001: ballot } }))
  await open('/tavrin-vote-detail', { activityId: '4001' })
  await sees('今日剩余 0 票')
  const hidden = vi.spyOn(document, 'hidden', 'get').mockReturnValue(true)
  document.dispatchEvent(new Event('visibilitychange'))
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 86_400_000 })
  onTestFinished(() => void vi.useRealTimers())
  const reload = vi.spyOn(VotingRepository, 'loadDetail').mockRejectedValueOnce(new Error('busy'))
  hidden.mockRestore()
  document.dispatchEvent(new Event('visibilitychange'))
  await sees('今日剩余 1 票')
  expect(reload).toHaveBeenCalledOnce()
})

test('signing in casts nothing', async () => {
  await signInAtStudio('13919104002')
  const token = QvToken.getToken()
  await QvToken.clearToken()
  vi.spyOn(LoginGuard, 'ensureLoggedIn').mockImplementationOnce(async () => !(await QvToken.setToken(token)))
  const { closed } = await open('/tavrin-vote-detail', { activityId: 4001 })
  await button('投票').first().click()
  await expect.element(button('投票').first()).toBeEnabled()
  QvNavigator.maybePop()
  expect([QvNavigator.currentRoute, await closed]).toEqual(['/', false])
})

test('a vote earns its points also when its page is left meanwhile', async () => {
  await signInAtStudio('13919104003')
  const earned = vi.spyOn(QvScore, 'set')
  await open('/tavrin-vote-detail', { activityId: '4001' })
  await button('投票').first().click()
  const { post } = QvHttp
  vi.spyOn(QvHttp, 'post').mockImplementationOnce((...call) => (QvNavigator.maybePop(), post(...call)))
  await confirm()
  await vi.waitFor(() => expect(earned).toHaveBeenCalledWith('参与投票积分'))
  expect(QvNavigator.currentRoute).toBe('/')
})

test('a vote shows and earns its points while its candidates are slow to come again', async () => {
  await signInAtStudio('13919104006')
  const earned = vi.spyOn(QvScore, 'set')
  await open('/tavrin-vote-detail', { activityId: '4001' })
  await button('投票').first().click()
  const asked = vi.spyOn(QvHttp, 'get').mockReturnValue(new Promise(() => {}))
  await confirm()
  await expect.element(card('林海燕').getByRole('button', { name: '已投票' })).toBeVisible()
  expect(earned).toHaveBeenCalledOnce()
  expect(asked.mock.calls.map(([path]) => path)).toContain('/vrk-es-rest-api/vote/topic/1/4001')
})

test('an ended activity that fails to load is tried again, and only leads back', async () => {
  await signInAtStudio('13919104004')
  const asked = vi.spyOn(QvHttp, 'get').mockRejectedValue(new Error('down'))
  await open('/tavrin-vote-detail', { activityId: '4007', tab: 'results' })
  await sees('投票活动加载失败，请重试')
  asked.mockRestore()
  await button('重试').click()
  await sees('第1名')
  await button('返回活动列表').click()
  expect(QvNavigator.currentRoute).toBe('/')
})

test('my votes stand under their days, know when an activity ended, and pass on a change', async () => {
  await signInAtStudio('13919104005')
  const record = (id: string, activityId: string, candidateId: string, votedAt: string, endsAt?: string) => ({
    id,
    requestId: id,
    activityId,
    candidateId,
    votes: 1,
    votedAt,
    endsAt,
  })
  const records = [
    record('a', '4001', '某人', '2025-03-05T09:07'),
    record('b', 'practice', 'coast_cleanup', '2025-03-05T08:00'),
    record('c', '4007', '旧戏', '2025-03-04T23:59', '2025-03-09T23:59:59'),
  ]
  stored.change(() => ({ records }))
  const { closed } = await open('/tavrin-vote-records')
  await expect.element(card('海岸清洁行动').getByText('最美文明实践场景')).toBeVisible()
  await expect.element(card('海岸清洁行动').getByText('进行中')).toBeVisible()
  await expect.element(card('旧戏').getByText('已结束')).toBeVisible()
  const days = page.getByRole('heading', { level: 2 }).elements()
  expect(days.map((day) => day.textContent)).toEqual(['2025年3月5日', '2025年3月4日'])

  await card('某人').click()
  await button('返回投票').click()
  await button('投票').first().click()
  await confirm()
  await sees('已投票')
  QvNavigator.maybePop()
  await sees('今天')
  QvNavigator.maybePop()
  expect(await closed).toBe(true)
})

test.each([
  [-1, '已结束'],
  [10, '距结束 1 小时'],
  [24 * 60 - 1, '距结束 23 小时'],
  [47 * 60, '距结束 1 天'],
])('%i minutes before the end: %s', async (minutes, words) => {
  await show(<TimeLeft endsAt={new Date(Date.now() + minutes * 60_000)} />)
  await sees(words)
})
