import type { ListPage, ListProgress } from '../../core/paged-list.ts'
import { isFields } from '../../core/server/fields.ts'
import { QvHttp } from '../../core/server/http.ts'
import { homeArticle, type HomeArticle } from './home-article.ts'

type HomeChannelArticlePage = ListPage<HomeArticle>

/** The list that a channel has shown so far, for when its page is built anew. */
type HomeChannelArticleSession = ListProgress<HomeArticle>

interface Kept {
  /** A refresh begins a new one; answers of an older one are dropped. */
  epoch: number
  pages: Map<string, HomeChannelArticlePage>
  session?: HomeChannelArticleSession
}

/** What is known of each channel's list, for as long as the app runs. */
const lists = new Map<string, Kept>()

function keptOf(channelId: string, route: string) {
  const key = JSON.stringify([channelId, route])
  const kept: Kept = lists.get(key) ?? { epoch: 0, pages: new Map() }
  lists.set(key, kept)
  return kept
}

interface Options {
  /** Asks by the channel's article route in place of its id. */
  miSubIdRoute?: string
  limit?: number
  /** Asks the server even for a page that is known; with the first page, all others are forgotten. */
  refresh?: boolean
}

/** The paged articles of a channel. */
export const HomeChannelArticleQuery = {
  /** Answers nothing when a refresh has overtaken it. A first page is asked for again: its reader has nothing yet. */
  async fetch(
    page: number,
    channelId: string,
    { miSubIdRoute = '', limit = 10, refresh = false }: Options = {},
  ): Promise<HomeChannelArticlePage | undefined> {
    const kept = keptOf(channelId, miSubIdRoute)
    const isNewStart = refresh && page === 1
    if (isNewStart) kept.epoch++
    const { epoch } = kept
    const key = `${page} ${limit}`
    const known = kept.pages.get(key)
    if (known && !refresh) return known

    const whose = miSubIdRoute ? { miSubIdRoute } : { subId: channelId }
    const answer = await QvHttp.get('/vrk-web/tv_news/get_articles', {
      data: { limit, page, noContent: 1, ...whose },
    })
    const found = parseHomeChannelArticles(answer, limit)
    if (kept.epoch !== epoch) {
      return page === 1 ? HomeChannelArticleQuery.fetch(1, channelId, { miSubIdRoute, limit }) : undefined
    }
    if (isNewStart) kept.pages.clear()
    kept.pages.set(key, found)
    return found
  },

  peek: (channelId: string, route = '') => keptOf(channelId, route).session,

  remember(session: HomeChannelArticleSession, channelId: string, route = '') {
    keptOf(channelId, route).session = session
  },
}

export function parseHomeChannelArticles(answer: unknown, limit: number): HomeChannelArticlePage {
  const page = isFields(answer) ? answer.page : undefined
  if (!isFields(page) || !Array.isArray(page.list)) throw new TypeError('频道文章响应缺少 page.list')
  const [current, total] = [page.currPage, page.totalPage].map((value) => Number(value ?? undefined))
  const counted = current! >= 1 && total! >= 1
  return {
    items: page.list.filter(isFields).flatMap((record) => homeArticle(record) ?? []),
    hasMore: counted ? current! < total! : page.list.length === limit,
  }
}
