import { useLayoutEffect, useRef, type CSSProperties } from 'react'
import { homeScrollCategoryTabIntoView } from '../../ui/tab-head/tab-head.ts'
import { Tab, TabList } from '../../ui/tabs/tab-list.tsx'
import css from './filter-tabs.module.css'

export interface FilterTab<Key> {
  key: Key
  label: string
}

interface Props<Key> {
  tabs: readonly FilterTab<Key>[]
  selected: Key
  /** Not called for the selected tab. */
  onSelect: (key: Key) => unknown
  /** Of the tabs that aren't selected. */
  color?: string
  /** The width and height of the bar under the selected tab, in design lengths. */
  bar?: [number, number]
  /** The first tab stays at the left, and the others scroll beside it. */
  pinFirst?: boolean
}

/** The tabs above a list. They share the width, or scroll sideways where it doesn't hold them. */
export function FilterTabs<Key>(props: Props<Key>) {
  const { tabs, selected, onSelect, color, bar = [20, 3], pinFirst } = props
  const row = useRef<HTMLDivElement>(null)
  useLayoutEffect(() => {
    const current = row.current!.querySelector<HTMLElement>('[aria-selected=true]')
    if (current) homeScrollCategoryTabIntoView(row.current!, current, true)
  }, [selected])

  const buttons = tabs.map(({ key, label }) => (
    <Tab
      key={String(key)}
      className={css.tab}
      selected={key === selected}
      onClick={() => key !== selected && void onSelect(key)}
    >
      {label}
    </Tab>
  ))
  const style = { color, '--bar-width': bar[0], '--bar-height': bar[1] } as CSSProperties
  return (
    <TabList className={pinFirst ? css.pinned : css.tabs} style={style}>
      {pinFirst && buttons.shift()}
      <div ref={row} className={css.row}>
        {buttons}
      </div>
    </TabList>
  )
}
