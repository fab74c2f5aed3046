import type { ContextType } from 'react'
import { QvDate } from '../../core/formats/date.ts'
import type { ArticleWording } from '../../ui/article/article-wording.ts'

const counts = new Intl.NumberFormat('en', { notation: 'compact' })

/** Rows of the English edition read in English, whatever the app's language. */
export const englishWording: ContextType<typeof ArticleWording> = {
  top: 'Top',
  original: 'Original',
  time: ({ datetime }) => QvDate.friendlyTime(datetime, 'en'),
  hits: ({ hits }) => counts.format(hits),
}
