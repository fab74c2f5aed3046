import { day, minute } from '../clock.ts'

export interface Show {
  name: string
  minutes: number
  still?: string
  /** Copyright keeps it off the phone. */
  forbidden?: boolean
  /** Its address once it is past. */
  replay?: string
}

/** What a channel sends from midnight on; the shows repeat until the day is full. */
export interface Lineup {
  shows: Show[]
  live: string
}

const clock = (time: number) => new Date(time).toISOString().slice(11, 19)

/**
 * One day of a channel; today's without a date. The app takes a schedule's times for its own, so they are told by
 * the phone's clocks, `utcOffset` minutes ahead of UTC.
 */
export function scheduleOf(id: number, { shows, live }: Lineup, asked: string | null, utcOffset: number) {
  const now = Date.now() + utcOffset * minute
  const date = asked ?? new Date(now).toISOString().slice(0, 10)
  const midnight = Date.parse(`${date}T00:00Z`)
  const list: Record<string, unknown>[] = []
  for (let start = midnight; shows.length && start < midnight + day;) {
    const show = shows[list.length % shows.length]!
    const end = Math.min(start + show.minutes * minute, midnight + day)
    const isLive = end <= now ? 0 : start <= now ? 1 : 2
    list.push({
      menu_id: `${id}${date.replaceAll('-', '')}${String(list.length).padStart(3, '0')}`,
      chanel_id: id,
      menu_name: show.name,
      menu_pstill: show.still ?? '',
      start_hhmiss: clock(start),
      end_hhmiss: end === midnight + day ? '24:00:00' : clock(end),
      isLive,
      m3u8_url: [show.replay ?? '', live, ''][isLive],
      clickForbid: show.forbidden ? 1 : 0,
    })
    start = end
  }
  return { date, list }
}
