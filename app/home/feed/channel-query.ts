import type { ListPage, ListProgress } from '../../core/paged-list.ts'
import { isFields, readRows, type Fields } from '../../core/server/fields.ts'
import { QvHttp } from '../../core/server/http.ts'

/** What is known of one list, for as long as the app runs. */
interface Kept<Row> {
  /** A refresh begins a new one; answers of an older one are dropped. */
  epoch: number
  pages: Map<string, ListPage<Row>>
  /** What the list has shown so far, for when its page is built anew. */
  session?: ListProgress<Row>
}

interface Kind<Row> {
  /** The failure of an answer without a list. */
  noList: string
  limit: number
  /** Nothing for a record that isn't shown. */
  read(record: Fields): Row | undefined
  /** For rows that are not a channel's articles. */
  ask?(page: number, limit: number): Promise<unknown>
}

interface Options {
  /** Asks by the channel's article route in place of its id. */
  miSubIdRoute?: string
  limit?: number
  /** Asks the server even for a page that is known; with the first page, all others are forgotten. */
  refresh?: boolean
}

/** The paged articles of channels, read as one kind of rows. */
export class ChannelQuery<Row> {
  #kind: Kind<Row>
  #lists = new Map<string, Kept<Row>>()

  constructor(kind: Kind<Row>) {
    this.#kind = kind
  }

  /** Answers nothing when a refresh has overtaken it. A first page is asked for again: its reader has nothing yet. */
  async fetch(
    page: number,
    channelId: string,
    { miSubIdRoute = '', limit = this.#kind.limit, refresh = false }: Options = {},
  ): Promise<ListPage<Row> | undefined> {
    const kept = this.#keptOf(channelId, miSubIdRoute)
    const isNewStart = refresh && page === 1
    if (isNewStart) kept.epoch++
    const { epoch } = kept
    const key = `${page} ${limit}`
    const known = kept.pages.get(key)
    if (known && !refresh) return known

    const whose = miSubIdRoute ? { miSubIdRoute } : { subId: channelId }
    const data = { limit, page, noContent: 1, ...whose }
    const answer = await (this.#kind.ask?.(page, limit) ??
      QvHttp.get('/vrk-web/tv_news/get_articles', { data }))
    const found = this.parse(answer, limit)
    if (kept.epoch !== epoch)
      return page === 1 ? this.fetch(1, channelId, { miSubIdRoute, limit }) : undefined
    if (isNewStart) kept.pages.clear()
    kept.pages.set(key, found)
    return found
  }

  /** A page that has come since the last refresh. */
  peekPage(page: number, channelId: string) {
    return this.#keptOf(channelId, '').pages.get(`${page} ${this.#kind.limit}`)
  }

  peek(channelId: string, route = '') {
    return this.#keptOf(channelId, route).session
  }

  remember(session: ListProgress<Row>, channelId: string, route = '') {
    this.#keptOf(channelId, route).session = session
  }

  /** A page without any record ends the list, whatever the server counts. */
  parse(answer: unknown, limit = this.#kind.limit): ListPage<Row> {
    const page = isFields(answer) ? answer.page : undefined
    if (!isFields(page) || !Array.isArray(page.list)) throw new TypeError(this.#kind.noList)
    const [current, total] = [page.currPage, page.totalPage].map((value) => Number(value ?? undefined))
    const counted = current! >= 1 && total! >= 1
    return {
      items: readRows(page.list, (record) => this.#kind.read(record)),
      hasMore: counted ? page.list.length > 0 && current! < total! : page.list.length === limit,
    }
  }

  #keptOf(channelId: string, route: string) {
    const key = JSON.stringify([channelId, route])
    const kept: Kept<Row> = this.#lists.get(key) ?? { epoch: 0, pages: new Map() }
    this.#lists.set(key, kept)
    return kept
  }
}
