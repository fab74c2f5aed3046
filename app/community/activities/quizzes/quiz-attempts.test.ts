import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { QvToken } from '../../../core/server/token.ts'
import { keptState, pageOfRecords } from '../kept-state.ts'
import { filterQuizAttempts, QuizAttempt } from './quiz-attempt.ts'
import { QuizAttempts } from './quiz-attempts.ts'

const stored = keptState(
  'quiz',
  (fields) => fields,
  (fields) => fields,
)

beforeEach(() => QvToken.setToken(crypto.randomUUID()))
afterEach(() => {
  vi.useRealTimers()
})

const question = { id: 'q', stem: '?', options: ['a'], correctIndex: 0 }
const attempt = (id: string, more = {}) => ({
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

function loaded() {
  QuizAttempts.ensure()
  return QuizAttempts.list
}

test('a sign-in begins with two samples of the past, stored by the local clock and not under its token', async () => {
  vi.setSystemTime(new Date(2026, 2, 1, 7))
  const seeded = loaded()
  expect(stored.value).toMatchObject({
    demoSeeded: true,
    attempts: [
      {
        id: 'quiz-demo-knowledge',
        submittedAt: '2026-02-28T10:26:00.000',
        answers: { knowledge_7: 0, knowledge_8: 1 },
      },
      { id: 'quiz-demo-trade', submittedAt: '2026-02-27T20:16:00.000', correctCount: 10, resumeIndex: 11 },
    ],
  })
  const names = Array.from({ length: localStorage.length }, (_, i) => localStorage.key(i))
  expect(names.join()).not.toContain(QvToken.getToken())
  vi.setSystemTime(new Date(2026, 2, 5))
  expect(loaded()).toEqual(seeded)
})

test('broken and unfinished attempts are skipped', async () => {
  const attempts = [
    attempt('good'),
    attempt('unfinished', { submitted: false }),
    attempt('no stem', { questions: [question, { ...question, stem: '' }] }),
    attempt('no such option', { questions: [{ ...question, correctIndex: 1 }] }),
    null,
  ]
  stored.change(() => ({ demoSeeded: true, attempts }))
  expect(loaded()).toMatchObject([{ id: 'good' }])
})

test('an empty history stays empty', () => {
  stored.change(() => ({ demoSeeded: true, attempts: [] }))
  expect(loaded()).toEqual([])
})

test('the newest come first, twenty a page', () => {
  const times = { undated: null, b: '2026-01-01', a: '2026-01-01', c: '2026-01-02' }
  const attempts = Object.entries(times).map(([id, submittedAt]) =>
    QuizAttempt.fromJson(attempt(id, { submittedAt }))!,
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
