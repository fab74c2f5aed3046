import type { ArticleRecord } from '../../content/article-service.ts'
import { inlineBanner, type HomeInlineBanner } from '../../content/inline-banner.ts'
import { homeArticlePlayUrls } from '../../content/play-addresses.ts'
import { fieldText, firstText } from '../../core/server/fields.ts'
import { firstMediaUrl } from '../../core/server/media-address.ts'
import { homeArticleBizId } from '../channels/channel-map.ts'

/** A headline at the head of the hot page, or a line of its news ticker. */
export interface HomeHeadline {
  id: string
  title: string
  raw: ArticleRecord
}

export function homeHeadlineFromArticle(article: ArticleRecord): HomeHeadline | undefined {
  const id = homeArticleBizId(article)
  const title = fieldText(article.miLtitle)
  return id && title ? { id, title, raw: article } : undefined
}

/** In which order the formats of an article's picture suit a card. */
const covers = {
  flashCard: ['mmNewCover', 'miCover43', 'miCover11', 'miCover169', 'miCover'],
  editorPick: ['mmNewCover', 'miCover', 'miCover43', 'miCover11', 'miCover169'],
}

/** Nothing for an article without an id or a picture. */
export function homeInlinePickFromArticle(
  article: ArticleRecord,
  card: keyof typeof covers,
): HomeInlineBanner | undefined {
  const id = homeArticleBizId(article)
  const image = firstMediaUrl(article, covers[card])
  if (!id || !image) return undefined
  return inlineBanner({
    id,
    image,
    title: fieldText(article.miLtitle),
    subtitle: fieldText(article.miSummary),
    articleId: id,
    externalLink: fieldText(article.externalLink),
    playUrls: homeArticlePlayUrls(article.videos),
    source: fieldText(article.miOrigin),
    pubDate: fieldText(article.pubDate),
    kicker: firstText([article.introTitle, article.miShortTitle]),
    raw: article,
  })
}
