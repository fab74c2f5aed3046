import { QvNumber } from '../../core/formats/number.ts'
import { fieldNumber, fieldText, firstText, isFields, type Fields } from '../../core/server/fields.ts'
import { readServerPage, type PagedResult } from '../posts/server-page.ts'

/** A group of users around one interest. */
export interface InterestCircle {
  readonly id: string
  readonly name: string
  readonly intro: string
  /** A web address, an asset or one of the phone's files. */
  readonly coverUrl: string
  readonly memberCount: number
  readonly todayNewPosts: number
  readonly joined: boolean
  readonly createdByMe: boolean
  readonly isAdmin: boolean
  readonly showInDiscover: boolean
  /** Joining waits for the owner. */
  readonly requiresApproval: boolean
  readonly avatarUrl?: string
  readonly categoryKey?: string
  readonly postCount: number
  readonly announcement?: string
  readonly latestPostTitle?: string
}

export type InterestCirclePage = PagedResult<InterestCircle> & { total: number }

export interface InterestCircleCategory {
  key: string
  label: string
}

export const interestCategories: InterestCircleCategory[] = [
  { key: 'travel', label: '旅行户外' },
  { key: 'food', label: '美食生活' },
  { key: 'family', label: '亲子家庭' },
  { key: 'culture', label: '文化艺术' },
  { key: 'sport', label: '运动健康' },
  { key: 'business', label: '企业交流' },
  { key: 'other', label: '其他' },
]

/** A circle of which only some fields are told. */
export const interestCircle = (
  told: Pick<InterestCircle, 'id' | 'name'> & Partial<InterestCircle>,
): InterestCircle => ({
  intro: '',
  coverUrl: '',
  memberCount: 0,
  todayNewPosts: 0,
  joined: false,
  createdByMe: false,
  isAdmin: false,
  showInDiscover: !told.joined,
  requiresApproval: false,
  postCount: 0,
  ...told,
})

export const isManaged = (circle: InterestCircle) => circle.createdByMe || circle.isAdmin

/** A newer record of a circle, with what was known of the user's role in it. */
export const keepingRole = (circle: InterestCircle, known?: InterestCircle): InterestCircle => ({
  ...circle,
  createdByMe: circle.createdByMe || !!known?.createdByMe,
  isAdmin: circle.isAdmin || !!known?.isAdmin,
})

export const memberLabel = (circle: InterestCircle) => `${QvNumber.inWan(circle.memberCount)}成员`
export const postCountLabel = (circle: InterestCircle) => `${QvNumber.inWan(circle.postCount)}条动态`

const isTrue = (value: unknown) =>
  typeof value === 'number' ? value !== 0 : /^(true|1|yes)$/i.test(fieldText(value))

/** Nothing for a row without id or name. The odd spelling is the server's. */
export function parseInterestCircleRow(row: Fields): InterestCircle | undefined {
  const [id, name] = [firstText([row.gid, row.grpId]), fieldText(row.grpNm)]
  if (!id || !name) return undefined
  return interestCircle({
    id,
    name,
    intro: fieldText(row.grpIntro),
    coverUrl: fieldText(row.grpCoverUrl),
    avatarUrl: firstText([row.grpAvastar, row.grpCoverUrl]) || undefined,
    joined: isTrue(row.joined),
    memberCount: fieldNumber(row.memberCnt) ?? 0,
    postCount: fieldNumber(row.articleCnt) ?? 0,
    requiresApproval: fieldNumber(row.grpJoinConfirmSts) === 1,
  })
}

function resultOf(answer: unknown) {
  if (!isFields(answer)) return undefined
  if (isFields(answer.result)) return answer.result
  return ['gid', 'grpId', 'grpNm'].some((key) => key in answer) ? answer : undefined
}

export function parseInterestCirclePage(answer: unknown, page: number): InterestCirclePage {
  const result = resultOf(answer)
  if (!result) throw new Error('圈子列表响应格式异常')
  return readServerPage({ result }, { name: '圈子列表', page }, parseInterestCircleRow)
}

/** The circle comes by itself, or as the first row of a page. */
export function parseInterestCircleDetail(answer: unknown) {
  const result = resultOf(answer)
  const row = result && 'records' in result ? Array.isArray(result.records) && result.records[0] : result
  return isFields(row) ? parseInterestCircleRow(row) : undefined
}

export const parseInterestJoinMessage = (answer: unknown) =>
  isFields(answer)
    ? firstText([typeof answer.result === 'string' ? answer.result : '', answer.message, answer.msg])
    : ''
