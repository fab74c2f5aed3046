/*
 * Gives the 4K pages their common layout: a two-column grid, a row of category chips and a section
 * header in the accent style. None of them keeps state; the chosen category comes in from outside
 * and a tap only reports the new one.
 */
import { observer } from 'mobx-react-lite'
import type { ComponentProps, ReactNode } from 'react'
import { text } from '../../core/language.ts'
import { HomeListSectionHeader } from '../../ui/list-section-header.tsx'
import type { FourKHomeCategory } from './four-k-item.ts'
import css from './four-k-layout.module.css'

export const FourKTwoColumnGrid = ({ children }: { children: ReactNode }) => (
  <div className={css.grid}>{children}</div>
)

/**
 * In the order shown. Previews fall under 'notStarted' and replays under 'ended', so those two
 * groups have no chip of their own.
 */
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

/**
 * accent stands before the spread, so a caller can still turn it off.
 */
export const FourKSectionHeader = (props: ComponentProps<typeof HomeListSectionHeader>) => (
  <HomeListSectionHeader accent {...props} />
)
