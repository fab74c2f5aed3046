import { QvDate } from '../../core/formats/date.ts'
import { isToday } from '../../core/formats/days.ts'
import { isYesterday } from '../lists/day-words.ts'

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

export function formatMineCommentTime(time: Date) {
  const clock = QvDate.formatDateTime(time, 'HH:mm')
  if (isToday(time)) return `今天 ${clock}`
  return isYesterday(time) ? `昨天 ${clock}` : `${QvDate.formatDateTime(time, 'yyyy-MM-dd')} ${clock}`
}
