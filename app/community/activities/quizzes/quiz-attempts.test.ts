import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { QvToken } from '../../../core/server/token.ts'
import { QvStorage } from '../../../core/storage.ts'
import { KeptState, pageOfRecords } from '../kept-state.ts'
import { filterQuizAttempts, QuizAttempt } from './quiz-attempt.ts'
import { QuizAttempts } from './quiz-attempts.ts'

beforeEach(() => QvToken.setToken(crypto.randomUUID()))
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

const question = { id: 'q', stem: '?', options: ['a'], correctIndex: 0 }
const stored = (id: string, more = {}) => ({
  id,
  categoryId: 'trade',
  version: 1,
  questions: [question],
  answers: {},
  elapsedSeconds: 1,
  resumeIndex: 0,
  submitted: true,
  ...more,
})

async function loaded() {
  await QuizAttempts.current.ensure()
  return QuizAttempts.current.list
}

test('a sign-in begins with two samples of the past, stored by the local clock and not under its token', async () => {
  vi.setSystemTime(new Date(2026, 2, 1, 7))
  const set = vi.spyOn(QvStorage, 'set')
  const seeded = await loaded()
  expect(new KeptState('quiz').read()).toMatchObject({
    demoSeeded: true,
    attempts: [
      {
        id: 'quiz-demo-knowledge',
        submittedAt: '2026-02-28T10:26:00.000',
        answers: { knowledge_7: 0, knowledge_8: 1 },
      },
      { id: 'quiz-demo-trade', submittedAt: '2026-02-28T20:16:00.000', correctCount: 10, resumeIndex: 11 },
    ],
  })
  expect(set.mock.calls[0]![0]).not.toContain(QvToken.getToken())
  vi.setSystemTime(new Date(2026, 2, 5))
  await QuizAttempts.current.reload()
  expect(QuizAttempts.current.list).toEqual(seeded)
})

test('broken attempts are skipped and unfinished ones dropped for good', async () => {
  const kept = new KeptState('quiz')
  const attempts = [
    stored('good'),
    stored('unfinished', { submitted: false }),
    stored('no stem', { questions: [question, { ...question, stem: '' }] }),
    stored('no such option', { questions: [{ ...question, correctIndex: 1 }] }),
    null,
  ]
  await kept.write({ demoSeeded: true, attempts })
  expect(await loaded()).toMatchObject([{ id: 'good' }])
  expect(kept.read()!.attempts).toHaveLength(1)
})

test('an empty history stays empty, and a refused write fails only once', async () => {
  await new KeptState('quiz').write({ demoSeeded: true, attempts: [] })
  expect(await loaded()).toEqual([])
  await QvToken.setToken('next')
  vi.spyOn(QvStorage, 'set').mockResolvedValue(false)
  await expect(loaded()).rejects.toThrow('quiz persist failed')
  expect(await loaded()).toHaveLength(2)
})

test('the newest come first, twenty a page', () => {
  const times = { undated: null, b: '2026-01-01', a: '2026-01-01', c: '2026-01-02' }
  const attempts = Object.entries(times).map(([id, submittedAt]) =>
    QuizAttempt.fromJson(stored(id, { submittedAt }))!,
  )
  expect(filterQuizAttempts(attempts).map(({ id }) => id)).toEqual(['c', 'a', 'b', 'undated'])
  const pages = [0, 1, 2, 3].map((page) => pageOfRecords(Array(40).fill(attempts[0]), page))
  expect(pages.map(({ items, hasMore }) => `${items.length} ${hasMore}`)).toEqual([
    '0 false',
    '20 true',
    '20 false',
    '0 false',
  ])
})
