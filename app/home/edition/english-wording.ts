import type { ContextType } from 'react'
import { parseServerTime } from '../../core/formats/date-parsing.ts'
import type { ArticleWording } from '../../ui/article/article-wording.ts'

const since = new Intl.RelativeTimeFormat('en', { style: 'narrow', numeric: 'auto' })
const dates = new Intl.DateTimeFormat('en', { day: 'numeric', month: 'short' })
const counts = new Intl.NumberFormat('en', { notation: 'compact' })

/** Rows of the English edition read in English, whatever the app's language. */
export const englishWording: ContextType<typeof ArticleWording> = {
  top: 'Top',
  original: 'Original',
  time: ({ datetime }) => timeAgo(datetime),
  hits: ({ hits }) => counts.format(hits),
}

function timeAgo(text: string) {
  const time = parseServerTime(text)
  if (!time) return text
  const minutes = Math.floor((Date.now() - time.getTime()) / 60_000)
  const hours = Math.floor(minutes / 60)
  const days = Math.floor(hours / 24)
  if (minutes < 1) return 'just now'
  if (hours < 1) return since.format(-minutes, 'minute')
  if (days < 1) return since.format(-hours, 'hour')
  return days < 7 ? since.format(-days, 'day') : dates.format(time)
}
