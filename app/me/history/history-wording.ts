/*
 * Holds the words of the history page in Chinese and English, one entry for each filter, from
 * which tabs, chips and empty messages are taken; day headings are worded here too.
 */
import { recentDay } from '../../core/formats/days.ts'
import { text } from '../../core/language.ts'
import type { BrowseHistoryKind } from '../../personal/history/browse-history-record.ts'
import { formatDay } from '../lists/day-words.ts'

export type HistoryFilter = 'all' | BrowseHistoryKind

type Pair = [chinese: string, english: string]

/** In the order of the tabs. */
const wording: Record<HistoryFilter, { name: Pair; empty: Pair }> = {
  all: { name: ['全部', 'All'], empty: ['暂无浏览记录', 'No browsing history'] },
  news: { name: ['资讯', 'News'], empty: ['暂无资讯记录', 'No news history'] },
  video: { name: ['视频', 'Video'], empty: ['暂无视频记录', 'No video history'] },
  live: { name: ['直播', 'Live'], empty: ['暂无直播记录', 'No live history'] },
  radio: { name: ['广播', 'Radio'], empty: ['暂无广播记录', 'No radio history'] },
  tv: { name: ['电视', 'TV'], empty: ['暂无电视记录', 'No TV history'] },
  vr: { name: ['VR', 'VR'], empty: ['暂无VR记录', 'No VR history'] },
  snapshot: { name: ['随手拍', 'Snapshots'], empty: ['暂无随手拍记录', 'No snapshot history'] },
  moment: { name: ['圈子动态', 'Moments'], empty: ['暂无动态记录', 'No moment history'] },
  tip: { name: ['爆料', 'Tips'], empty: ['暂无爆料记录', 'No tip history'] },
}

/**
 * Object.keys keeps the order in which these names are written, so moving an entry above moves its
 * tab.
 */
export const historyFilters = Object.keys(wording) as HistoryFilter[]

export const filterName = (filter: HistoryFilter) => text(...wording[filter].name)

export const emptyText = (filter: HistoryFilter) => text(...wording[filter].empty)

/**
 * Near days get a word such as 今天 or 昨天; for others, tomorrow included, recentDay gives nothing
 * and the date is written out.
 */
export const dayLabel = (time: Date) => recentDay(time) ?? formatDay(time)
