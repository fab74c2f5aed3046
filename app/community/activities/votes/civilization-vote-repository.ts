/*
 * Talks to the voting server and turns its loosely shaped answers into typed activities, settings
 * and candidates. Each call runs inside `asking`, so a bad id, a malformed answer and a failed
 * request surface as the same exception. `resultOf` checks the outer shape, then the parsers fill
 * gaps with defaults or give up a row that lacks what it needs. Whether voting is open is worked
 * out from the dates, not read from the server.
 */
import { parseDateTime } from '../../../core/formats/date-parsing.ts'
import { now } from '../../../core/formats/now.ts'
import {
  fieldNumber,
  fieldText,
  firstText,
  isFields,
  readRows,
  type Fields,
} from '../../../core/server/fields.ts'
import { QvHttp, wbId } from '../../../core/server/http.ts'
import { failingAs, oneLine, placeOfPage, surveyVotePlainText } from '../activity-server.ts'

/**
 * Goes out as a parameter for activities and as the last path segment for candidates.
 */
const pageSize = 10

/** Its message is fit for the user. */
export class CivilizationVoteException extends Error {}

export interface VotingActivity {
  activityId: string
  title: string
  intro: string
  imageUrl: string
  participantCount?: number
  startsAt?: Date
  endsAt: Date
}

export type VotingActivityStatus = 'upcoming' | 'open' | 'ended'

/** Observable. */
export function effectiveStatus(activity: Pick<VotingActivity, 'startsAt' | 'endsAt'>): VotingActivityStatus {
  // The start is inclusive and the end exclusive. A missing start counts as already begun.
  const time = now()
  if (activity.startsAt && time < activity.startsAt) return 'upcoming'
  return time < activity.endsAt ? 'open' : 'ended'
}

/**
 * Ended activities can still be entered; only upcoming ones cannot.
 */
export const canEnter = (activity: VotingActivity) => effectiveStatus(activity) !== 'upcoming'

/** One activity with its settings. */
export interface CivilizationVoteTopic {
  bizId: string
  title: string
  coverUrl: string
  gameIntro: string
  ruleIntro: string
  voteButtonText: string
  maxVotesPerDay: number
  endsAt: Date
  /** When it was fetched. */
  isOpen: boolean
}

/** A candidate. */
interface CivilizationVoteItem {
  optionId: string
  /** The candidate's own account, for which a vote is cast. */
  userId: string
  name: string
  intro: string
  mediaUrl: string
  totalVotes: number
  /** Only 0 takes votes. */
  confirmStatus: number
}

/** The voting server. Every call fails with a `CivilizationVoteException` only. */
export const CivilizationVoteRepository = {
  fetchPage: (page: number) =>
    asking(async () => {
      // Pages count from 1, so 0 or a negative number asks for the first page.
      const pageNo = Math.max(page, 1)
      const result = await resultOf('getTopicList', '投票列表响应格式异常', { pageNo, pageSize })
      return readPage(result, pageNo, parseVotingActivity)
    }),

  fetchTopic: (id: string) =>
    asking(async () => {
      // The id is checked inside the async function, so an invalid one rejects the promise instead
      // of throwing at the caller.
      const result = await resultOf(`topic/${wbId}/${inPath(id, '投票活动无效')}`, '投票详情响应格式异常')
      return parseCivilizationVoteTopic(result ?? fail('投票详情缺少数据'), id)
    }),

  fetchItems: (id: string, { page = 1 } = {}) =>
    asking(async () => {
      const pageNo = Math.max(page, 1)
      const path = `actors/${wbId}/${inPath(id, '投票活动无效')}/${pageNo}/${pageSize}`
      return readPage(await resultOf(path, '候选人列表响应格式异常'), pageNo, parseCivilizationVoteItem)
    }),

  /** Answers the words to show. */
  vote: (id: string, candidateUserId: string) =>
    asking(async () => {
      // Each part is checked and encoded before joining, so a slash within an id cannot add a path
      // segment.
      const target = [id, candidateUserId].map((part) => inPath(part, '投票对象无效')).join('/')
      const answer = await QvHttp.post(`/vrk-web/webuser-operation/vote/normal/${wbId}/${target}`)
      // The fixed words come last, for an answer that brings no text of its own.
      return firstText([answer.result, answer.message ?? answer.msg, '支持成功'])
    }),
}

const asking = <T>(call: () => Promise<T>) => failingAs(CivilizationVoteException, call)

