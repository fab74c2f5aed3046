/*
 * Defines the sheet that holds one survey's answers, and converts maps of sheets to plain storable
 * objects and back. Reading replaces or drops damaged values instead of failing, so one bad field
 * does not cost the other sheets. New and seeded sheets both start from `newSheet`, which sets the
 * current version.
 */
import { parseDateTime } from '../../../core/formats/date-parsing.ts'
import { fieldText, isFields, oneOf, type Fields } from '../../../core/server/fields.ts'
import { storedTime } from '../kept-state.ts'
import { TourismSurveyCatalog } from './survey-catalog.ts'

const rewardStatuses = ['none', 'eligible', 'pending', 'credited'] as const
export type SurveyRewardStatus = (typeof rewardStatuses)[number]

export interface TourismSurveyAnswer {
  option?: number
  comment: string
}

/** What the user has given for one survey. */
export interface SurveySheet {
  version: number
  participationId: string
  submitted: boolean
  closed: boolean
  savedAt?: Date
  submittedAt?: Date
  reward: SurveyRewardStatus
  answers: Map<string, TourismSurveyAnswer>
}

/** The answers of other versions belong to other questions. */
export const sheetVersion = 2

/**
 * `more` is spread last and overrides the defaults. Each call makes its own answers map, so sheets
 * never share one by default.
 */
export const newSheet = (surveyId: string, more?: Partial<SurveySheet>): SurveySheet => ({
  version: sheetVersion,
  participationId: `part_${surveyId}`,
  submitted: false,
  closed: false,
  reward: 'none',
  answers: new Map(),
  ...more,
})

/** What every sign-in begins with: a sheet in each state. */
export function seededSheets() {
  // Up to six questions get option 0, which leaves the survey begun but unfinished if it has more
  // than six.
  const begun = TourismSurveyCatalog.questionsOf('service').slice(0, 6)
  // Months count from 0 in `Date`, so `new Date(2026, 9, 26, 15, 20)` is 26 October.
  const seeds: Record<string, Partial<SurveySheet>> = {
    service: {
      savedAt: new Date(2026, 9, 26, 15, 20),
      reward: 'eligible',
      answers: new Map(begun.map(({ id }) => [id, { option: 0, comment: '' }])),
    },
    travel: { submitted: true, submittedAt: new Date(2026, 9, 25, 10, 30), reward: 'credited' },
    food: { submitted: true, submittedAt: new Date(2026, 9, 23, 18, 15), reward: 'credited' },
    night: { closed: true },
  }
  return new Map(Object.entries(seeds).map(([id, seed]) => [id, newSheet(id, seed)]))
}

/**
 * Values such as 1.5 or '2' become undefined, so a damaged option reads as unanswered.
 */
const integer = (value: unknown) => (Number.isInteger(value) ? (value as number) : undefined)

/** The members of a stored object that are objects themselves. */
function readEach<Value>(stored: unknown, read: (json: Fields) => Value) {
  const members = Object.entries(isFields(stored) ? stored : {})
  // `flatMap` removes one level of arrays, hence the pair inside an outer array; an empty array
  // drops the member.
  return new Map(members.flatMap(([id, json]) => (isFields(json) ? [[id, read(json)] as const] : [])))
}

const writeEach = <Value>(values: Map<string, Value>, write: (value: Value) => Fields) =>
  Object.fromEntries([...values].map(([id, value]) => [id, write(value)]))

/**
 * A missing version becomes 0, which differs from `sheetVersion`, so the drafts do not use that
 * sheet's answers.
 */
export const readSheets = (stored: unknown) =>
  readEach<SurveySheet>(stored, (json) => ({
    version: integer(json.version) ?? 0,
    participationId: fieldText(json.participationId) || 'part_unknown',
    submitted: json.submitted === true,
    closed: json.closed === true,
    savedAt: parseDateTime(fieldText(json.savedAt)),
    submittedAt: parseDateTime(fieldText(json.submittedAt)),
    reward: oneOf(rewardStatuses, json.reward) ?? 'none',
    answers: readEach(json.answers, ({ option, comment }) => ({
      option: integer(option),
      comment: String(comment ?? ''),
    })),
  }))

/**
 * An absent option is written as null, which `integer` turns back into undefined on reading. Maps
 * become plain objects at both levels, sheets and answers.
 */
export const writeSheets = (sheets: Map<string, SurveySheet>) =>
  writeEach(sheets, (sheet) => ({
    ...sheet,
    savedAt: storedTime(sheet.savedAt),
    submittedAt: storedTime(sheet.submittedAt),
    answers: writeEach(sheet.answers, ({ option, comment }) => ({ option: option ?? null, comment })),
  }))
