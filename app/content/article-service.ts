/*
 * Asks the server for single articles and lists of them, and hands on plain records whose fields
 * are still unchecked. Blocks are requested through one helper, but their answers are read in two
 * ways: `recordsOf` takes a missing list for an empty one, while `parseArticleBlockPage` throws.
 * The home flash cards build on the lenient reading and fall back on the built-in cards.
 */
import type { Envelope } from '../core/server/envelope.ts'
import { HttpError } from '../core/server/failures.ts'
import { isFields } from '../core/server/fields.ts'
import { QvHttp } from '../core/server/http.ts'
import { flashCardFromArticle, mockHomeFlashCards } from './flash-cards.ts'
import type { HomeInlineBanner } from './inline-banner.ts'

/** An article as the server sent it. */
export type ArticleRecord = Record<string, unknown>

export interface ArticleBlockPage {
  items: ArticleRecord[]
  /** Both are 0 where the server doesn't count its pages. */
  currPage: number
  totalPage: number
}

/** The one place that reads articles and blocks of articles from the server. */
export const ArticleService = {
  async detail(id: string, cancelToken?: AbortSignal): Promise<ArticleRecord | undefined> {
    const { mmInfo } = await QvHttp.get(`/vrk-web/tv_news/article/${encodeURIComponent(id)}`, {
      cancelToken,
    })
    return isFields(mmInfo) ? mmInfo : undefined
  },

  async articleList(subId: string, page: number): Promise<ArticleRecord[]> {
    const data = { subId, limit: 10, noContent: 1, page }
    return recordsOf(await QvHttp.get('/vrk-web/tv_news/get_articles', { data }))
  },

  /** The code goes into the address as it is: callers encode what they put in. */
  async blockPage(pageNo: number, pageSize: number, code: string): Promise<ArticleBlockPage> {
    return parseArticleBlockPage(await askForBlock(pageNo, pageSize, code))
  },

  async block(code: string): Promise<ArticleRecord[]> {
    return recordsOf(await askForBlock(1, 10, code))
  },

  /** There are always some: five are built in. */
  async fetchHomeFlashCards(): Promise<HomeInlineBanner[]> {
    try {
      // `?? []` lets `flatMap` drop the articles that give no card, so the sort sees cards alone.
      const cards = (await ArticleService.block('APP_LIST_FLASH_CARD_index'))
        .flatMap((item) => flashCardFromArticle(item) ?? [])
        .sort((one, other) => one.order - other.order)
      return cards.length ? cards : mockHomeFlashCards
    } catch (error) {
      // A cancelled request is passed on to the caller; other failures are answered with the
      // built-in cards.
      if (error instanceof HttpError && error.kind === 'cancelled') throw error
      return mockHomeFlashCards
    }
  },
}

const askForBlock = (pageNo: number, pageSize: number, code: string) =>
  QvHttp.get(`/vrk-web/tv_news/get_main_articles/${code}`, { data: { pageSize, pageNo, noContent: 1 } })

function recordsOf({ page }: Envelope): ArticleRecord[] {
  return isFields(page) && Array.isArray(page.list) ? page.list.filter(isFields) : []
}

/**
 * Throws without a list, so that a malformed answer isn't taken for an empty page. Entries that
 * aren't records are dropped.
 */
export function parseArticleBlockPage(answer: Envelope): ArticleBlockPage {
  const { page } = answer
  if (!isFields(page) || !Array.isArray(page.list)) throw new TypeError('稿件响应缺少 page.list')
  // Takes digits only: '2' gives 2, while 'many', -1 and 1.5 give 0.
  const whole = (value: unknown) => (/^\d+$/.test(String(value)) ? Number(value) : 0)
  // `?? undefined` makes null count as missing. A `currPage` of 2 without a `totalPage` therefore
  // gives 0 for both.
  const counted = (page.currPage ?? undefined) !== undefined && (page.totalPage ?? undefined) !== undefined
  return {
    items: page.list.filter(isFields),
    currPage: counted ? whole(page.currPage) : 0,
    totalPage: counted ? whole(page.totalPage) : 0,
  }
}
