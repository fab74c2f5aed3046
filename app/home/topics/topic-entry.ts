import { fieldsFrom, fieldText, firstText } from '../../core/server/fields.ts'
import { homeChannelMediaUrl } from '../../core/server/media-address.ts'
import { homeChannelIdOk } from '../channels/channel-map.ts'

export interface HomeTopicEntry {
  id: string
  name: string
  cover: string
  intro: string
  likeCount: number
  liked: boolean
  favorited: boolean
}

/** What a block's article tells of the subject it leads to. */
export const homeTopicOtherLink = fieldsFrom

/** Nothing for an article that leads to no topic with a name. */
export function homeTopicEntryFromArticle(article: Record<string, unknown>): HomeTopicEntry | undefined {
  const link = homeTopicOtherLink(article.otherLink)
  const id = fieldText(link.subId)
  const name = firstText([article.miLtitle, link.subNm])
  if (!homeChannelIdOk(id) || !name) return undefined
  const cover = homeChannelMediaUrl(article.mmNewCover) ?? homeChannelMediaUrl(link.subCover) ?? ''
  return { id, name, cover, intro: fieldText(link.subIntro), likeCount: 0, liked: false, favorited: false }
}
