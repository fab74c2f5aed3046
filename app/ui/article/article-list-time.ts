import { useEffect, useRef } from 'react'
import { QvDate } from '../../core/formats/date.ts'
import { ArticleListClock } from './article-list-clock.ts'

/** How long ago an article was published, for an observer view: the label follows the clock. */
export function useArticleListTime(publishTime: string) {
  const { now } = ArticleListClock
  const seconds = QvDate.articleListTimeTicksSeconds(publishTime, now)
  const told = useRef(seconds)
  useEffect(() => {
    ArticleListClock.attach(told.current)
    return () => ArticleListClock.detach(told.current)
  }, [])
  useEffect(() => {
    ArticleListClock.setSeconds(told.current, seconds)
    told.current = seconds
  }, [seconds])
  return QvDate.articleListTime(publishTime, { now })
}
