/*
 * Turns a live state into its label in the app's language.
 */
import { text } from '../../core/language.ts'
import type { BrowseHistoryLiveState } from '../../personal/history/browse-history-repository.ts'

/**
 * Chinese first, then English: the pair is spread into `text` in that order.
 */
const words: Record<BrowseHistoryLiveState, [string, string]> = {
  onAir: ['直播中', 'Live'],
  upcoming: ['未开始', 'Upcoming'],
  ended: ['已结束', 'Ended'],
  replay: ['回放', 'Replay'],
}

export const liveStateLabel = (state: BrowseHistoryLiveState) => text(...words[state])
