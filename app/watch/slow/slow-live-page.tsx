/*
 * Shows the slow-live channels as a two-column grid under a row of category chips. SlowLives holds
 * the state: the page calls its load and select, and renders again as shown, failure and
 * categoryLoading change. A tap on a card opens the channel's live room or, for a panorama, its
 * own page.
 */
import { observer } from 'mobx-react-lite'
import { TranslatedText } from '../../content/translation/translated-text.tsx'
import { text } from '../../core/language.ts'
import { useController } from '../../core/registry.ts'
import { CentringRow } from '../../ui/centring-row.tsx'
import { ContentEmpty, HomeContentStatus } from '../../ui/status/content-status.tsx'
import { ProgressRing } from '../../ui/status/progress-ring.tsx'
import { QvRefreshList } from '../../ui/refresh-list/refresh-list.tsx'
import { LiveGridContentCard } from '../cards/live-grid-content-card.tsx'
import { FourKTwoColumnGrid } from '../four-k/four-k-layout.tsx'
import { watchPeopleWatching } from '../watch-copy.ts'
import { openSlowLiveTourItem } from './open-slow-live.tsx'
import { SlowLiveLiveBadge } from './slow-live-badge.tsx'
import css from './slow-live-page.module.css'
import type { SlowLiveTourItem } from './slow-live-tour-item.ts'
import { SlowLives } from './slow-lives.ts'

/** The slow-live channels, with a chip for each category. It fills the box that its host gives it. */
export const SlowLivePage = observer(function SlowLivePage() {
  const lives = useController(() => new SlowLives())
  const { shown, failure } = lives
  // Only a page with nothing to show gives way to the loading or failure notice. Once there is a
  // list, a failed refresh leaves it standing.
  if (!shown)
    return <HomeContentStatus kind={failure ? `${failure}Failed` : 'loading'} onRetry={lives.load} />
  // While a category loads, only the grid is replaced by the ring. The chips stay, so another can
  // be chosen meanwhile.
  return (
    <div className={css.page}>
      <QvRefreshList
        onRefresh={lives.load}
        insets="calc(12 * var(--px)) 0 calc(16 * var(--px) + var(--bar-room, 0px) + env(safe-area-inset-bottom))"
      >
        <SlowLiveCategoryBar
          categories={shown.categories}
          selected={lives.selectedCategory}
          onSelected={lives.select}
        />
        {lives.categoryLoading ? (
          <div className={css.waiting} role="progressbar" aria-label={text('正在加载', 'Loading')}>
            <ProgressRing size={28} stroke={2.5} />
          </div>
        ) : shown.items.length ? (
          <SlowLiveTourGrid items={shown.items} />
        ) : (
          <ContentEmpty>{text('该分类暂无内容', 'Nothing in this category yet')}</ContentEmpty>
        )}
      </QvRefreshList>
    </div>
  )
})

/**
 * The names serve as keys and as the mark of selection, so they must be unique.
 */
function SlowLiveCategoryBar(props: {
  categories: string[]
  selected: string
  onSelected: (category: string) => void
}) {
  return (
    <CentringRow className={css.chips} selection={props.selected}>
      {props.categories.map((category) => (
        <button
          key={category}
          aria-pressed={category === props.selected}
          onClick={() => props.onSelected(category)}
        >
          <TranslatedText text={category} />
        </button>
      ))}
    </CentringRow>
  )
}

/**
 * Cards are keyed by place, so a changed list updates the mounted cards instead of building new
 * ones. The promise of a tap lasts until the opened page closes, and nothing here waits for it.
 */
export function SlowLiveTourGrid({ items }: { items: SlowLiveTourItem[] }) {
  return (
    <FourKTwoColumnGrid>
      {items.map((item, i) => (
        <SlowLiveTourCard key={i} item={item} onTap={() => void openSlowLiveTourItem(item)} />
      ))}
    </FourKTwoColumnGrid>
  )
}

const SlowLiveTourCard = observer(function SlowLiveTourCard(props: {
  item: SlowLiveTourItem
  onTap: () => void
}) {
  // A count of 0 is a figure like any other; only undefined reads "No data yet". A panorama gets
  // no live badge, even when its status is 'live'.
  const { coverUrl, title, subtitle, displayViewCount: views, liveStatus, contentForm } = props.item
  return (
    <LiveGridContentCard
      cover={coverUrl}
      title={title}
      subtitle={subtitle}
      metricText={views === undefined ? text('暂无数据', 'No data yet') : watchPeopleWatching(views)}
      topLeftBadge={liveStatus === 'live' && contentForm !== 'vrPanorama' && <SlowLiveLiveBadge />}
      onTap={props.onTap}
    />
  )
})
