/*
 * Turns a raw server article into the item that the VR pages show. Field names vary between
 * articles, so the id, the address and the cover are each picked from several candidates. The kind
 * of content then follows from whether a play address was found.
 */
import { homeArticlePlayUrls } from '../../content/play-addresses.ts'
import { fieldNumber, fieldText, isServerId, type Fields } from '../../core/server/fields.ts'
import { firstMediaUrl } from '../../core/server/media-address.ts'

/** An entry without a play address is a still picture. */
type VrContentType = 'panoramaVideo' | 'image'

export interface VrItem {
  readonly id: string
  readonly title: string
  readonly summary: string
  readonly coverUrl: string
  /** Of the category that listed it; empty elsewhere. */
  readonly categoryId: string
  readonly contentType: VrContentType
  readonly isPanorama: boolean
  /**
   * Empty when the article has none.
   */
  readonly playUrl: string
  readonly canPlayVr: boolean
  readonly viewCount: number
  /** The view count in Chinese. */
  readonly viewLabel: string
  /**
   * Undefined when the article carries no count, which differs from 0; a count that can't be read
   * as a number becomes 0.
   */
  readonly likeCount?: number
  readonly shareUrl?: string
  /** A web page that opens in place of the player. */
  readonly externalLink: string
}

export const logVr = (line: string) => console.debug(`[VR] ${line}`)

/** Nothing for an article without an id. */
export function vrItemFromArticle(article: Fields, categoryId = ''): VrItem | undefined {
  // fkId goes before miId, and the first one that passes as a server id wins.
  const id = [article.fkId, article.miId].map(fieldText).find(isServerId)
  if (!id) return undefined
  const { videos, miVideo, videoUrl, vrUrl, externalLink, miApproveCnt } = article
  // The first address found wins: those in videos, then miVideo, videoUrl, vrUrl and externalLink
  // in that order.
  const [playUrl = ''] = [videos, [miVideo, videoUrl, vrUrl, externalLink]].flatMap(homeArticlePlayUrls)
  // The shown figure is the sum of both counts, a missing one counting as 0.
  const viewCount = (fieldNumber(article.miViewCnt) ?? 0) + (fieldNumber(article.baseViewCnt) ?? 0)
  const link = fieldText(externalLink)
  return {
    id,
    title: fieldText(article.miLtitle),
    summary: fieldText(article.miSummary),
    coverUrl: firstMediaUrl(article, ['miCover169', 'miCover', 'miCover43', 'miCover11']),
    categoryId,
    contentType: playUrl ? 'panoramaVideo' : 'image',
    isPanorama: playUrl !== '',
    playUrl,
    canPlayVr: /^https?:\/\//.test(playUrl),
    viewCount,
    viewLabel: viewLabelOf(viewCount),
    likeCount:
      miApproveCnt === undefined || miApproveCnt === null ? undefined : (fieldNumber(miApproveCnt) ?? 0),
    shareUrl: fieldText(article.articleWebUrl) || undefined,
    externalLink: /^https?:\/\//i.test(link) ? link : '',
  }
}

/**
 * The decimal is left out only for exact multiples: 20_000 gives 2万, 12_345 gives 1.2万, and 19_999
 * rounds to 2.0万.
 */
const viewLabelOf = (count: number) =>
  count < 10_000 ? String(count) : `${(count / 10_000).toFixed(count % 10_000 ? 1 : 0)}万`
