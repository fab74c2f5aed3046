import { parseDateTime } from '../../core/formats/date-parsing.ts'
import { QvDate } from '../../core/formats/date.ts'
import { clockTime, upcomingTime } from '../../core/formats/days.ts'
import { isFields, oneOf } from '../../core/server/fields.ts'
import { now } from '../../core/formats/now.ts'

/** In the order in which reservations are listed. */
export const appointmentStatuses = ['live', 'upcoming', 'ended'] as const
export const appointmentSources = ['fourK', 'tv', 'radio', 'live'] as const

export type MineAppointmentStatus = (typeof appointmentStatuses)[number]
export type MineAppointmentSource = (typeof appointmentSources)[number]

interface AppointmentFields {
  id: string
  contentId: string
  title: string
  cover: string
  channel: string
  startsAt: Date
  endsAt: Date
  status: MineAppointmentStatus
  source: MineAppointmentSource
  channelId?: string
  liveUrl?: string
  replayUrl?: string
}

// What the builders need of the Watch tab's records.

interface ScheduleEntry {
  menuId: string
  chanelId: string
  menuName: string
  start: Date
  end: Date
  m3u8Url: string
}

interface FourKItem {
  id: string
  title: string
  coverUrl: string
  source: string
  status: MineAppointmentStatus
  startTime?: Date
  endTime?: Date
  /** In milliseconds. */
  duration?: number
  playUrl?: string
}

interface Programme {
  id: string
  title: string
  cover: string
  source: string
  playStatus: MineAppointmentStatus
  liveUrl?: string
  replayUrl?: string
}

const minute = 60_000
const hour = 60 * minute
const covers = 'assets/mine/appointments'

/** How long before a programme its reminder comes. */
export const reminderLead = 5 * minute

/** One reservation of a TV or radio programme, a 4K item or a live programme. */
export class MineAppointment {
  /** The source's prefix and the content's id. */
  readonly id!: string
  /** In its source. */
  readonly contentId!: string
  readonly title!: string
  readonly cover!: string
  readonly channel!: string
  readonly startsAt!: Date
  readonly endsAt!: Date
  /** As it was when the record was made; `statusAt` tells how it is. */
  readonly status!: MineAppointmentStatus
  readonly source!: MineAppointmentSource
  /** Where a TV or radio programme is broadcast; reservations of earlier versions lack it. */
  readonly channelId?: string
  readonly liveUrl?: string
  readonly replayUrl?: string

  constructor(fields: AppointmentFields) {
    Object.assign(this, fields)
  }

  static idSafe = (id: string) => id.replace(/[^\w-]/g, '_')

  static fromTv(entry: ScheduleEntry & { menuPstill: string }, channel: string) {
    return fromSchedule('tv', entry, channel, entry.menuPstill || `${covers}/cover_news.jpg`)
  }

  static fromRadio(entry: ScheduleEntry, channel: string) {
    return fromSchedule('radio', entry, channel, `${covers}/cover_beach.jpg`)
  }

  static fromFourK(item: FourKItem) {
    const startsAt = item.startTime ?? new Date(Date.now() + hour)
    return new MineAppointment({
      ...keysOf('fourK', item.id),
      title: item.title,
      cover: item.coverUrl,
      channel: item.source,
      startsAt,
      endsAt: item.endTime ?? new Date(+startsAt + (item.duration ?? hour)),
      status: item.status,
      liveUrl: item.playUrl,
      replayUrl: item.status === 'ended' ? item.playUrl : undefined,
    })
  }

  static fromLiveProgram({ id, title, cover, source, playStatus, liveUrl, replayUrl }: Programme) {
    const start = Date.now() + { live: -10 * minute, upcoming: hour, ended: -2 * hour }[playStatus]
    return new MineAppointment({
      ...keysOf('live', id),
      title,
      cover,
      channel: source,
      startsAt: new Date(start),
      endsAt: new Date(start + hour),
      status: playStatus,
      liveUrl,
      replayUrl,
    })
  }

