import { QvDate } from '../../core/formats/date.ts'
import { clockTime, recentDay } from '../../core/formats/days.ts'

type MineCommentStatus = 'published' | 'reviewing'

export type MineCommentFilter = 'all' | MineCommentStatus

export interface MineCommentReply {
  author: string
  text: string
  time: Date
}

/** One comment that the user wrote. */
export interface MineComment {
  id: string
  content: string
  time: Date
  status: MineCommentStatus
  /** The article that it was written on. */
  source: { id: string; title: string; summary: string; cover: string }
  likeCount: number
  replies: MineCommentReply[]
  /** The one that its card shows. */
  latestReply?: MineCommentReply
}

export const formatMineCommentTime = (time: Date) =>
  `${recentDay(time) ?? QvDate.formatDateTime(time, 'yyyy-MM-dd')} ${clockTime(time)}`
