/*
 * Fetches an article and brings two kinds of server record into one shape for the page. An
 * author's uid decides between the creator's road and the newsroom's. Both give nothing when there
 * is no article, which is distinct from a failed request: that throws through to the caller.
 * Helpers settle the cover and the view count.
 */
import { trackedArticle, type TrackedArticle } from '../content/analytics/tracked-article.ts'
import { ArticleService } from '../content/article-service.ts'
import { logArticle, type ArticleDetailArgs } from '../content/open-article-detail.ts'
import {
  fetchSelfMediaArticle,
  parseSelfMediaArticleFields,
  selfMediaArticlePath,
} from '../content/self-media-article.ts'
import { ArticleShareLinks } from '../content/share/article-share-links.ts'
import { fieldNumber, fieldText, type Fields } from '../core/server/fields.ts'
import { wbId } from '../core/server/http.ts'
import { homeChannelMediaUrl } from '../core/server/media-address.ts'

/** An article as its page shows it, from the newsroom or from a creator. What isn't known is empty. */
export interface ArticleDetail {
  id: string
  title: string
  source: string
  publishTime: string
  /**
   * Text and not a number, so that an unknown count, which is empty, differs from "0".
   */
  viewCount: string
  author: string
  /**
   * For a news article this comes from miAuthor, whereas the author comes from pubAuthor.
   */
  editor: string
  isOriginal: boolean
  html: string
  shareUrl: string
  coverUrl: string
  voiceUrl: string
  tracked: TrackedArticle
}

/** Nothing where the server has no article to show. */
export async function fetchArticleDetail(args: ArticleDetailArgs, signal: AbortSignal) {
  const start = performance.now()
  const article = await (args.authorUid ? fetchCreatorArticle : fetchNewsArticle)(args, signal)
  // Logs whether a title and a text came, not what they say. A request that throws skips this
  // line.
  const outcome = article ? `标题=${Boolean(article.title)} 正文=${Boolean(article.html)}` : '内容暂不可用'
  logArticle(`返回 耗时 ${Math.round(performance.now() - start)}ms ${outcome}`)
  return article
}

async function fetchNewsArticle(
  args: ArticleDetailArgs,
  signal: AbortSignal,
): Promise<ArticleDetail | undefined> {
  const { id } = args
  logArticle(`请求 /vrk-web/tv_news/article/${id} wbId=${wbId}`)
  const mmInfo = await ArticleService.detail(id, signal)
  if (!mmInfo) return undefined
  const title = fieldText(mmInfo.miLtitle)
  const author = fieldText(mmInfo.pubAuthor)
  const html = fieldText(mmInfo.miContent)
  // Takes the first of these that is neither null nor undefined, in this order. It is used only if
  // the row that was tapped brought no usable cover.
  const cover = mmInfo.miCover43 ?? mmInfo.miCover11 ?? mmInfo.miCover169 ?? mmInfo.miCover
  // In tracked, the id, title and author as read here are written last and replace those that
  // trackedArticle derived.
  return {
    id,
    title,
    source: fieldText(mmInfo.miOrigin),
    publishTime: fieldText(mmInfo.pubDate),
    viewCount: viewCountOf(mmInfo),
    author,
    editor: fieldText(mmInfo.miAuthor),
    isOriginal: fieldText(mmInfo.originalSts) === '1',
    html,
    shareUrl: ArticleShareLinks.resolveShareUrl(id, args.shareUrl, { mmInfo }) ?? '',
    coverUrl: coverOf(args, cover, html),
    voiceUrl: homeChannelMediaUrl(mmInfo.voiceUrl) ?? '',
    tracked: { ...trackedArticle(mmInfo), article_id: id, article_name: title, article_author: author },
  }
}

async function fetchCreatorArticle(
  args: ArticleDetailArgs,
  signal: AbortSignal,
): Promise<ArticleDetail | undefined> {
  const { id, authorUid } = args
  logArticle(`请求 ${selfMediaArticlePath} id=${id} uid=${authorUid} wbId=${wbId}`)
  const fields = parseSelfMediaArticleFields(await fetchSelfMediaArticle(id, authorUid, signal))
  if (!fields) return undefined
  const { title, content: html, pubDate, viewCount, isOriginal } = fields
  // The creator's name goes into the source, and the author, editor and voice stay empty. The
  // share address is built from the id alone, so one passed in the args isn't used, unlike for
  // news.
  return {
    id,
    title,
    source: fields.pubAuthor,
    publishTime: pubDate,
    viewCount,
    author: '',
    editor: '',
    isOriginal,
    html,
    shareUrl: ArticleShareLinks.resolveSelfMediaShareUrl(id) ?? '',
    coverUrl: coverOf(args, fields.cover, html),
    voiceUrl: '',
    tracked: trackedArticle({ id, title, pubDate, originalSts: fields.originalStatus }),
  }
}

/** The cover that the reader tapped goes before the server's. */
const coverOf = ({ coverUrl }: ArticleDetailArgs, cover: unknown, html: string) =>
  ArticleShareLinks.resolveCoverUrl(html, homeChannelMediaUrl(coverUrl) ?? homeChannelMediaUrl(cover))

function viewCountOf({ miViewCnt, baseViewCnt }: Fields) {
  // Without a count of its own the article shows none, even if a base count is there.
  if (miViewCnt === undefined || miViewCnt === null) return ''
  // Adds the base to the article's own count, so 5 and "7" give "12". A part that can't be read
  // counts as 0, and a sum below zero is shown as "0".
  return String(Math.max((fieldNumber(miViewCnt) ?? 0) + (fieldNumber(baseViewCnt) ?? 0), 0))
}
