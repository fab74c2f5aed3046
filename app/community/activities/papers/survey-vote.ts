import { fieldNumber, fieldText, isFields, readRows, type Fields } from '../../../core/server/fields.ts'
import { oneLine, placeOfPage, surveyVotePlainText } from '../activity-server.ts'

/** Its message is meant for the user; it may be empty. */
export class SurveyVoteException extends Error {}

/** A quiz or a survey in its list. */
export interface SurveyVoteSummary {
  id: string
  title: string
  content: string
  /** Of its questions. */
  count: number
  headImage: string
  backgroundImage: string
}

export interface SurveyVotePage {
  items: SurveyVoteSummary[]
  page: number
  hasMore: boolean
}

export interface SurveyVoteDetail {
  title: string
  backgroundImage: string
  questions: SurveyVoteQuestion[]
}

export const QuestionType = { single: 1, multiple: 2, trueOrFalse: 3, blanks: 4, essay: 5 } as const
export type QuestionType = (typeof QuestionType)[keyof typeof QuestionType]

interface SurveyVoteOption {
  value: string
  label: string
}

export interface SurveyVoteQuestion {
  /** Its answer is sent under this name. */
  key: string
  type: QuestionType
  stem: string
  intro: string
  options: SurveyVoteOption[]
  blankCount: number
}

export const blankMarker = '___'

export function parseSurveyVotePage(envelope: unknown, asked: number): SurveyVotePage {
  const found = isFields(envelope) && (envelope.page ?? {})
  if (!isFields(found)) throw new SurveyVoteException('答题列表响应格式异常')
  const items = readRows(found.list, parseSurveyVoteSummary)
  return { items, ...placeOfPage(found.currPage, found.totalPage, asked) }
}

function parseSurveyVoteSummary(entry: Fields): SurveyVoteSummary | undefined {
  const [id, title] = [fieldText(entry.id), oneLine(entry.mstTitle)]
  if (!id || !title) return undefined
  return {
    id,
    title,
    content: oneLine(entry.mstContent),
    count: fieldNumber(entry.count) ?? 0,
    headImage: fieldText(entry.headImage),
    backgroundImage: fieldText(entry.backgroundImage),
  }
}

export function parseSurveyVoteDetail(envelope: unknown): SurveyVoteDetail {
  if (!isFields(envelope)) throw new SurveyVoteException('答题详情响应格式异常')
  const { topic } = envelope
  if (!isFields(topic)) throw new SurveyVoteException('答题详情缺少题目')
  return {
    title: oneLine(topic.mstTitle),
    backgroundImage: fieldText(topic.backgroundImage),
    questions: readRows(topic.questions, parseSurveyVoteQuestion),
  }
}

export function parseSurveyVoteQuestion(entry: Fields): SurveyVoteQuestion | undefined {
  const type = Object.values(QuestionType).find((known) => known === fieldNumber(entry.mstoType))
  const number = fieldText(entry.mstoId)
  const key = fieldText(entry.optionName) || (number && `P${number}`)
  const stem = surveyVotePlainText(entry.mstoItemLbl)
  if (!type || !key || !stem) return undefined
  return {
    key,
    type,
    stem,
    intro: surveyVotePlainText(entry.intro),
    options: readRows(entry.options, parseOption),
    blankCount: type === QuestionType.blanks ? stem.split(blankMarker).length - 1 : 0,
  }
}

function parseOption({ attrVal, attrLbl }: Fields) {
  const value = fieldText(attrVal)
  return value ? { value, label: oneLine(attrLbl) || value } : undefined
}

/** What the user has given for one question; its type tells which of them counts. */
export interface SurveyVoteInputs {
  chosen?: string
  chosenSet?: ReadonlySet<string>
  blanks?: readonly string[]
  essay?: string
}

/** The text that is sent; nothing while the question is unanswered. */
export function surveyVoteJoinedAnswer({ type, options }: SurveyVoteQuestion, inputs: SurveyVoteInputs) {
  switch (type) {
    case QuestionType.multiple:
      return joined(options.map(({ value }) => value).filter((value) => inputs.chosenSet?.has(value)))
    case QuestionType.blanks:
      return joined(inputs.blanks)
    case QuestionType.essay:
      return inputs.essay?.trim() || undefined
    default:
      return inputs.chosen?.trim() || undefined
  }
}

function joined(parts: readonly string[] = []) {
  const trimmed = parts.map((part) => part.trim())
  return trimmed.length && trimmed.every(Boolean) ? trimmed.join(',') : undefined
}
