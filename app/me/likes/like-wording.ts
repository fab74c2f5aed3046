/*
 * Words the likes page in the user's language: category names, the time of a like and the state of
 * a live programme.
 */
import { clockTime, recentDay } from '../../core/formats/days.ts'
import { text } from '../../core/language.ts'
import type { MineLikeCategory } from '../../personal/likes/mine-like-repository.ts'
import { LivePageRepository } from '../../watch/program/live-page-repository.ts'
import { formatDay } from '../lists/day-words.ts'
import { liveStateLabel } from '../lists/live-words.ts'
import { now } from '../../core/formats/now.ts'

const labels: Record<MineLikeCategory, [string, string]> = {
  all: ['全部', 'All'],
  news: ['资讯', 'News'],
  video: ['视频', 'Videos'],
  snapshot: ['随手拍', 'Snapshots'],
  live: ['直播', 'Live'],
  tv: ['电视', 'TV'],
  radio: ['广播', 'Radio'],
  vr: ['VR', 'VR'],
}

export const categoryLabel = (category: MineLikeCategory) => text(...labels[category])

export function likedTimeText(time: Date) {
  const [near, clock] = [recentDay(time), clockTime(time)]
  // A near day is named with its clock time, and lower-cased in English to stand inside the
  // sentence, as in “Liked today at 09:05”.
  if (near) return text(`${near} ${clock} 赞过`, `Liked ${near.toLowerCase()} at ${clock}`)
  // The year is written only if it isn't the current one.
  const day = formatDay(time, { withYear: time.getFullYear() !== now().getFullYear() })
  return text(`${day} 赞过`, `Liked on ${day}`)
}

export function liveStatusText(id: string) {
  const program = LivePageRepository.findById(id)
  if (!program) return categoryLabel('live')
  // An ended programme counts as a replay if it has an address to play; one without stays ended.
  if (program.playStatus === 'ended' && program.replayUrl) return liveStateLabel('replay')
  return liveStateLabel(program.playStatus === 'live' ? 'onAir' : program.playStatus)
}
