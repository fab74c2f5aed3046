/*
 * Turns the server's answers into items and programmes, and passes reservations on to
 * MineAppointmentRepository; it holds no state of its own. Each fetch method hands the raw body to
 * its parse method, and both ways read a record through itemFields, which accepts either spelling
 * of a key. A malformed list throws, while a detail without a live gives undefined. The count of
 * coming reservations starts from the built-in catalogue, so a reserved item that only the server
 * lists isn't in it.
 */
import { parseRecordTime } from '../../core/formats/date-parsing.ts'
import type { ListPage } from '../../core/paged-list.ts'
import { fieldNumber, fieldText, isFields, readRows, type Fields } from '../../core/server/fields.ts'
import { QvHttp } from '../../core/server/http.ts'
import { MineAppointmentRepository } from '../../personal/reservations/appointment-repository.ts'
import { MineAppointment } from '../../personal/reservations/mine-appointment.ts'
import { pause } from '../../phone/waiting.ts'
import { fourKCatalogue } from './four-k-catalogue.ts'
import { fourKGroups, FourKLiveItem, type FourKContentGroup, type FourKHomeCategory } from './four-k-item.ts'

export interface FourKLiveListPageData extends ListPage<FourKLiveItem> {
  /**
   * Taken from the answer, not from the request; 1 where the answer has no number.
   */
  current: number
  /** 0 where the server doesn't count them. */
  pages: number
}

const listPath = '/vrk-web/live/get-live-list'
const detailPath = '/vrk-web/live/get-live-detail'
const pageSize = 10
/**
 * setReserved waits this long before it touches the store, so a button that shows itself busy does
 * so at least for this time.
 */
const reserveDelay = 240

/** The server's lives, and what the user has reserved of them. */
export const FourKLiveRepository = {
  async fetchList(
    category: FourKHomeCategory,
    page: number,
    { size = pageSize, isTop }: { size?: number; isTop?: number } = {},
  ): Promise<FourKLiveListPageData> {
    // Pages count from 1, and a size under 1 falls back to 10. For 'all' the status is undefined,
    // which leaves it out of the query.
    const data = {
      pageNo: Math.max(page, 1),
      pageSize: size < 1 ? pageSize : size,
      crtLiveStatus: category === 'all' ? undefined : fourKGroups[category].word,
      isTop,
    }
    console.debug(`[LiveList] GET ${listPath} ${JSON.stringify(data)}`)
    // The parser needs the size that was really sent. With a raw size of 0 any page with records
    // would count as full, and an answer without a page count would never end the list.
    const found = FourKLiveRepository.parseListPage(await QvHttp.get(listPath, { data }), data.pageSize)
    const { items, current, pages, hasMore } = found
    console.debug(`[LiveList] get-live-list 条数=${items.length} page=${current}/${pages} hasMore=${hasMore}`)
    return found
  },

  parseListPage(body: unknown, size: number): FourKLiveListPageData {
    // Throwing keeps a broken answer apart from a list that has simply come to its end.
    if (!isFields(body)) throw new Error('直播列表响应不是对象')
    const { result } = body
    if (!isFields(result)) throw new Error('直播列表缺少 result')
    const rows: unknown[] = Array.isArray(result.records) ? result.records : []
    const current = fieldNumber(result.current) ?? 1
    const pages = fieldNumber(result.pages) ?? 0
    // `hasMore` counts the rows received, not the items that could be read: ten rows with three
    // bad ones give 7 items, and still a full page of 10.
    return {
      items: readRows(rows, FourKLiveRepository.parseRecord),
      current,
      pages,
      // An empty page is the last, whatever the server has counted.
      hasMore: rows.length > 0 && (pages >= 1 ? current < pages : rows.length >= size),
    }
  },

  /** Nothing for a record without an id or a title. */
  parseRecord(record: Fields): FourKLiveItem | undefined {
    // `mlcrId` stands in for a missing `liveSubjectId`, and the one chosen fills both id fields of
    // the item.
    const fields = itemFields(record)
    const id = fields.liveSubjectId ?? fields.mlcrId
    return id && fields.title ? new FourKLiveItem({ ...fields, id, liveSubjectId: id }) : undefined
  },

  /** Nothing for an empty id, or an answer that holds no live. */
  async fetchLiveDetail(liveSubjectId: string) {
    const id = liveSubjectId.trim()
    if (!id) return undefined
    // Encoding keeps the id within one path segment: "../a?b" becomes "..%2Fa%3Fb" and can neither
    // climb the path nor begin a query.
    const path = `${detailPath}/${encodeURIComponent(id)}`
    console.debug(`[LiveList] GET ${path}`)
    const program = FourKLiveRepository.parseLiveDetail(await QvHttp.get(path), id)
    const plays = Boolean(program?.liveUrl ?? program?.replayUrl)
    console.debug(`[LiveList] get-live-detail id=${id} ${program?.title} ${program?.playStatus} url=${plays}`)
    return program
  },

  parseLiveDetail(body: unknown, requestedId: string) {
    const record = isFields(body) && liveRecordOf(body)
    if (!record) return undefined
    const fields = itemFields(record)
    // The id asked for comes before `mlcrId`, so a page opened by one id doesn't turn into
    // another. The inner `||` is needed because a blank request trims to an empty string, which
    // `??` would keep.
    const id = fields.liveSubjectId ?? (requestedId.trim() || fields.mlcrId)
    if (!id) return undefined
    // An answer without a status word is taken as living, so its address may play.
    const word = textOf(record, 'crtLiveStatus') ?? 'living'
    // A nameless live gets a general title here, where parseRecord would drop it: the user has
    // asked for this one.
    const program = new FourKLiveItem({ ...fields, id, title: fields.title || '直播' }).toLiveProgram()
    return program.copyWith({
      liveStatus: word,
      // A word that we don't know counts as live, but its address may be anything.
      liveUrl: word === 'living' ? program.liveUrl : undefined,
      chatSwitch: textOf(record, 'chatSwitch'),
    })
  },

  /** The reservation store is the only copy, so a view that asks follows the changes made anywhere. */
  isReserved: (id: string) => MineAppointmentRepository.isReserved(id),

  /** Answers whether it is reserved now. */
  async setReserved(id: string, reserved: boolean, item: FourKLiveItem) {
    await pause(reserveDelay)
    // Both calls are awaited, so a failure of the store rejects this promise and the caller can
    // tell the user.
    if (reserved) await MineAppointmentRepository.upsert(MineAppointment.fromFourK(item))
    else await MineAppointmentRepository.cancelByContentId(id)
    return reserved
  },

  /** The reserved items of the catalogue that are yet to begin. */
  upcomingReservations(): FourKLiveItem[] {
    // One moment serves both the catalogue and the comparison, so an item can't be built for one
    // time and judged by another.
    const now = new Date()
    // An item without a start time still counts; one that starts exactly now no longer does.
    return fourKCatalogue(now).filter(
      ({ id, status, startTime }) =>
        status === 'upcoming' && FourKLiveRepository.isReserved(id) && (!startTime || startTime > now),
    )
  },

  // Counted anew at each read, so it falls as start times pass, without a reservation being
  // changed.
  get upcomingReservationCount(): number {
    return FourKLiveRepository.upcomingReservations().length
  },

  findById: (id: string) => fourKCatalogue().find((item) => item.id === id),
}

