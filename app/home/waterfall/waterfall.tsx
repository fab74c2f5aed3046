import { startTransition, useEffect, useMemo, useState, type ReactNode } from 'react'
import { Rows } from '../../ui/refresh-list/rows.tsx'
import { cardHeight, WaterfallCard, type WaterfallItem } from './waterfall-card.tsx'
import { placeCards, type Columns } from './waterfall-columns.ts'
import css from './waterfall.module.css'

interface Props<Item> {
  items: Item[]
  /** The columns are filled anew when it changes: a paged list's `renewals`. */
  renewal: number
  /** Both stay the same from render to render, or each new page draws all cards again. */
  onOpen: (item: Item) => void
  badge?: (item: Item) => ReactNode
}

/** Cards whose covers keep their shape, in two columns of about one height. It brings its own margins. */
export function Waterfall<Item extends WaterfallItem>({ items, renewal, onOpen, badge }: Props<Item>) {
  // A further page is drawn between the frames of the scroll that asked for it, not right after its answer; a new
  // list at once.
  const [later, setLater] = useState({ items, renewal })
  useEffect(() => {
    const frame = requestAnimationFrame(() => startTransition(() => setLater({ items, renewal })))
    return () => cancelAnimationFrame(frame)
  }, [items, renewal])
  const shown = later.renewal === renewal ? later.items : items
  // The cards stay as they are until the further page's turn comes.
  return useMemo(
    () => <Cards items={shown} renewal={renewal} onOpen={onOpen} badge={badge} />,
    [shown, renewal, onOpen, badge],
  )
}

function Cards<Item extends WaterfallItem>({ items, renewal, onOpen, badge }: Props<Item>) {
  const [place] = useState(newColumns<Item>)
  const columns = useMemo(() => place(items, renewal), [place, items, renewal])
  return (
    <div className={css.waterfall}>
      {columns.map(({ cards, heights }, side) => (
        <div key={side} className={css.column}>
          <Rows
            count={cards.length}
            heights={heights}
            groupSize={6}
            builder={(i) => (
              <WaterfallCard key={cards[i]!.id} item={cards[i]!} onOpen={onOpen} badge={badge} />
            )}
          />
        </div>
      ))}
    </div>
  )
}

/** Columns that remember where their cards lie, until the next renewal. */
function newColumns<Item extends WaterfallItem>() {
  let placed: { renewal: number; ids: Columns } | undefined
  return (items: Item[], renewal: number) => {
    const ids = placeCards(items, cardHeight, placed?.renewal === renewal ? placed.ids : undefined)
    placed = { renewal, ids }
    const byId = new Map(items.toReversed().map((item) => [item.id, item]))
    return ids.map((column) => {
      const cards = column.map((id) => byId.get(id)!)
      return { cards, heights: cards.map(cardHeight) }
    })
  }
}
