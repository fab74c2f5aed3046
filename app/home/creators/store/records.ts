import {
  fieldNumber,
  fieldText,
  firstText,
  isFields,
  readRows,
  type Fields,
} from '../../../core/server/fields.ts'
import { isWebAddress } from '../../../core/server/server-link.ts'

/** A creator's account. */
export interface SelvoraHaoAccount {
  id: string
  name: string
  /** A web address, the path of an asset, or empty. */
  avatar: string
  description: string
  categoryId: string
  isVerified: boolean
  /** Observable in the records of the repository: it takes every follow and unfollow made since. */
  readonly isFollowed: boolean
  subtitle: string
  recommended: boolean
  followersCount?: number
  articleCount?: number
}

/** An article in a feed of creators. */
export interface SelvoraHaoArticle {
  id: string
  title: string
  pubAuthor: string
  /** As the server wrote it. */
  pubDate: string
  cover: string
  authorAvatar: string
  /** The id of its creator's account. */
  createBy: string
  isOriginal: boolean
}

interface Result<Item> {
  items: Item[]
  hasMore: boolean
  total?: number
}

export type SelvoraHaoArticleResult = Result<SelvoraHaoArticle>
export type SelvoraHaoRecommendResult = Result<SelvoraHaoAccount>

export interface SelvoraHaoDiscoverCategory {
  /** Shown to the user, and sent to the server as the category. */
  sname: string
}

/** An answer without the page or the list that it should hold. */
export class SelvoraHaoRecommendMalformed extends Error {}

const flagOn = (value: unknown) => ['1', 'true'].includes(fieldText(value))

function countOf(value: unknown) {
  const count = fieldNumber(value)
  return count !== undefined && count >= 0 ? count : undefined
}

function resultOf<Item>(page: Fields, read: (row: Fields) => Item | undefined): Result<Item> {
  const [current, pages] = [fieldNumber(page.current), fieldNumber(page.pages)]
  return {
    items: readRows(page.records, read),
    hasMore: current !== undefined && pages !== undefined && current < pages,
    total: countOf(page.total),
  }
}

export function selvoraHaoArticles({ result }: Fields): SelvoraHaoArticleResult {
  return resultOf(isFields(result) ? result : {}, (row) => {
    const id = fieldText(row.id)
    // The server spells it so.
    const avatar = fieldText(row.authorAvastar)
    if (!id) return undefined
    return {
      id,
      title: fieldText(row.title),
      pubAuthor: fieldText(row.pubAuthor),
      pubDate: fieldText(row.pubDate),
      cover: firstText([row.cover169, row.cover43, row.cover11]),
      authorAvatar: isWebAddress(avatar) ? avatar : '',
      createBy: fieldText(row.createBy),
      isOriginal: fieldText(row.originalStatus) === '1',
    }
  })
}

type AccountReader = (row: Fields) => SelvoraHaoAccount | undefined

export function accountsPage({ page }: Fields, read: AccountReader): SelvoraHaoRecommendResult {
  if (!isFields(page)) throw new SelvoraHaoRecommendMalformed()
  const result = resultOf(page, read)
  // These lists count their pages from 1: anything less tells nothing.
  return { ...result, hasMore: result.hasMore && Boolean(countOf(page.current)) }
}

export const recommendAccount: AccountReader = (row) => {
  const id = fieldText(row.uid)
  if (!id) return undefined
  return {
    id,
    name: fieldText(row.nick),
    avatar: fieldText(row.headimgurl),
    description: '',
    categoryId: fieldText(row.smType),
    isVerified: flagOn(row.verified) || flagOn(row.smVerified),
    isFollowed: flagOn(row.isFollowed),
    subtitle: '',
    recommended: false,
    followersCount: countOf(row.followersCount),
  }
}

export const discoverAccount: AccountReader = (row) => {
  const account = recommendAccount(row)
  return account && { ...account, description: fieldText(row.smIntro) }
}

export const myFollowAccount: AccountReader = (row) =>
  recommendAccount({
    ...row,
    uid: row.selfmediaUid,
    nick: row.selfmediaName,
    headimgurl: row.selfmediaImg,
    smType: '',
    isFollowed: true,
  })

export function selvoraHaoSelfMediaDetail({ user }: Fields): SelvoraHaoAccount | undefined {
  if (!isFields(user)) return undefined
  const account = discoverAccount(user)
  return account && { ...account, isVerified: flagOn(user.verified), articleCount: countOf(user.articleCnt) }
}

export function selvoraHaoDiscoverCategories({ result }: Fields): SelvoraHaoDiscoverCategory[] {
  if (!Array.isArray(result)) throw new SelvoraHaoRecommendMalformed()
  const names = result.map((element, index) => {
    const sname = isFields(element) ? fieldText(element.sname) : ''
    if (!sname) console.debug(`[SELVORA] 分类缺少 sname index=${index}`)
    return sname
  })
  return [...new Set(names)].filter((sname) => sname).map((sname) => ({ sname }))
}

/** From what a page was opened with: some fields of an account, or only its id. */
export function accountFromArguments(given: unknown): SelvoraHaoAccount {
  const args = isFields(given) ? given : { id: given }
  return {
    id: fieldText(args.id),
    name: fieldText(args.name),
    avatar: fieldText(args.avatar),
    description: fieldText(args.description),
    categoryId: fieldText(args.categoryId),
    isVerified: args.isVerified === true,
    isFollowed: args.isFollowed === true,
    subtitle: fieldText(args.subtitle),
    recommended: false,
    followersCount: countOf(args.followersCount),
  }
}
