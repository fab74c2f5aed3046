import type { TipReport } from '../tip-report.ts'

export interface TipComment {
  id: string
  userName: string
  avatar: string
  time: Date
  text: string
}

export interface TipCommentSubmitResult {
  ok: boolean
  /** Why it was refused. */
  message?: string
}

export interface TipFollowEvent {
  title: string
  time: Date
  content: string
  hint?: string
  /** Addresses, or paths of the phone's files. */
  media: string[]
}

/** What has become of one of the user's own tips. */
export interface TipFollowUp {
  report: TipReport
  statusText: string
  updatedAt: Date
  location?: string
  canSupplement: boolean
  /** Newest first. */
  events: TipFollowEvent[]
}

export type TipFollowAccess = 'ok' | 'forbidden' | 'missing'

export interface TipFollowResult {
  access: TipFollowAccess
  /** Only with access. */
  followUp?: TipFollowUp
}

export const refusalOf = (access?: TipFollowAccess) =>
  access === 'forbidden' ? '无权查看该爆料' : '内容不存在'

export const longestNote = 1000
export const mostSupplementFiles = 9

export const noSupplements = '当前记录不能补充材料'
