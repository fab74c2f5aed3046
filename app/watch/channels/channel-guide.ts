import { QvDate } from '../../core/formats/date.ts'
import { isSameDay } from '../../core/formats/days.ts'
import { fieldText, isFields, type Fields } from '../../core/server/fields.ts'
import { QvHttp } from '../../core/server/http.ts'
import { besideStudio } from '../../phone/studio.ts'
import { withLimit } from '../../phone/waiting.ts'
import { readSchedule, type ScheduledProgram } from './schedule.ts'

/** One road lists the channels of all three kinds. */
const chanelTypes = { tv: 0, radio: 1, slowLive: 2 }
type ChannelKind = keyof typeof chanelTypes

/** The records of an answer, under whichever name it lists them; nothing when it holds no list. */
export function listOf({ play_list, list, data }: Fields): unknown[] | undefined {
  const inner = isFields(data) ? [data.play_list, data.list] : [data]
  return [play_list, list, ...inner].find(Array.isArray)
}

/** The channels of a kind as the server lists them. */
export async function fetchChannelRows(kind: ChannelKind, filter: Fields = {}) {
  const data = { chanelType: chanelTypes[kind], ...filter }
  return listOf(await QvHttp.get('/vrk-web/tv/get_chanel_list', { data })) ?? []
}

/** A channel's text, in either of the server's two spellings: `channelText(row, 'name')`. */
export const channelText = (row: Fields, key: string) =>
  fieldText(row[`chanel_${key}`] ?? row[`channel_${key}`])

/** The channels of television or radio with their schedules. Today's come with the list, and are kept with it. */
export class ChannelGuide<Channel extends { id: string }> {
  #kind: ChannelKind
  #read: (row: Fields, position: number) => Channel
  #channels: Channel[] = []
  #menus = new Map<string, ScheduledProgram[]>()
  #fetchedAt = new Date(0)

  /** `read` makes a channel of a row; one without an id is left out. */
  constructor(kind: ChannelKind, read: (row: Fields, position: number) => Channel) {
    this.#kind = kind
    this.#read = read
  }

  async fetchChannels() {
    const rows = await fetchChannelRows(this.#kind, ownZone())
    this.#channels = []
    this.#menus = new Map()
    this.#fetchedAt = new Date()
    rows.forEach((row, position) => {
      if (!isFields(row)) return
      const channel = this.#read(row, position)
      if (!channel.id) return
      this.#channels.push(channel)
      const menu = readSchedule(row.menuList ?? row.menu_list, channel.id, this.#fetchedAt)
      if (menu) this.#menus.set(channel.id, menu)
    })
    return this.#channels
  }

  async ensureChannels() {
    return this.#channels.length ? this.#channels : this.fetchChannels()
  }

  channelOf(id: string) {
    return this.#channels.find((channel) => channel.id === id.trim())
  }

  /** What came with the list, as long as it is the same day. */
  todayMenuList(channelId: string) {
    return this.#keptMenu(channelId, new Date()) ?? []
  }

  async scheduleForDay(channelId: string, day: Date) {
    await this.ensureChannels()
    const kept = this.#keptMenu(channelId, day)
    const hasEnded = ({ end }: ScheduledProgram) => this.#fetchedAt < end && end <= new Date()
    if (kept && !kept.some(hasEnded)) return kept
    const fresh = fetchMenuList(channelId, day)
    // What has ended since then may have its replay by now, for which nobody waits long.
    return kept ? withLimit(fresh, 2000).catch(() => kept) : fresh
  }

  #keptMenu(channelId: string, day: Date) {
    return isSameDay(day, this.#fetchedAt) ? this.#menus.get(channelId.trim()) : undefined
  }
}

/** A schedule's times are taken for the phone's own; the studio, which may be tried anywhere, tells them so. */
const ownZone = () => (besideStudio() ? { utcOffset: -new Date().getTimezoneOffset() } : {})

async function fetchMenuList(channelId: string, day: Date) {
  // Radio stations too are asked for with the television's type.
  const date = QvDate.formatDateTime(day, 'yyyy-MM-dd')
  const query = { chanel_id: channelId, date, chanelType: 0, ...ownZone() }
  const { data } = await QvHttp.get('/vrk-web/tv/get_menu_list_by_date', { data: query })
  return (isFields(data) && readSchedule(data, channelId, day)) || []
}
