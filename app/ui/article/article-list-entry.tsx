import type { ComponentProps, ReactNode } from 'react'
import { QvDate } from '../../core/formats/date.ts'
import css from './article-list-entry.module.css'

interface Props extends Pick<ComponentProps<'button'>, 'role' | 'aria-checked'> {
  title: string
  /** Fills its frame of 108 × 81, or less on a narrow screen. */
  cover: ReactNode
  source: string
  publishTime: string
  onTap: () => void
}

/** An article in a list of the user's own: compact, and the same on every screen. */
export function ArticleListEntry({ title, cover, source, publishTime, onTap, ...rest }: Props) {
  return (
    <button className={css.entry} onClick={onTap} {...rest}>
      <span className={css.cover}>{cover}</span>
      <span className={css.text}>
        <span className={css.title}>{title}</span>
        <span className={css.meta}>
          <span>{QvDate.friendlyTime(publishTime)}</span>
          <span className={css.source}>{source.trim()}</span>
        </span>
      </span>
    </button>
  )
}
