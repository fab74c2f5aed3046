import { fieldNumber, fieldText, firstText, isFields, type Fields } from '../core/server/fields.ts'
import { QvHttp } from '../core/server/http.ts'

export const selfMediaArticlePath = '/vrk-web/webuser-selfmedia/getArticle'

/** What is shown of an article that a creator has published. */
export interface SelfMediaArticleFields {
  title: string
  /** HTML, as the creator wrote it. */
  content: string
  pubAuthor: string
  pubDate: string
  /** Empty where the server doesn't count. */
  viewCount: string
  cover: string
  isOriginal: boolean
  originalStatus: unknown
}

export async function fetchSelfMediaArticle(id: string, uid: string, cancelToken?: AbortSignal) {
  const data = { id: fieldText(id), uid: fieldText(uid) }
  if (!data.id || !data.uid) return undefined
  const { result } = await QvHttp.get(selfMediaArticlePath, { data, cancelToken })
  return isFields(result) ? result : undefined
}

/** Nothing for an article with neither title nor text. */
export function parseSelfMediaArticleFields(article: Fields = {}): SelfMediaArticleFields | undefined {
  const [title, content] = [fieldText(article.title), fieldText(article.content)]
  if (!title && !content) return undefined
  const views = fieldNumber(article.viewCnt)
  return {
    title,
    content,
    pubAuthor: fieldText(article.pubAuthor),
    pubDate: fieldText(article.pubDate),
    viewCount: views === undefined ? '' : String(Math.max(views, 0)),
    cover: firstText([article.cover169, article.cover43, article.cover11]),
    isOriginal: fieldText(article.originalStatus) === '1',
    originalStatus: article.originalStatus,
  }
}
