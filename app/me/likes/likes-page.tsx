/*
 * Shows the user's likes under a tab for each category, as cards that reopen an item or take back
 * its like. MineLikes holds the choice, the categories and a feed for each category looked at; the
 * page reads them and sends tab choices and like taps back to it. Opening a card goes through
 * reopenLike instead and doesn't touch the feed.
 */
import { observer } from 'mobx-react-lite'
import { text } from '../../core/language.ts'
import { useOwnController } from '../../core/own-controller.ts'
import { formatClock } from '../../core/formats/clock.ts'
import type { MineLikeKind, MineLikeRecord } from '../../personal/likes/mine-like-record.ts'
import { Page } from '../../ui/page/page.tsx'
import { FilmMark } from '../../ui/film-mark.tsx'
import { QvThumb } from '../../ui/thumb.tsx'
import { FourKLiveRepository } from '../../watch/four-k/four-k-repository.ts'
import { FilterTabs } from '../lists/filter-tabs.tsx'
import { ListIcon } from '../lists/list-icon.tsx'
import { ListEmpty, MineListView } from '../lists/mine-list-view.tsx'
import { categoryLabel, likedTimeText, liveStatusText } from './like-wording.ts'
import css from './likes-page.module.css'
import { MineLikes } from './mine-likes.ts'
import { reopenLike } from './reopen-like.tsx'
import { TimeLabel } from '../../ui/time-label.tsx'

/** What the user has liked, by kind. */
export const MineLikesPage = observer(function MineLikesPage() {
  // A controller that takes over from an earlier one starts from chosen, not selected, so the
  // user's own choice comes back even if the page had fallen back to “all” meanwhile.
  const likes = useOwnController<MineLikes>((before) => new MineLikes(before?.chosen))
  // List and key change together. A new key makes React mount a new list view, so the scroll place
  // of one feed isn't carried over to another.
  const { list, key } = likes.feed
  return (
    <Page
      title={text('我的点赞', 'My Likes')}
      leading={<ListIcon asset="assets/mine/likes/ic_back.png" size={20} />}
    >
      <FilterTabs
        tabs={likes.categories.map((category) => ({ key: category, label: categoryLabel(category) }))}
        selected={likes.selected}
        onSelect={(category) => likes.select(category)}
        color="#4e5969"
        bar={[16, 2]}
        pinFirst
      />
      <MineListView
        key={key}
        list={list}
        storageKey={key}
        loadMoreDistance={160}
        bilingual
        empty={
          <ListEmpty title={text('还没有点赞内容', 'No likes yet')}>
            {text('遇到喜欢的内容，点个赞留在这里', 'Like something you enjoy and it will stay here')}
          </ListEmpty>
        }
      >
        {(record) => <LikeCard likes={likes} record={record} />}
      </MineListView>
    </Page>
  )
})

/**
 * The like button shows record.liked as it stands, without running ahead of the store, and a tap
 * while busy is ignored by toggle. It lies beside the opening button, as buttons can't be nested.
 */
const LikeCard = observer(function LikeCard({ likes, record }: { likes: MineLikes; record: MineLikeRecord }) {
  return (
    <article className={css.card}>
      <button className={css.item} onClick={() => void reopenLike(record)}>
        <Cover record={record} />
        <span className={css.words}>
          <span className={css.title}>{record.title}</span>
          <span className={css.source}>{record.source}</span>
        </span>
      </button>
      <div className={css.foot}>
        <span className={css.time}>
          <TimeLabel>{() => likedTimeText(record.likedAt)}</TimeLabel>
        </span>
        <button
          className={css.like}
          aria-pressed={record.liked}
          aria-busy={likes.isBusy(record)}
          onClick={() => void likes.toggle(record)}
        >
          {record.liked ? text('已赞', 'Liked') : text('点赞', 'Like')}
        </button>
      </div>
    </article>
  )
})

/**
 * Kinds not listed here have a badge with words only.
 */
const badgeIcons: Partial<Record<MineLikeKind, string>> = {
  radio: 'assets/mine/likes/ic_radio.png',
  tv: 'assets/mine/likes/ic_tv.png',
  live: 'assets/mine/likes/ic_signal.png',
}

const Cover = observer(function Cover({ record }: { record: MineLikeRecord }) {
  const { kind, id } = record
  const icon = badgeIcons[kind]
  // The catalogue's length comes first, then the one saved with the like. 0 stands for an unknown
  // length or another kind, and draws no duration.
  const duration =
    kind === 'video' ? (FourKLiveRepository.findById(id)?.duration ?? record.durationMs ?? 0) : 0
  return (
    <span className={css.cover}>
      <QvThumb source={record.cover} />
      {kind === 'video' ? (
        <FilmMark size={32} />
      ) : (
        <span className={css.badge}>
          {icon && <ListIcon asset={icon} size={12} />}
          {kind === 'live' ? liveStatusText(id) : categoryLabel(kind)}
        </span>
      )}
      {duration > 0 && <span className={css.duration}>{formatClock(duration)}</span>}
      {kind === 'radio' && (
        <span className={css.waveform}>
          <ListIcon asset="assets/mine/likes/ic_waveform.png" size={36} height={24} />
        </span>
      )}
    </span>
  )
})
