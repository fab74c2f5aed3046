import { fieldText, firstText } from '../../core/server/fields.ts'
import { firstMediaUrl } from '../../core/server/media-address.ts'
import { homeChannelIdOk } from '../channels/channel-map.ts'

/** An article in one of the home page's lists. */
export interface HomeArticle {
  id: string
  title: string
  cover: string
  source: string
  /** As the server wrote it. */
  time: string
  viewCount: number
  showViewCount: boolean
  /** Its channel. */
  subId: string
  webUrl: string
  likeCount: number
  liked: boolean
  collected: boolean
  /** The server's own record. */
  raw: Record<string, unknown>
}

const covers = ['miCover', 'miCover43', 'miCover11', 'miCover169']

/** Nothing for a record without a usable id. */
export function homeArticle(record: Record<string, unknown>): HomeArticle | undefined {
  const id = fieldText(record.miId)
  if (!homeChannelIdOk(id)) return undefined
  const cover = firstMediaUrl(record, covers)
  const views = Math.trunc(Number(fieldText(record.miViewCnt)))
  return {
    id,
    title: fieldText(record.miLtitle),
    cover,
    source: firstText([record.miOrigin, record.pubAuthor, record.miAuthor]),
    time: fieldText(record.pubDate),
    viewCount: views > 0 && Number.isFinite(views) ? views : 0,
    showViewCount: (record.miViewCnt ?? undefined) !== undefined,
    subId: fieldText(record.miSubId),
    webUrl: fieldText(record.articleWebUrl),
    likeCount: 0,
    liked: false,
    collected: false,
    raw: cover ? { ...record, miCover: cover } : record,
  }
}
