/*
 * Draws a loaded list as rows of two cards and chooses each card by its group. Paging comes from
 * the list, reservations from one controller that all cards here share, and a tap opens the item's
 * room. Added rows come in one per frame, so the rows drawn can trail the rows loaded.
 */
import { observer } from 'mobx-react-lite'
import { useEffect, useState, type ReactNode } from 'react'
import { useController } from '../../core/registry.ts'
import { usePaging } from '../../ui/refresh-list/paged-list-view.tsx'
import { QvRefreshList } from '../../ui/refresh-list/refresh-list.tsx'
import { FourKEndedCard, FourKLiveCard, FourKReplayCard, FourKUpcomingCard } from './four-k-cards.tsx'
import type { FourKContentGroup, FourKLiveItem } from './four-k-item.ts'
import { FourKTwoColumnGrid } from './four-k-layout.tsx'
import type { FourKList } from './four-k-list.ts'
import css from './four-k-pages.module.css'
import { FourKReservations } from './four-k-reservations.ts'
import { openFourKRoom } from './open-four-k.tsx'

interface Props {
  list: FourKList
  /** Whose cards all items get; without it each gets its own group's. */
  group?: FourKContentGroup
  header?: ReactNode
  /** Shows in place of the cards. */
  instead?: ReactNode
}

/** The cards of a list that has loaded, two in a row. */
export const FourKListView = observer(function FourKListView({ list, group, header, instead }: Props) {
  const reservations = useController(() => new FourKReservations({ demo: true }))
  const paging = usePaging(list)
  const items = instead ? [] : (list.items ?? [])
  // Rounded up, so 9 items make 5 rows, the last with a single card.
  const rows = useRowByRow(Math.ceil(items.length / 2))
  // The override follows the paging spread and so wins: with something shown instead of cards,
  // nothing more is loaded and no end is announced. Row 3 holds items 6 and 7 and takes its key
  // from item 6.
  return (
    <QvRefreshList
      {...paging}
      {...(instead ? { onLoadMore: undefined, noMore: false } : {})}
      loadMoreDistance={240}
      insets="calc(12 * var(--px)) 0 calc(var(--bar-room, 0px) + env(safe-area-inset-bottom))"
      header={header}
      itemCount={rows}
      itemBuilder={(row) => (
        <div key={items[row * 2]!.id} className={css.row}>
          <FourKTwoColumnGrid>
            {items.slice(row * 2, row * 2 + 2).map((item) => (
              <Card key={item.id} item={item} group={group ?? item.group} reservations={reservations} />
            ))}
          </FourKTwoColumnGrid>
        </div>
      )}
      trailing={instead}
    />
  )
})

/** A further page arrives in the middle of a swipe, and its ten cards at once would hold up a frame. */
function useRowByRow(count: number) {
  const [shown, setShown] = useState(count)
  // Shrinking and the first rows apply at once, within the render; only growth is spread out. From
  // 5 rows to 2, or from 0 to 5, is one step, while from 5 to 10 it goes 6, 7, 8, 9, 10.
  if (count < shown || (count && !shown)) setShown(count)
  useEffect(() => {
    if (shown >= count) return undefined
    // Each step changes shown, which runs the effect again for the next frame until the count is
    // reached.
    const frame = requestAnimationFrame(() => setShown(shown + 1))
    return () => cancelAnimationFrame(frame)
  }, [shown, count])
  return Math.min(shown, count)
}

/**
 * The two groups that can be reserved are missing here, so they must be dealt with before this is
 * indexed.
 */
const plainCards = { live: FourKLiveCard, replay: FourKReplayCard, ended: FourKEndedCard }

const Card = observer(function Card(props: {
  item: FourKLiveItem
  group: FourKContentGroup
  reservations: FourKReservations
}) {
  const { item, group, reservations } = props
  const onTap = () => void openFourKRoom(item)
  if (group === 'notStarted' || group === 'upcoming') {
    return <FourKUpcomingCard item={item} onTap={onTap} {...reservations.of(item)} />
  }
  const PlainCard = plainCards[group]
  return <PlainCard item={item} onTap={onTap} />
})