/** The server spells its keys in two ways: `liveName` and `live_name`. */
const valueOf = (record: Fields, key: string) =>
  record[key] ?? record[key.replace(/[A-Z]/g, (letter) => `_${letter.toLowerCase()}`)]

/**
 * Empty text becomes undefined, so that the `??` of the callers can take over. The second spelling
 * is tried only for null or undefined: `liveName: null` leads to `live_name`, an empty `liveName`
 * doesn't.
 */
const textOf = (record: Fields, key: string) => fieldText(valueOf(record, key)) || undefined

const groups = Object.keys(fourKGroups) as FourKContentGroup[]

/**
 * A missing or unknown status word puts the item in the live group. The title stays an empty
 * string, which lets parseRecord reject the record and parseLiveDetail supply a name. One watcher
 * number fills both counts.
 */
function itemFields(record: Fields) {
  const word = textOf(record, 'crtLiveStatus')
  const watchers = fieldNumber(valueOf(record, 'watcherCnt'))
  return {
    liveSubjectId: textOf(record, 'liveSubjectId'),
    mlcrId: textOf(record, 'mlcrId'),
    group: groups.find((group) => fourKGroups[group].word === word) ?? 'live',
    title: textOf(record, 'liveName') ?? '',
    coverUrl: textOf(record, 'liveCoverUrl') ?? '',
    playUrl: textOf(record, 'playUrl'),
    watchingCount: watchers,
    viewCount: watchers,
    praiseCount: fieldNumber(valueOf(record, 'praiseCnt')),
    intro: textOf(record, 'intro'),
    h5HtmlUrl: textOf(record, 'h5HtmlUrl'),
    liveType: textOf(record, 'liveType'),
    screenOrient: textOf(record, 'screenOrient'),
    startTime: parseRecordTime(valueOf(record, 'visibleStartDt')),
    endTime: parseRecordTime(valueOf(record, 'visibleEndDt')),
  }
}

function liveRecordOf(body: Fields) {
  // The bare body counts as a record only if it has one of these keys, even with a null value;
  // otherwise an envelope such as `{ code: 200, result: null }` would pass for a live.
  const isLive = ['liveSubjectId', 'live_subject_id', 'liveName', 'live_name'].some((key) => key in body)
  // The first object wins: `result`, then `data`, then the body itself. A null `result` therefore
  // falls through to `data`.
  return [body.result, body.data, isLive && body].find(isFields)
}