  /** Nothing for a value without its ids or its times. */
  static tryParse(value: unknown) {
    if (!isFields(value)) return undefined
    const optional = (key: string) => value[key]?.toString()
    const text = (key: string) => optional(key) ?? ''
    const startsAt = parseDateTime(text('startsAt'))
    const endsAt = parseDateTime(text('endsAt'))
    if (!text('id') || !text('contentId') || !startsAt || !endsAt) return undefined
    return new MineAppointment({
      id: text('id'),
      contentId: text('contentId'),
      title: text('title'),
      cover: text('cover'),
      channel: text('channel'),
      startsAt,
      endsAt,
      status: oneOf(appointmentStatuses, value.status) ?? 'upcoming',
      source: oneOf(appointmentSources, value.source) ?? 'live',
      channelId: optional('channelId'),
      liveUrl: optional('liveUrl'),
      replayUrl: optional('replayUrl'),
    })
  }

  toJson() {
    const { id, contentId, title, cover, channel, status, source, channelId } = this
    const { liveUrl = null, replayUrl = null } = this
    const startsAt = QvDate.localIso(this.startsAt)
    const endsAt = QvDate.localIso(this.endsAt)
    return {
      id,
      contentId,
      title,
      cover,
      channel,
      startsAt,
      endsAt,
      status,
      source,
      channelId,
      liveUrl,
      replayUrl,
    }
  }

  statusAt(time = now()): MineAppointmentStatus {
    if (time < this.startsAt) return 'upcoming'
    return time < this.endsAt ? 'live' : 'ended'
  }

  /** On television or the radio a programme begins by itself: whoever comes a little early waits on its channel. */
  get isOnChannel() {
    const isNear = +this.startsAt - Date.now() <= reminderLead
    return Boolean(this.channelId) && isNear && this.statusAt() !== 'ended'
  }

  withFreshStatus(time = now()) {
    return this.copyWith({ status: this.statusAt(time) })
  }

  copyWith(changes: Partial<Pick<AppointmentFields, 'id' | 'status'>>) {
    return new MineAppointment({ ...this, ...changes })
  }

  get hasLive() {
    return Boolean(this.liveUrl)
  }

  get hasReplay() {
    return Boolean(this.replayUrl)
  }

  /** The fields of a `LiveProgram` that shows the reserved programme. */
  toProgram() {
    return {
      id: this.contentId,
      title: this.title,
      cover: this.cover,
      contentType: 'video',
      // A 4K item has a room on the server, which knows its stream.
      category: this.source === 'fourK' ? 'live' : 'appointment',
      playStatus: this.statusAt(),
      source: this.channel,
      liveUrl: this.liveUrl,
      replayUrl: this.replayUrl,
      actionLabel: '进入',
    } as const
  }
}

const keysOf = (source: MineAppointmentSource, contentId: string) => ({
  id: `${source.toLowerCase()}_${MineAppointment.idSafe(contentId)}`,
  contentId,
  source,
})

const fromSchedule = (source: 'tv' | 'radio', entry: ScheduleEntry, channel: string, cover: string) =>
  new MineAppointment({
    ...keysOf(source, entry.menuId),
    title: entry.menuName,
    cover,
    channel: channel || entry.chanelId,
    startsAt: entry.start,
    endsAt: entry.end,
    status: 'upcoming',
    channelId: entry.chanelId,
    replayUrl: entry.m3u8Url || undefined,
  })

/** "明天 08:05", and while it is on air "今天 19:30 – 20:30". */
export function formatMineAppointmentTime(appointment: MineAppointment) {
  const { startsAt, endsAt } = appointment
  const start = upcomingTime(startsAt)
  return appointment.statusAt() === 'live' ? `${start} – ${clockTime(endsAt)}` : start
}
