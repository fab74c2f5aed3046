import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { text } from '../../core/language.ts'
import type { FourKHomeCategory } from './four-k-item.ts'
import css from './four-k-layout.module.css'

export const FourKTwoColumnGrid = ({ children }: { children: ReactNode }) => (
  <div className={css.grid}>{children}</div>
)

const chips: [FourKHomeCategory, zh: string, en: string][] = [
  ['all', '全部', 'All'],
  ['live', '正在直播', 'Live now'],
  ['notStarted', '直播预告', 'Upcoming'],
  ['ended', '直播回放', 'Replays'],
]

export const FourKCategoryBar = observer(function FourKCategoryBar(props: {
  selected: FourKHomeCategory
  onSelected: (category: FourKHomeCategory) => void
}) {
  return (
    <div className={css.chips}>
      {chips.map(([category, zh, en]) => (
        <button
          key={category}
          aria-pressed={category === props.selected}
          onClick={() => props.onSelected(category)}
        >
          {text(zh, en)}
        </button>
      ))}
    </div>
  )
})

export const FourKSectionHeader = observer(function FourKSectionHeader(props: {
  title: string
  onMore?: () => void
  trailing?: ReactNode
}) {
  return (
    <header className={css.header}>
      <h2 className={css.title}>{props.title}</h2>
      {props.trailing}
      <button className={css.more} onClick={props.onMore}>
        {text('更多', 'More')}
        <svg viewBox="0 0 24 24" aria-hidden="true">
          <path d="M9.5 6l6 6-6 6" />
        </svg>
      </button>
    </header>
  )
})
