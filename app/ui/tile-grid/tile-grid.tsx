import { useLayoutEffect, useRef, type ComponentProps, type ReactNode } from 'react'
import { easeOut } from '../easing.ts'
import css from './tile-grid.module.css'

export const columns = 4
export const glide = { duration: 180, easing: easeOut }

interface Props<Item> extends Omit<ComponentProps<'ul'>, 'children'> {
  items: readonly Item[]
  idOf: (item: Item) => string
  children: (item: Item, index: number) => ReactNode
  /** Where a tile lies while that isn't its place in the list. */
  placeOf?: (item: Item, index: number) => number
}

/** Tiles of one size, four in a row, that glide to their new places when the list changes. */
export function TileGrid<Item>(props: Props<Item>) {
  const { items, idOf, children, placeOf, ...rest } = props
  const rows = Math.ceil(items.length / columns)
  return (
    <ul {...rest} className={css.grid} style={{ height: `calc(${rows} * var(--row) - var(--gap))` }}>
      {items.map((item, index) => (
        <Tile key={idOf(item)} place={placeOf?.(item, index) ?? index}>
          {children(item, index)}
        </Tile>
      ))}
    </ul>
  )
}

function Tile({ place, children }: { place: number; children: ReactNode }) {
  const tile = useRef<HTMLLIElement>(null)
  const last = useRef(place)
  const column = place % columns
  const row = Math.floor(place / columns)
  useLayoutEffect(() => {
    const back = shift((last.current % columns) - column, Math.floor(last.current / columns) - row)
    // Added to what still moves, so that a tile never leaps when its place changes on the way.
    if (last.current !== place)
      tile.current!.animate([{ transform: back }, { transform: shift(0, 0) }], { ...glide, composite: 'add' })
    last.current = place
  }, [place])
  return (
    <li ref={tile} className={css.tile} style={{ transform: shift(column, row) }}>
      <div className={css.content}>{children}</div>
    </li>
  )
}

const shift = (columns: number, rows: number) =>
  `translate(calc(${columns} * (100% + var(--gap))), calc(${rows} * var(--row)))`
