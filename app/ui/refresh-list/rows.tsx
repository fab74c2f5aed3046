import { observer } from 'mobx-react-lite'
import { isValidElement, useDeferredValue, useLayoutEffect, useRef, useState, type ReactNode } from 'react'
import { NearRows } from './near-rows.ts'
import css from './rows.module.css'

interface Props {
  count: number
  builder: (index: number) => ReactNode
  /** In design lengths, where they are known beforehand. */
  heights?: number[]
  /**
   * Rows come into view in groups: one by one they cost the browser more, and many at once hold up a frame.
   * Low, plain rows do better with the bigger size.
   */
  groupSize?: 3 | 6
}

/** The browser looks at every group in every frame, unless it lies in a stretch that is far away as a whole. */
const stretchSize = 24

const guessedRow = 130

/** So many rows fill a screen, however low they are. */
const screenful = 18

/** The rows of a long list, of which only those near the screen cost anything. */
export function Rows({ count, builder, heights, groupSize = 3 }: Props) {
  const [near] = useState(() => new NearRows())
  const heightOf = (rows: number[]) => {
    const known = heights && rows.reduce((sum, index) => sum + heights[index]!, 0)
    return known ? `calc(${known} * var(--px))` : `${rows.length * guessedRow}px`
  }
  // The first rows of a further page go into a group that has room for them, and wait for their turn too.
  const later = useDeferredValue(count)
  // Rows that don't fill the screen yet would seem to be all there are.
  const all = Array.from({ length: later < screenful ? count : Math.min(count, later) }, (_, i) => i)
  return portions(all, stretchSize).map((stretch, place) => (
    <div key={place} ref={near.watchStretch} className={css.stretch} style={expecting(heightOf(stretch))}>
      {portions(stretch, groupSize).map((rows, i) => (
        <Group
          key={i}
          rows={rows}
          builder={builder}
          near={near}
          expected={heightOf(rows)}
          isShort={count < screenful}
        />
      ))}
    </div>
  ))
}

interface GroupProps extends Pick<Props, 'builder'> {
  rows: number[]
  near: NearRows
  /** Its height, until the browser has seen it. */
  expected: string
  /** The list may not fill its screen, and must know at once whether it does. */
  isShort: boolean
}

/** Its box stays while its rows are away, so that the browser still knows its height when they are back. */
const Group = observer(function Group({ rows, builder, near, expected, isShort }: GroupProps) {
  const box = useRef<HTMLDivElement>(null)
  const [kept, vacate] = useState<number>()
  // A further page is built group by group, between the frames of the scroll that asked for it.
  const [isDue, setDue] = useState(near.isEmpty || isShort)
  const height = isDue ? kept : expected
  useLayoutEffect(
    () => (isDue ? near.watchGroup(box.current!, vacate) : near.awaitTurn(() => setDue(true))),
    [near, isDue],
  )
  return (
    <div ref={box} className={css.group} style={{ ...expecting(expected), height }}>
      {height === undefined &&
        rows.map((index) => {
          const row = builder(index)
          return (
            <div key={(isValidElement(row) && row.key) || index} className={css.row}>
              {row}
            </div>
          )
        })}
    </div>
  )
})

/** Not by a custom property: all rows would inherit it, and be styled anew whenever a page is added. */
const expecting = (height: string) => ({ containIntrinsicBlockSize: `auto ${height}` })

const portions = (rows: number[], size: number) =>
  Array.from({ length: Math.ceil(rows.length / size) }, (_, i) => rows.slice(i * size, (i + 1) * size))

/** Where a list stands, by the group at its top: the heights above it may be guesses. */
export interface Place {
  scrolled: number
  group: number
  /** How much of the group has been scrolled away. */
  hidden: number
}

export function placeOf(list: HTMLElement): Place {
  const { top } = list.getBoundingClientRect()
  const atTop = (boxes: Iterable<Element>) =>
    [...boxes].find((box) => box.getBoundingClientRect().bottom > top)
  // Asking all groups for their places would lay the far ones out.
  const group = atTop(atTop(list.querySelectorAll(`.${css.stretch}`))?.children ?? [])
  return {
    scrolled: list.scrollTop,
    group: group ? groupsOf(list).indexOf(group) : -1,
    hidden: group ? top - group.getBoundingClientRect().top : 0,
  }
}

/** Brings a list that is built anew to its old place. All rows are laid out for once, so that the browser knows them. */
export function goTo(list: HTMLElement, { scrolled, group, hidden }: Place) {
  list.classList.add(css.measured!)
  requestAnimationFrame(() => requestAnimationFrame(() => list.classList.remove(css.measured!)))
  const first = groupsOf(list)[group]
  const above = first && first.getBoundingClientRect().top - list.getBoundingClientRect().top
  list.scrollTo(0, above === undefined ? scrolled : above + hidden)
}

const groupsOf = (list: HTMLElement): Element[] => [...list.querySelectorAll(`.${css.group}`)]
