import { fieldText } from '../core/server/fields.ts'
import { isWebAddress } from '../core/server/server-link.ts'

/** A small card or slide between the articles of a feed: an editor's pick, a flash card, a topic, an ad. */
export interface HomeInlineBanner {
  id: string
  title: string
  subtitle: string
  image: string
  order: number
  /** "url" for a web address. */
  targetType: string
  targetUrl: string
  /** The article behind it, if there is one. */
  articleId?: string
  externalLink?: string
  playUrls: string[]
  source: string
  pubDate: string
  /** A short lead above the headline. */
  kicker: string
  /** The server's own record; empty where it was made from none. */
  raw: Record<string, unknown>
}

export const inlineBanner = (
  known: Partial<HomeInlineBanner> & Pick<HomeInlineBanner, 'id' | 'image' | 'title'>,
): HomeInlineBanner => ({
  subtitle: '',
  order: 0,
  targetType: '',
  targetUrl: '',
  playUrls: [],
  source: '',
  pubDate: '',
  kicker: '',
  raw: {},
  ...known,
})

export const inlineArticleId = ({ articleId }: HomeInlineBanner) => fieldText(articleId)

/** The web address that a banner opens, or nothing. */
export function homeInlineBannerLink({ targetType, targetUrl, externalLink = '' }: HomeInlineBanner) {
  if (targetUrl && (targetType === 'url' || isWebAddress(targetUrl))) return targetUrl
  return isWebAddress(externalLink) ? externalLink : ''
}
