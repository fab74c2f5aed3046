import type { ReactNode, Ref } from 'react'
import { QvDate } from '../../core/formats/date.ts'
import { TimeLabel } from '../time-label.tsx'
import css from './article-list-entry.module.css'

interface Props {
  title: string
  /** Fills its frame of 108 × 81, or less on a narrow screen. Without one, the words take the whole row. */
  cover?: ReactNode
  source: string
  /** As the server wrote it, or the moment itself. */
  publishTime: Date | string
  onTap: () => void
  ref?: Ref<HTMLButtonElement>
}

/** An article in a list of the user's own: compact, and the same on every screen. */
export function ArticleListEntry({ title, cover, source, publishTime, onTap, ref }: Props) {
  return (
    <button ref={ref} className={css.entry} onClick={onTap}>
      {cover && <span className={css.cover}>{cover}</span>}
      <span className={css.text}>
        <span className={css.title}>{title}</span>
        <span className={css.meta}>
          <span>
            <TimeLabel>{() => QvDate.friendlyTime(publishTime)}</TimeLabel>
          </span>
          <span className={css.source}>{source.trim()}</span>
        </span>
      </span>
    </button>
  )
}
