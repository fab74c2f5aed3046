import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { loseNextAnswer } from '../../../../tests/lost-answer.ts'
import { serveApi } from '../../../../tests/server.ts'
import { QvHttp } from '../../../core/server/http.ts'
import { QvToken } from '../../../core/server/token.ts'
import { QvStorage } from '../../../core/storage.ts'
import { keptState } from '../kept-state.ts'
import { CivilizationVoteRepository as Server, effectiveStatus } from './civilization-vote-repository.ts'
import { ranked, VotingRepository } from './voting-repository.ts'

const stored = keptState(
  'vote',
  (fields) => fields,
  (fields) => fields,
)

beforeEach(async () => {
  vi.useFakeTimers({ now: new Date(2026, 5, 30, 12), toFake: ['Date'] })
  await QvStorage.init()
  await QvHttp.init()
})
afterEach(() => void vi.useRealTimers())

const ok = (result: unknown) => ({ code: 200, result })
const no = (msg: string) => ({ code: 500, msg })

/** Any activity is open and has three candidates, one to a page. */
function serveVotes(instead: (path: string) => unknown = () => undefined) {
  return serveApi(async ({ url }) => {
    const own = await instead(url)
    if (own) return own
    if (url.includes('/normal/')) return ok('')
    if (url.includes('/topic/'))
      return ok({ endDate: '2026-07-09', config: { voteConfig: { maxVoteCountPerDay: 3 } } })
    const page = Number(/(\d+)\/10/.exec(url)![1])
    const row = { webRegUserId: `u${page}`, mstoItemLbl: `候选${page}`, totalVotesNumber: page === 2 ? 9 : 5 }
    return ok({ records: [{ ...row, confirmSts: page === 3 ? 1 : null }], pages: 3 })
  })
}

async function voteIn(activityId: string, place = 0) {
  const view = await VotingRepository.loadDetail(activityId)
  return VotingRepository.submit(view.candidates[place]!, view)
}

test('the list shows what it can of odd rows', async () => {
  const records = [
    {
      bizId: 1,
      mstTitle: '<b>甲</b>',
      description: '',
      mstContent: '文',
      count: 12.7,
      endDate: '2026-06-30 10:00:00',
    },
    {
      bizId: 2,
      mstTitle: '乙',
      mstContent: '文',
      count: '多',
      startDate: '2026-07-01',
      endDate: '2026-07-09',
    },
    { bizId: 3, mstTitle: '丙', endDate: '2026-06-30T02:00:00+08:00' },
    { bizId: 4, mstTitle: '丁', endDate: '不久' },
    { bizId: 5, mstTitle: '<p> </p>' },
    { mstTitle: '戊' },
    null,
  ]
  const { seen } = await serveApi(() => ok({ records, current: '3', pages: 3 }))
  const { items, hasMore } = await Server.fetchPage(-2)
  expect(seen[0]!.url).toContain('pageNo=1&pageSize=10')
  expect(hasMore).toBe(false)
  expect(items.map((one) => [one.title, one.intro, one.participantCount, effectiveStatus(one)])).toEqual([
    ['甲', '', 12, 'open'],
    ['乙', '文', undefined, 'upcoming'],
    ['丙', '', undefined, 'ended'],
    ['丁', '', undefined, 'ended'],
  ])
})

test.each([
  ['投票列表响应格式异常', [], () => Server.fetchPage(1)],
  ['投票详情缺少数据', null, () => Server.fetchTopic('1')],
  ['候选人列表响应格式异常', 'none', () => Server.fetchItems('1')],
  ['投票活动无效', {}, () => Server.fetchTopic(' ')],
  ['投票对象无效', {}, () => Server.vote('1', '..')],
])('fails with %s', async (words, result, call) => {
  await serveApi(() => ok(result))
  await expect(call()).rejects.toThrow(words)
})

test.each([
  [{ result: ' 谢谢 ', msg: '成功' }, '谢谢'],
  [{ msg: '成功' }, '成功'],
  [{ message: '', msg: '成功' }, '支持成功'],
])('a vote answered with %j says %s; its ids stay inside the path', async (answer, words) => {
  const { seen } = await serveApi(() => ({ code: 200, ...answer }))
  expect(await Server.vote('a/b', 'c?d')).toBe(words)
  expect(seen[0]!.url).toContain('/vote/normal/1/a%2Fb/c%3Fd')
})

test('all pages of candidates are ranked, and a page that fails is no empty list', async () => {
  await serveVotes((path) => path.includes('/broken/3/') && no('繁忙'))
  const view = await VotingRepository.loadDetail('7')
  expect(ranked(view).map(({ id, canVote }) => `${id} ${canVote}`)).toEqual([
    'u2 true',
    'u1 true',
    'u3 false',
  ])
  await expect(VotingRepository.loadDetail('broken')).rejects.toThrow('繁忙')
})