/**
 * The return type `never` lets this stand after `??` or `||` without widening the type of the
 * expression.
 */
function fail(reason: string): never {
  throw new CivilizationVoteException(reason)
}

/** Dots alone would lead out of the path, encoded or not. */
const inPath = (id: string, invalid: string) =>
  /^\.{0,2}$/.test(id.trim()) ? fail(invalid) : encodeURIComponent(id.trim())

/**
 * An absent result is not an error here: the lists treat it as empty, while `fetchTopic` fails on
 * it. A result of another kind, such as a number, fails as malformed.
 */
async function resultOf(path: string, malformed: string, data?: Fields) {
  const { result } = await QvHttp.get(`/vrk-es-rest-api/vote/${path}`, { data })
  if (result === undefined || result === null) return undefined
  return isFields(result) ? result : fail(malformed)
}

function readPage<Item>(result: Fields = {}, asked: number, read: (row: Fields) => Item | undefined) {
  return { items: readRows(result.records, read), ...placeOfPage(result.current, result.pages, asked) }
}

/**
 * Absent nested settings read as empty objects, so the fields below them can be taken out without
 * checks.
 */
const inner = (value: unknown) => (isFields(value) ? value : {})

/**
 * Without an id or a title there is no activity to open or show, so the row yields undefined.
 */
function parseVotingActivity(row: Fields): VotingActivity | undefined {
  const [activityId, title] = [fieldText(row.bizId), oneLine(row.mstTitle)]
  if (!activityId || !title) return undefined
  return {
    activityId,
    title,
    intro: oneLine(row.description ?? row.mstContent),
    imageUrl: fieldText(row.qrcode),
    participantCount: fieldNumber(row.count),
    ...periodOf(row),
  }
}

function parseCivilizationVoteTopic(result: Fields, id: string): CivilizationVoteTopic {
  const config = inner(result.config)
  const { voteBtnText, maxVoteCountPerDay } = inner(config.voteConfig)
  const period = periodOf(result)
  // The requested id stands in when the server sends none. Settings that are missing have defaults
  // too, such as one vote a day.
  return {
    bizId: fieldText(result.bizId ?? id) || fail('投票活动无效'),
    title: oneLine(result.mstTitle),
    coverUrl: firstText([inner(config.baseConfig).pictureCoverUrl, result.qrcode]),
    gameIntro: surveyVotePlainText(result.gameIntro),
    ruleIntro: surveyVotePlainText(result.ruleIntro),
    voteButtonText: fieldText(voteBtnText),
    maxVotesPerDay: fieldNumber(maxVoteCountPerDay) ?? 1,
    endsAt: period.endsAt,
    isOpen: effectiveStatus(period) === 'open',
  }
}

/**
 * The account id is required because votes are cast for it, whereas the option id may be empty. A
 * missing `confirmSts` becomes 0, the value that takes votes.
 */
function parseCivilizationVoteItem(row: Fields): CivilizationVoteItem | undefined {
  const [userId, name] = [fieldText(row.webRegUserId), oneLine(row.mstoItemLbl)]
  if (!userId || !name) return undefined
  return {
    optionId: fieldText(row.mstoId),
    userId,
    name,
    intro: oneLine(row.intro),
    mediaUrl: fieldText(row.mediaUrl),
    totalVotes: fieldNumber(row.totalVotesNumber) ?? 0,
    confirmStatus: fieldNumber(row.confirmSts) ?? 0,
  }
}

/** An activity lasts whole days of the phone's calendar; without an end it is over. */
const periodOf = ({ startDate, endDate }: Fields) => ({
  startsAt: onDateOf(startDate, '00:00:00'),
  endsAt: onDateOf(endDate, '23:59:59') ?? new Date(),
})

function onDateOf(value: unknown, clock: string) {
  const written = fieldText(value)
  const time = parseDateTime(written)
  if (!time) return undefined
  // The first ten characters are the date, whose own dashes must not pass for an offset; only what
  // follows can hold a zone.
  const hasZone = /[Z+-]/i.test(written.slice(10))
  // '2026-05-01' with '23:59:59' becomes '2026-05-01T23:59:59', without a zone. A value with a
  // zone contributes its UTC date: '2026-05-01T02:00:00+08:00' gives 2026-04-30.
  return parseDateTime(`${(hasZone ? time.toISOString() : written).slice(0, 10)}T${clock}`)
}
