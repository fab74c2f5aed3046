/*
 * Turns a row of the server's access log into a record that a list can show. The row holds the
 * visit's own id, type and times, while `accessLog` inside it describes the item. `fromApi` reads
 * both and fills gaps from one with the other; a row without an id or anything to call it by is
 * dropped. The label table decides the kinds, for reading here as well as for writing elsewhere.
 */
import { firstRecordTime } from '../../core/formats/date-parsing.ts'
import { fieldNumber, fieldsFrom, fieldText, firstText, type Fields } from '../../core/server/fields.ts'
import { kindOfLabel } from '../kept-item.ts'

/** The server's word for each kind. */
export const browseHistoryLabels = {
  news: '资讯',
  video: '视频',
  live: '直播',
  radio: '广播',
  tv: '电视',
  vr: 'VR',
  snapshot: '随手拍',
  moment: '圈子动态',
  tip: '爆料',
}

/**
 * Derived from the table, so a kind added there needs no second entry here.
 */
export type BrowseHistoryKind = keyof typeof browseHistoryLabels

export const BrowseHistoryKind = {
  fromLabel: (label: string) => kindOfLabel(browseHistoryLabels, label),
}

/** One visit as it is listed. */
export interface BrowseHistoryRecord {
  /** Selects and deletes it. */
  logId: string
  /** Opens it. */
  contentId: string
  kind: BrowseHistoryKind
  typeLabel: string
  title: string
  cover: string
  source: string
  /**
   * The time of reading when the row has no readable time.
   */
  visitedAt: Date
  /**
   * Undefined when the log gives no number; `progress` then counts it as 0.
   */
  positionMs?: number
  durationMs?: number
  /** How much of a video was watched, from 0 to 1. */
  progress: number
  url: string
  summary: string
  liveSubjectId: string
}

export const BrowseHistoryRecord = {
  /** Nothing for a row that could be neither deleted nor shown. */
  fromApi(row: Fields): BrowseHistoryRecord | undefined {
    const logId = fieldText(row.id)
    const log = fieldsFrom(row.accessLog)
    const contentId = firstText([log.id, row.contentId])
    // The log id isn't a fallback here: a row with only `contentId` 8 is titled "8", but one with
    // nothing except its own id is dropped.
    const title = firstText([log.title, contentId])
    if (!logId || !title) return undefined
    // The label shown follows the kind, not the row: type '?' becomes news and reads 资讯.
    const kind = BrowseHistoryKind.fromLabel(fieldText(row.type)) ?? 'news'
    // The order is the priority: the first time that can be read wins.
    const times = [row.createTime, row.insDate, row.createDate, row.visitedAt, log.visitedAt]
    const positionMs = fieldNumber(log.positionMs)
    const durationMs = fieldNumber(log.durationMs)
    return {
      logId,
      contentId: contentId || logId,
      kind,
      typeLabel: browseHistoryLabels[kind],
      title,
      cover: fieldText(log.cover),
      source: fieldText(log.source),
      visitedAt: firstRecordTime(times) ?? new Date(),
      positionMs,
      durationMs,
      progress: progressOf(positionMs, durationMs),
      url: fieldText(log.url),
      summary: fieldText(log.summary),
      liveSubjectId: fieldText(log.liveSubjectId),
    }
  },
}

/**
 * 30,000 of 120,000 ms gives 0.25, and a position past the end gives 1. Without a duration above
 * zero nothing is divided, and the answer is 0.
 */
const progressOf = (position = 0, duration = 0) =>
  duration > 0 ? Math.min(Math.max(position / duration, 0), 1) : 0
