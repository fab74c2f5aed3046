/*
 * Checks how survey drafts are stored, resumed, submitted and closed, mostly by opening a second
 * drafts object on the same state and reading what the first one left. Each test begins with a new
 * random token, so it starts from the samples and not from another test's answers. Where damaged
 * or outdated state is needed, it is written straight into the store.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { QvToken } from '../../../core/server/token.ts'
import { keptState } from '../kept-state.ts'
import { TourismSurveyDrafts } from './survey-drafts.ts'
import { filterSurveyRecords } from './survey-record.ts'

/**
 * Passes the fields through unchanged, which lets a test write malformed state and look at exactly
 * what was stored.
 */
const stored = keptState(
  'survey',
  (fields) => fields,
  (fields) => fields,
)

beforeEach(() => QvToken.setToken(crypto.randomUUID()))
afterEach(() => void vi.useRealTimers())

/** As after a restart. */
function opened(surveys?: object) {
  // With demoSeeded set, the samples aren't added, and the drafts see just the given surveys.
  // Without an argument the stored state stays as it is.
  if (surveys) stored.change(() => ({ demoSeeded: true, surveys }))
  const drafts = new TourismSurveyDrafts()
  drafts.ensure()
  return drafts
}

test.each([
  ['all', ['service 6', 'travel 10', 'food 8', 'night 0']],
  ['pending', ['service 6']],
  ['submitted', ['travel 10', 'food 8']],
] as const)('the samples under the tab %s', async (tab, listed) => {
  // 'night' turns up under 'all' alone, being neither pending nor submitted.
  const records = filterSurveyRecords(opened().records(), tab)
  expect(records.map(({ surveyId, answeredCount }) => `${surveyId} ${answeredCount}`)).toEqual(listed)
})

test('choices and comments outlast a restart, and a submission leaves only its count', async () => {
  const before = opened()
  before.save('service', 'service_6', { comment: ' 好 ' })
  // The sample has answers to questions 0 to 5. A comment without an option doesn't count as an
  // answer, so the survey still resumes at 6, and at 7 once the option is chosen.
  expect(before.resumeIndex('service')).toBe(6)
  before.save('service', 'service_6', { option: 0 })
  const after = opened()
  expect(after.answerFor('service', 'service_6')).toEqual({ option: 0, comment: ' 好 ' })
  expect(after.resumeIndex('service')).toBe(7)

  after.submit('service')
  // Comes after the submission and must have no effect: the answers stay empty, and the count
  // remains the survey's full ten.
  after.save('service', 'service_0', { option: 1 })
  expect(opened().records()[1]).toMatchObject({
    submitted: true,
    answeredCount: 10,
    rewardStatus: 'pending',
  })
  expect(stored.value).toHaveProperty('surveys.service.answers', {})
})

test('two windows that answer side by side lose nothing of each other', async () => {
  // Both are opened on the same six answers before either saves. Each save has to build on what
  // the other has stored, which makes 6 + 3 = 9 in the store as well as in the older object.
  const [one, other] = [opened(), opened()]
  one.save('service', 'service_6', { option: 0 })
  other.save('service', 'service_7', { option: 1 })
  one.save('service', 'service_8', { option: 2 })
  expect([opened().answeredCount('service'), one.answeredCount('service')]).toEqual([9, 9])
})

test('what is saved late stays with the sign-in in which it began', async () => {
  const first = opened()
  await QvToken.setToken('another')
  // The object still belongs to the first token. Had the answer gone to the new sign-in, the count
  // below would be 7 and not the sample's 6.
  first.save('service', 'service_6', { option: 1 })
  expect(opened().answeredCount('service')).toBe(6)
})

test('a deadline closes a draft, and a sheet of another version counts no answers', async () => {
  // The sheet has version 1 where the other tests write 2, and 'broken', '?' and the 3 for food
  // are malformed on purpose: they must be passed over without an error.
  const answers = { service_0: { option: 1 }, service_1: 'broken' }
  const drafts = opened({
    night: { version: 2 },
    service: { version: 1, answers, reward: '?' },
    food: 3,
  })
  // One second before the deadline the survey is open, and at the deadline itself it is closed, so
  // the submission that follows is ignored.
  vi.setSystemTime(new Date(2026, 9, 20, 23, 59, 58))
  expect(drafts.isClosed('night')).toBe(false)
  expect(filterSurveyRecords(drafts.records(), 'pending')).toEqual([])
  vi.setSystemTime(new Date(2026, 9, 20, 23, 59, 59))
  drafts.submit('night')
  expect(drafts.records()).toMatchObject([
    { id: 'part_unknown', answeredCount: 0, rewardStatus: 'none' },
    { surveyId: 'night', closed: true, submitted: false },
  ])
})
