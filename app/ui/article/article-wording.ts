import { createContext } from 'react'
import { QvDate } from '../../core/formats/date.ts'
import { QvNumber } from '../../core/formats/number.ts'
import type { ArticleRow } from './article-row.ts'

/** What a row says beside the article's own texts; lists in another language bring their own. */
export const ArticleWording = createContext({
  top: '置顶',
  original: '原创',
  time: ({ datetime }: ArticleRow) => QvDate.friendlyTime(datetime, 'zh'),
  hits: ({ hits }: ArticleRow) => QvNumber.friendlyNumber(hits),
})
