/*
 * Draws the pieces of the VR catalogue: a card for a single item, a carousel of large covers and a
 * row of category buttons. Each gets its data and a tap handler from its parent and reports the
 * tapped item or category back. The only state kept here is the carousel's current place, which
 * follows the scroll position and marks one of the dots.
 */
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { watchAudienceFigure } from '../../content/live-program.ts'
import { TranslatedText } from '../../content/translation/translated-text.tsx'
import { text } from '../../core/language.ts'
import { FilmMark } from '../../ui/film-mark.tsx'
import { Picture } from '../../ui/picture.tsx'
import { LiveCover } from '../cards/live-cover.tsx'
import { LiveGridContentCard } from '../cards/live-grid-content-card.tsx'
import { vrCategoryLabel } from '../watch-copy.ts'
import type { VrCategory } from './live-vr-repository.ts'
import css from './vr-cards.module.css'
import type { VrItem } from './vr-item.ts'

/**
 * The label made with the item is Chinese only, so the English one is worked out here from the raw
 * count.
 */
export const vrViewLabel = (item: VrItem) => text(item.viewLabel, watchAudienceFigure(item.viewCount, true))

const Badge360 = () => (
  <span className={css.badge}>
    <img src="/assets/live/vr/icon_360.png" alt="" />
    360°
  </span>
)

export const PickCard = observer(function PickCard({ item, onTap }: { item: VrItem; onTap: () => void }) {
  return (
    <LiveGridContentCard
      cover={item.coverUrl}
      title={item.title}
      subtitle={item.summary}
      metricText={vrViewLabel(item)}
      topLeftBadge={<Badge360 />}
      centerOverlay={<FilmMark />}
      onTap={onTap}
    />
  )
})

/** Turned only by hand, and it has ends: there the swipe goes on to the pager around. */
export function HeroCarousel({ items, onTap }: { items: VrItem[]; onTap: (item: VrItem) => void }) {
  // Follows the scroll and doesn't drive it. It relies on each cover being as wide as the row:
  // with a width of 390, a scrollLeft of 580 gives 1.49 and dot 1, while 590 gives 1.51 and dot 2.
  // With a single item no dots are drawn.
  const [heroIndex, setHeroIndex] = useState(0)
  return (
    <div className={css.carousel}>
      <div
        className={css.heroes}
        onScroll={({ currentTarget: row }) => setHeroIndex(Math.round(row.scrollLeft / row.clientWidth))}
      >
        {items.map((item, place) => (
          <button key={place} className={css.hero} onClick={() => onTap(item)}>
            <LiveCover address={item.coverUrl} />
            <span className={css.words}>
              <b>
                <TranslatedText text={item.title} />
              </b>
              {item.summary && (
                <small>
                  <TranslatedText text={item.summary} />
                </small>
              )}
            </span>
            <Badge360 />
            <FilmMark />
          </button>
        ))}
      </div>
      {items.length > 1 && (
        <div className={css.dots}>
          {items.map((_, place) => (
            <i key={place} data-current={place === heroIndex} />
          ))}
        </div>
      )}
    </div>
  )
}

/**
 * Up to five categories are marked as not scrolling; a sixth sets data-scrolls to true for the
 * style sheet. A known category id gets its fixed label, any other the name that came with it.
 */
export const CategoryRow = observer(function CategoryRow(props: {
  categories: VrCategory[]
  onTap: (category: VrCategory) => void
}) {
  const { categories, onTap } = props
  // Handed to each Picture as its `instead`, for categories whose logo can't be shown.
  const builtIn = <img className={css.builtIn} src="/assets/live/vr/icon_vr.png" alt="" />
  return (
    <div className={css.categories} data-scrolls={categories.length > 5}>
      {categories.map((category, place) => (
        <button key={place} onClick={() => onTap(category)}>
          <span className={css.tile}>
            <Picture className={css.logo} source={category.logoUrl} instead={builtIn} />
          </span>
          <span className={css.label}>
            <TranslatedText text={vrCategoryLabel(category.id, category.name)} />
          </span>
        </button>
      ))}
    </div>
  )
})
