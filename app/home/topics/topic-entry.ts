import { fieldText, firstText } from '../../core/field-text.ts'
import { homeChannelMediaUrl } from '../../core/media-address.ts'
import { homeChannelIdOk, isFields } from '../channels/channel-map.ts'

export interface HomeTopicEntry {
  id: string
  name: string
  cover: string
  intro: string
}

/** What a block's article tells of the subject it leads to: an object, or its JSON text. */
export function homeTopicOtherLink(value: unknown): Record<string, unknown> {
  try {
    const link: unknown = typeof value === 'string' ? JSON.parse(value) : value
    return isFields(link) ? link : {}
  } catch {
    return {}
  }
}

/** Nothing for an article that leads to no topic with a name. */
export function homeTopicEntryFromArticle(article: Record<string, unknown>): HomeTopicEntry | undefined {
  const link = homeTopicOtherLink(article.otherLink)
  const id = fieldText(link.subId)
  const name = firstText([article.miLtitle, link.subNm])
  if (!homeChannelIdOk(id) || !name) return undefined
  const cover = homeChannelMediaUrl(article.mmNewCover) ?? homeChannelMediaUrl(link.subCover) ?? ''
  return { id, name, cover, intro: fieldText(link.subIntro) }
}
