import { firstRecordTime } from '../../core/formats/date-parsing.ts'
import { fieldsFrom, fieldText, firstText, type Fields } from '../../core/server/fields.ts'
import { describeItem, kindOfLabel } from '../kept-item.ts'

/** The server's word for each kind. */
export const favoriteTypes = {
  news: '资讯',
  video: '视频',
  radio: '广播',
  vr: 'VR',
  snapshot: '随手拍',
  moment: '圈子动态',
}

export type FavoriteKind = keyof typeof favoriteTypes

export const FavoriteKind = {
  fromLabel: (label: string) => kindOfLabel(favoriteTypes, label),
}

/** What is kept with a favourite, so that the list can show it without asking the item's own service. */
export interface FavoriteItem {
  id: string
  title: string
  cover?: string
  source?: string
  duration?: string
  url?: string
  summary?: string
  userName?: string
  userAvatar?: string
  /** A post's own type. */
  atype?: string
}

export const FavoriteAttachInfo = {
  build(item: FavoriteItem, type: string): Fields {
    const { id, title, cover, source, duration, url, summary, userName, userAvatar, atype } = item
    return describeItem(id, title, {
      type,
      cover,
      source,
      duration,
      url,
      summary,
      userName,
      userAvatar,
      atype,
    })
  },
}

/** One favourite as it is listed. */
export interface FavoriteRecord {
  /** Deletes it. */
  favoriteId: string
  /** Opens it. */
  contentId: string
  kind: FavoriteKind
  title: string
  cover: string
  source: string
  favoritedAt: Date
  duration: string
  url: string
  summary: string
}

export const FavoriteRecord = {
  /** Nothing for a row that could be neither deleted nor shown. `askedType` is the list's, if it has one. */
  fromApi(row: Fields, askedType = ''): FavoriteRecord | undefined {
    const favoriteId = fieldText(row.favId ?? row.id)
    const attached = fieldsFrom(row.attachInfo)
    const contentId = firstText([attached.id, row.bizId ?? row.contentId])
    const title = firstText([attached.title, contentId])
    if (!favoriteId || !title) return undefined
    const times = [row.insDate, row.createTime, row.createDate, attached.favoritedAt]
    return {
      favoriteId,
      contentId: contentId || favoriteId,
      kind: FavoriteKind.fromLabel(firstText([askedType, row.type ?? attached.type])) ?? 'news',
      title,
      cover: fieldText(attached.cover),
      source: firstText([attached.source, attached.userName]),
      favoritedAt: firstRecordTime(times) ?? new Date(),
      duration: fieldText(attached.duration),
      url: fieldText(attached.url),
      summary: fieldText(attached.summary),
    }
  },
}
