import { parseServerTime } from '../../core/formats/date-parsing.ts'
import { fieldNumber, fieldText, firstText, type Fields } from '../../core/server/fields.ts'
import { parseSnapshotAttachJson, webAddress, type CircleImageInfo } from './attachments.ts'
import { readServerPage } from './server-page.ts'

export const defaultAvatar = 'assets/circle/circle_avatar.png'

/** The server's words for the two kinds of posts. */
export const postTypes = { snapshot: '随手拍', circle: '圈子动态' } as const

export interface CircleUser {
  id: string
  name: string
  /** A web address or an asset. */
  avatar: string
  badgeLabel?: string
  badgeColor?: string
}

/** A post of the community. Those of the `PostStore` are observable, and one record serves every list. */
export interface CirclePost {
  readonly id: string
  /** The feed that it was last loaded for. */
  categoryId: string
  author: CircleUser
  title: string
  content: string
  imageUrls: string[]
  createdAt: Date
  commentCount: number
  likeCount: number
  viewCount: number
  isLiked: boolean
  isFavorited: boolean
  /** A place, or the name of its circle. */
  locationLabel?: string
  /** A coarser place, for where there is no label. */
  regionLabel?: string
  topicId?: string
  topicTitle?: string
  atype?: string
  videoUrl?: string
  videoCover?: string
  /** A single picture fills the width, whatever its shape. */
  wideSingleImage: boolean
  /** The pictures with their sizes, where those are known. */
  images: CircleImageInfo[]
  shareLink?: string
}

/** A post of which only some fields are told. */
export const circlePost = (told: Pick<CirclePost, 'id' | 'categoryId' | 'author'> & Partial<CirclePost>) =>
  ({
    title: '',
    content: '',
    imageUrls: [],
    createdAt: new Date(),
    commentCount: 0,
    likeCount: 0,
    viewCount: 0,
    isLiked: false,
    isFavorited: false,
    wideSingleImage: false,
    images: [],
    ...told,
  }) as CirclePost

export const shareTitle = ({ title, content }: CirclePost) => title.trim() || content.trim()

/** Never negative; 0 for what is no number. */
const fieldCount = (value: unknown) => Math.min(Math.max(fieldNumber(value) ?? 0, 0), 2 ** 30)

export const isOn = (value: unknown) => fieldNumber(value) === 1 || /^(true|yes)$/i.test(fieldText(value))

/** Whether the user likes it, and has saved it; nothing where the record doesn't tell. */
export const likedIn = ({ likeStaus, likeStatus }: Fields) => anyIn([likeStaus, likeStatus], isOne)
export const favoritedIn = ({ isFav, isFavorited }: Fields) => anyIn([isFav, isFavorited], isOn)

const isOne = (value: unknown) => fieldText(value) === '1'
const anyIn = (values: unknown[], is: (value: unknown) => boolean) =>
  values.every((value) => value === undefined) ? undefined : values.some(is)

/** Nothing for a record without id. The odd spellings are the server's. */
export function parseSnapshotArticle(record: Fields, categoryId = ''): CirclePost | undefined {
  const id = fieldText(record.id)
  if (!id) return undefined
  const { images, videoUrl, videoCover, locationLabel } = parseSnapshotAttachJson(record.attachJson)
  const atype = fieldText(record.atype) || undefined
  return {
    id,
    categoryId: categoryId.trim() || (atype === postTypes.circle ? 'recommend' : 'snapshot'),
    author: {
      id: fieldText(record.createBy) || id,
      name: fieldText(record.pubAuthor) || '用户',
      avatar: webAddress(record.authorAvastar) ?? defaultAvatar,
    },
    title: fieldText(record.title),
    content: fieldText(record.content),
    imageUrls: images.map(({ url }) => url),
    createdAt: parseServerTime(fieldText(record.pubDate)) ?? new Date(),
    commentCount: fieldCount(record.dissCnt),
    likeCount: fieldCount(record.approveCnt),
    viewCount: fieldCount(record.viewCnt),
    isLiked: likedIn(record) ?? false,
    isFavorited: favoritedIn(record) ?? false,
    locationLabel: firstText([locationLabel, record.grpName, record.groupName]) || undefined,
    topicId: fieldText(record.topicId) || undefined,
    topicTitle: fieldText(record.topicName) || undefined,
    atype,
    videoUrl,
    videoCover,
    wideSingleImage: false,
    images,
    shareLink: webAddress(record.shareLink),
  }
}

export const parseSnapshotArticlesPage = (
  envelope: unknown,
  categoryId: string,
  page: number,
  parse = parseSnapshotArticle,
) => readServerPage(envelope, { name: '随手拍列表', page }, (record) => parse(record, categoryId))
