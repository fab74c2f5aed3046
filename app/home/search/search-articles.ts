import { decodeEntities } from '../../core/formats/entities.ts'
import { fieldText, type Fields } from '../../core/server/fields.ts'
import { QvHttp } from '../../core/server/http.ts'
import { emptyListPage, listPageSize, readListPage, type ListPage } from '../../core/server/list-page.ts'

export interface HomeSearchArticle {
  id: string
  /** As the server sent it, with the marks around what matched. */
  rawTitle: string
  /** The server's record with a plain title: the row shows it, and the article opens from it. */
  raw: Fields
}

export type HomeSearchArticlePage = ListPage<HomeSearchArticle>

export const HomeSearchArticlesRepository = {
  async fetch(keyword: string, page: number, cancelToken?: AbortSignal): Promise<HomeSearchArticlePage> {
    const data = { limit: listPageSize, page: Math.max(page, 1), noContent: 1, miContent: keyword.trim() }
    if (!data.miContent) return emptyListPage()
    const answer = await QvHttp.get('/vrk-web/tv_news/search_articles', { data, cancelToken })
    return readListPage(answer, data.page, parseHomeSearchArticle)
  },
}

/** Nothing for a hit without an id, or whose title is only markup. */
function parseHomeSearchArticle(item: Fields): HomeSearchArticle | undefined {
  const id = fieldText(item.miId)
  const rawTitle = fieldText(item.miLtitle)
  const title = stripSearchHtml(rawTitle).trim()
  return id && id !== '0' && title ? { id, rawTitle, raw: { ...item, miLtitle: title } } : undefined
}

const stripSearchHtml = (html: string) => decodeEntities(html.replace(/<[^>]*>/g, ''))

/** A title in runs of plain text; those that matched the keyword stood in a font tag. */
export const homeSearchTitleSpans = (rawTitle: string) =>
  rawTitle
    .split(/<font\b[^>]*>(.*?)<\/font>/is)
    .map((run, i) => ({ text: stripSearchHtml(run), matches: i % 2 === 1 }))
    .filter(({ text }) => text)
