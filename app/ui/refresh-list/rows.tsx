import { observer } from 'mobx-react-lite'
import { isValidElement, type ReactNode } from 'react'
import css from './rows.module.css'

interface Props {
  count: number
  builder: (index: number) => ReactNode
  /** In design lengths, where they are known beforehand. */
  heights?: number[]
}

/** Rows come into view in small groups: one by one they cost the browser more, and many at once hold up a frame. */
const groupSize = 3

/** The browser looks at every group in every frame, unless it lies in a stretch that is far away as a whole. */
const stretchSize = 8

/** Not by a custom property: all rows would inherit it, and be styled anew whenever a page is added. */
const guessed = (groups: number) => ({ containIntrinsicBlockSize: `auto ${groups * 390}px` })

const range = (length: number) => Array.from({ length }, (_, i) => i)

/** The rows of a long list, of which only those near the screen cost anything. */
export const Rows = observer(function Rows({ count, builder, heights }: Props) {
  const sized = (i: number, rows: number) => {
    const height = heights?.slice(i * rows, (i + 1) * rows).reduce((sum, one) => sum + one, 0)
    return height ? { containIntrinsicBlockSize: `auto calc(${height} * var(--px))` } : undefined
  }
  const rows = range(count).map((index) => {
    const row = builder(index)
    return (
      <div key={(isValidElement(row) && row.key) || index} className={css.row}>
        {row}
      </div>
    )
  })
  const groups = portions(rows, groupSize).map((group, i) => (
    <div key={i} className={css.group} style={sized(i, groupSize)}>
      {group}
    </div>
  ))
  return portions(groups, stretchSize).map((stretch, i) => (
    <div key={i} className={css.stretch} style={sized(i, groupSize * stretchSize) ?? guessed(stretch.length)}>
      {stretch}
    </div>
  ))
})

const portions = (views: ReactNode[], size: number) =>
  range(Math.ceil(views.length / size)).map((i) => views.slice(i * size, (i + 1) * size))

/** Lays all rows out for once, so that the browser knows how high they are and can go to any of them. */
export function measureRows(list: HTMLElement) {
  list.classList.add(css.measured!)
  requestAnimationFrame(() => requestAnimationFrame(() => list.classList.remove(css.measured!)))
}