test('a server whose pages never end is asked 21 times', async () => {
  const endless = ok({ records: [{ webRegUserId: 1, mstoItemLbl: '甲' }], current: 1, pages: 2 })
  await serveVotes((path) => path.includes('/actors/') && endless)
  expect((await VotingRepository.loadDetail('7')).candidates).toHaveLength(21)
})

test('one vote a day, whatever limit the server names', async () => {
  const { seen } = await serveVotes()
  expect(await voteIn('7')).toMatchObject({
    status: 'success',
    view: { dailyLimit: 3, votedCandidateId: 'u1' },
  })
  expect((await voteIn('7')).status).toBe('usedUp')
  vi.setSystemTime(new Date(2026, 6, 1))
  expect((await voteIn('7')).status).toBe('success')
  vi.setSystemTime(new Date(2026, 6, 10))
  expect((await voteIn('7')).status).toBe('closed')
  expect(seen.filter(({ method }) => method === 'POST')).toHaveLength(2)
})

test.each([
  ['已投过，活动结束', 'usedUp'],
  ['通道关闭', 'closed'],
  ['选手不存在', 'missing'],
  ['繁忙', 'failed'],
])('the refusal %s is %s, and leaves no ballot', async (words, status) => {
  await serveVotes((path) => path.includes('/normal/') && no(words))
  expect((await voteIn('7')).status).toBe(status)
  expect(stored.value).toEqual({})
})

test('a vote is counted on the candidates shown, whatever becomes of their list', async () => {
  let voted = false
  await serveVotes((path) =>
    path.includes('/normal/') ? void (voted = true) : voted && path.includes('/actors/') && no('繁忙'),
  )
  const { view } = await voteIn('7')
  expect([view!.votedCandidateId, ...view!.candidates.map(({ votes }) => votes)]).toEqual(['u1', 6, 9, 5])
  // The list comes again, but hasn't counted it yet.
  voted = false
  expect((await VotingRepository.loadDetail('7')).candidates[0]!.votes).toBe(6)
})

test('a slow vote keeps one cast meanwhile, and stays with its sign-in', async () => {
  const [asked, answered] = [Promise.withResolvers<void>(), Promise.withResolvers<void>()]
  await serveVotes((path) => path.includes('/normal/1/slow') && (asked.resolve(), answered.promise))
  await QvToken.setToken('first')
  const slow = voteIn('slow')
  await asked.promise
  await voteIn('quick')
  await QvToken.setToken('second')
  answered.resolve()
  await slow
  expect((await VotingRepository.loadRecords(1)).items).toEqual([])
  await QvToken.setToken('first')
  const { items } = await VotingRepository.loadRecords(1)
  expect(items.map(({ activityId }) => activityId).toSorted()).toEqual(['quick', 'slow'])
  expect(items[0]!.endsAt).toEqual(new Date(2026, 6, 9, 23, 59, 59))
})

test('records come twenty to a page, newest first, each once and only if they can be read', async () => {
  const record = (id: number, votedAt: string) => ({
    id,
    activityId: 7,
    candidateId: 1,
    requestId: id,
    votes: '1',
    votedAt,
  })
  const records = Array.from({ length: 40 }, (_, i) => record(59 - i, '2026-06-01T08:00:00'))
  records.push(record(99, '2026-06-02'), record(59, '2026-06-03'), record(98, 'yesterday'))
  stored.change(() => ({ records }))
  const pages = await Promise.all([0, 1, 2, 3, 4].map(VotingRepository.loadRecords))
  expect(pages.map(({ items, hasMore }) => [items.length, items[0]?.id, hasMore])).toEqual([
    [0, undefined, false],
    [20, '99', true],
    [20, '39', true],
    [1, '59', false],
    [0, undefined, false],
  ])
})

test.each([
  ['the same candidate', 0, 'success'],
  ['another, who doesn’t get it', 1, 'usedUp'],
])('a vote whose answer was lost counts at the next try, for %s', async (_, next, status) => {
  const answers = [ok(''), no('今日次数已用完')]
  await serveVotes((path) => (path.includes('/normal/') ? answers.shift() : undefined))
  loseNextAnswer()
  expect((await voteIn('1')).status).toBe('failed')
  expect(await voteIn('1', next)).toMatchObject({ status, view: { votedCandidateId: 'u1' } })
  expect((await VotingRepository.loadRecords(1)).items).toMatchObject([{ candidateId: 'u1' }])
})

test('a vote that was cast on another phone stays used up, however often it is tried', async () => {
  await serveVotes((path) => path.includes('/normal/') && no('今日次数已用完'))
  for (const _ of [1, 2])
    expect(await voteIn('1')).toMatchObject({ status: 'usedUp', message: '今日次数已用完' })
})
