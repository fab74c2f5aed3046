import { QvDate } from '../core/formats/date.ts'
import { isSameDay } from '../core/formats/days.ts'
import { AppLanguage, text } from '../core/language.ts'

export type LiveContentType = 'video' | 'graphic'
export type LivePlayStatus = 'live' | 'upcoming' | 'ended'
/** What a live room plays: a stream, a film to seek in, or nothing behind a poster. */
export type LiveRoomPlaybackKind = 'liveStream' | 'vod' | 'endedPoster'

type Derived =
  | 'copyWith'
  | 'effectiveLiveSubjectId'
  | 'playbackKind'
  | 'isSeekablePlayback'
  | 'chatEnabled'
  | 'metricLabel'
  | 'statusLabel'
export type LiveProgramFields = Partial<Omit<LiveProgram, Derived>>

/** A live programme, wherever it shows: in lists, rooms, reservations and the history. */
export class LiveProgram {
  readonly id: string = ''
  /** Its room on the server. */
  readonly liveSubjectId?: string
  /** The server's word: living, wait, preview, replay or end. */
  readonly liveStatus?: string
  readonly title: string = ''
  readonly summary: string = ''
  readonly cover: string = ''
  readonly contentType: LiveContentType = 'video'
  /** Where it came from; "live" and "slow" have a room on the server. */
  readonly category: string = ''
  readonly playStatus: LivePlayStatus = 'live'
  readonly source: string = ''
  readonly viewerCount?: number
  readonly onlineCount?: number
  readonly readCount?: number
  readonly quality?: string
  readonly h5Url?: string
  /** The replay, or the trailer of a preview. */
  readonly replayUrl?: string
  readonly liveUrl?: string
  readonly intro?: string
  readonly likeCount?: number
  readonly chatSwitch?: string
  readonly startsAt?: Date
  readonly endsAt?: Date
  readonly verified: boolean = false
  readonly actionLabel: string = '进场'

  constructor(fields: LiveProgramFields & { id: string }) {
    const given = Object.entries(fields).filter(([, value]) => value !== undefined)
    Object.assign(this, Object.fromEntries(given))
  }

  copyWith(changes: LiveProgramFields) {
    return new LiveProgram({ ...this, ...changes })
  }

  get effectiveLiveSubjectId() {
    return this.liveSubjectId?.trim() || this.id.trim()
  }

  get playbackKind(): LiveRoomPlaybackKind {
    const told = serverStates.get(this.liveStatus?.trim())
    if (told) return told.plays
    if (this.playStatus === 'live') return 'liveStream'
    return this.playStatus === 'upcoming' || this.replayUrl?.trim() ? 'vod' : 'endedPoster'
  }

  get isSeekablePlayback() {
    return this.playbackKind === 'vod'
  }

  get chatEnabled() {
    return this.chatSwitch?.trim().toLowerCase() === 'open'
  }

  get metricLabel() {
    return this.contentType === 'graphic'
      ? `${formatFourKCount(this.readCount ?? 0)}次阅读`
      : `${formatFourKCount(this.viewerCount ?? 0)}人观看`
  }

  get statusLabel() {
    const told = serverStates.get(this.liveStatus?.trim())
    if (told?.label) return told.label
    if (told || this.playStatus === 'live') return this.contentType === 'graphic' ? '图文直播' : '直播中'
    if (this.playStatus === 'upcoming') return '未开始'
    return this.replayUrl ? '回放' : '已结束'
  }
}

const serverStates = new Map<string | undefined, { plays: LiveRoomPlaybackKind; label?: string }>([
  ['living', { plays: 'liveStream' }],
  ['wait', { plays: 'endedPoster', label: '未开始' }],
  ['preview', { plays: 'vod', label: '直播预告' }],
  ['replay', { plays: 'vod', label: '直播回放' }],
  ['end', { plays: 'endedPoster', label: '已结束' }],
])

/** 9999, 1.2万, 2万. */
export const formatFourKCount = (count: number) =>
  count < 10_000 ? String(count) : `${(count / 10_000).toFixed(1).replace(/\.0$/, '')}万`

const compact = (value: number) => (Number.isInteger(value) ? String(value) : value.toFixed(1))

export function watchAudienceFigure(count: number, english = AppLanguage.locale === 'en') {
  if (!english || count < 10_000) return formatFourKCount(Math.max(count, 0))
  return count < 100_000_000 ? `${compact(count / 1000)}K` : `${compact(count / 1_000_000)}M`
}

/** From when to when; an end on the same day is told by its time alone. */
export function formatLiveSchedule(start?: Date, end?: Date) {
  const whole = (time: Date) => QvDate.formatDateTime(time, 'yyyy-MM-dd HH:mm')
  if (start && end) {
    return `${whole(start)} ${text('至', 'to')} ${isSameDay(start, end) ? QvDate.formatDateTime(end, 'HH:mm') : whole(end)}`
  }
  const known = start ?? end
  return known && whole(known)
}
