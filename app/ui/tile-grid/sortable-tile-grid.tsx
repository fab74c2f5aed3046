import { observer } from 'mobx-react-lite'
import { useLayoutEffect, useState, type KeyboardEvent, type ReactNode } from 'react'
import { text } from '../../core/language.ts'
import { TileGrid } from './tile-grid.tsx'
import css from './sortable-tile-grid.module.css'
import { TileLift } from './tile-lift.ts'
import { moveItem, nextLoosePlace } from './tile-order.ts'

interface Props<Item> {
  items: readonly Item[]
  idOf: (item: Item) => string
  /** Such a tile can't be lifted, and no other takes its place. */
  isFixed: (item: Item) => boolean
  /** A finger rested on the tile; one that isn't fixed is lifted now. */
  onHold: (item: Item) => void
  onReorder: (items: Item[]) => void
  children: (item: Item) => ReactNode
}

/** A grid of tiles that a short press lifts, to be dropped at another place; the arrow keys move them too. */
export const SortableTileGrid = observer(Sortable) as typeof Sortable

function Sortable<Item>(props: Props<Item>) {
  const { items, idOf, isFixed, onHold, onReorder, children } = props
  const rules = {
    count: items.length,
    isFixed: (place: number) => isFixed(items[place]!),
    onHold: (place: number) => onHold(items[place]!),
    onDrop: (from: number, to: number) => onReorder(moveItem(items, from, to, isFixed)),
  }
  const [lift] = useState(() => new TileLift(rules))
  useLayoutEffect(() => lift.obey(rules))

  const { from, to } = lift
  const shown = from === undefined ? items : moveItem(items, from, to, isFixed)
  const step = (index: number, by: number) => {
    const place = isFixed(items[index]!) ? undefined : nextLoosePlace(items, index, by, isFixed)
    if (place === undefined) return
    rules.onHold(index)
    rules.onDrop(index, place)
  }
  const onKeyDown = (event: KeyboardEvent<HTMLElement>) => {
    const by = { ArrowLeft: -1, ArrowRight: 1, ArrowUp: -4, ArrowDown: 4 }[event.key]
    const tiles = [...event.currentTarget.children]
    if (!by) return
    event.preventDefault()
    step(
      tiles.findIndex((tile) => tile.contains(event.target as Node)),
      by,
    )
  }
  return (
    <TileGrid
      ref={lift.attach}
      items={items}
      idOf={idOf}
      placeOf={(item, index) => (index === from ? index : shown.indexOf(item))}
      onPointerDown={(event) => lift.down(event)}
      onPointerMove={(event) => lift.move(event)}
      onPointerUp={(event) => lift.release(event)}
      onPointerCancel={(event) => lift.release(event)}
      onContextMenu={(event) => event.preventDefault()}
      onKeyDown={onKeyDown}
    >
      {(item, index) => (
        <>
          {children(item)}
          {!isFixed(item) && (
            <button className={css.forScreenReaders} tabIndex={-1} onClick={() => step(index, -1)}>
              {text('前移', 'Move forward')}
            </button>
          )}
        </>
      )}
    </TileGrid>
  )
}
