import { success, type Studio, type StudioRequest } from '../studio.ts'
import { scheduleOf, type Lineup } from './schedule.ts'

/** A channel of television, radio or slow live. */
export interface ListedChannel {
  /** One id for all kinds: television from 1, radio from 101, slow live from 201. */
  id: number
  /** Its record, without id and schedule. A text that begins with a slash is sent as a full address. */
  row: Record<string, unknown>
  /** Gives it a schedule for every day. */
  lineup?: Lineup
}

/** The channels by the server's `chanelType`: 0 television, 1 radio, 2 slow live. Each feature sets its own. */
export const channelLists = new Map<number, (query: URLSearchParams) => ListedChannel[]>()

export function channelRoutes(studio: Studio) {
  studio.get('/vrk-web/tv/get_chanel_list', (request) => {
    const channels = channelLists.get(Number(request.query.get('chanelType')))?.(request.query) ?? []
    return success({
      list: channels.map(({ id, row, lineup }) => ({
        chanel_id: id,
        ...addressed(row, request),
        ...(lineup && { menuList: menuList(id, lineup, request) }),
      })),
    })
  })
  studio.get('/vrk-web/tv/get_menu_list_by_date', (request) => {
    const id = Number(request.query.get('chanel_id'))
    const all = [...channelLists.values()].flatMap((list) => list(new URLSearchParams()))
    const lineup = all.find((channel) => channel.id === id)?.lineup
    return success({ data: lineup ? menuList(id, lineup, request) : { list: [] } })
  })
}

function menuList(id: number, lineup: Lineup, request: StudioRequest) {
  const { query } = request
  const { date, list } = scheduleOf(id, lineup, query.get('date'), Number(query.get('utcOffset') ?? 480))
  return { date, list: list.map((row) => addressed(row, request)) }
}

export function addressed(row: Record<string, unknown>, { headers }: StudioRequest) {
  const full = (value: unknown) =>
    typeof value === 'string' && value.startsWith('/') ? `http://${headers.host}${value}` : value
  return Object.fromEntries(Object.entries(row).map(([key, value]) => [key, full(value)]))
}
