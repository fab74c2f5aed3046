import type { ArticleRecord } from '../../content/article-service.ts'
import { homeArticlePlayUrls } from '../../content/play-addresses.ts'
import { fieldText } from '../../core/server/fields.ts'
import { firstMediaUrl } from '../../core/server/media-address.ts'
import { homeArticleBizId } from '../channels/channel-map.ts'

/** A banner of the large carousel at the head of a page. */
export interface HomeBanner {
  id: string
  image: string
  title: string
  pubDate: string
  externalLink: string
  playUrls: string[]
  raw: ArticleRecord
}

/** Also without a cover; nothing without an id. */
export function homeBannerFromArticle(article: ArticleRecord): HomeBanner | undefined {
  const id = homeArticleBizId(article)
  if (!id) return undefined
  return {
    id,
    image: firstMediaUrl(article, ['mmNewCover', 'miCover', 'miCover43', 'miCover169']),
    title: fieldText(article.miLtitle),
    pubDate: fieldText(article.pubDate),
    externalLink: '',
    playUrls: [],
    raw: article,
  }
}

/** A column's carousel shows only banners with a cover, and knows their links and films. */
export function homePortBannerFromArticle(article: ArticleRecord): HomeBanner | undefined {
  const banner = homeBannerFromArticle(article)
  if (!banner?.image) return undefined
  return {
    ...banner,
    externalLink: fieldText(article.externalLink),
    playUrls: homeArticlePlayUrls(article.videos),
  }
}
