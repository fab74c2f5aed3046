import { observer } from 'mobx-react-lite'
import { useEffect, type ReactNode, type UIEvent } from 'react'
import { watchTab } from '../../content/watch-entry-request.ts'
import { text } from '../../core/language.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { useLayer } from '../../core/navigator/navigator-view.tsx'
import { useController } from '../../core/registry.ts'
import { QvAd } from '../../ui/ad/ad.tsx'
import { ContentEmpty, HomeContentStatus } from '../../ui/status/content-status.tsx'
import { QvRefreshList } from '../../ui/refresh-list/refresh-list.tsx'
import { TapToRetry } from '../../ui/status/load-failure.tsx'
import { FourKBell, FourKUpcomingCard } from '../four-k/four-k-cards.tsx'
import type { FourKContentGroup } from '../four-k/four-k-item.ts'
import { FourKSectionHeader, FourKTwoColumnGrid } from '../four-k/four-k-layout.tsx'
import { FourKLiveRepository } from '../four-k/four-k-repository.ts'
import { FourKReservations } from '../four-k/four-k-reservations.ts'
import { openFourKList } from '../four-k/open-four-k.tsx'
import { watchPeopleWatching, watchQualityLabel } from '../watch-copy.ts'
import type { WatchPageProps } from '../watch-pager.ts'
import css from './live-recommend-page.module.css'
import type { LiveRecommendHomeData } from './live-recommend-repository.ts'
import { LiveRecommend } from './live-recommend.ts'
import { RecommendHotCard, RecommendReplayCard, RecommendSlowCard } from './recommend-cards.tsx'
import { RecommendWideCoverCard } from './wide-cover-card.tsx'

interface Props {
  /** It is the page that its host shows. */
  pageActive: boolean
  /** The main tab in which it stands. */
  hostTabIndex: number
  onOpenSlowMore: () => void
}

interface SectionProps {
  page: LiveRecommend
  home: LiveRecommendHomeData
}

/** The first page of the Watch tab. */
export const WatchRecommendPage = observer(function WatchRecommendPage({ pager }: WatchPageProps) {
  return (
    <LiveRecommendPage
      pageActive={pager.page === 'recommend'}
      hostTabIndex={watchTab}
      onOpenSlowMore={() => pager.go('slow')}
    />
  )
})

/** The best of all that is live, with one muted preview at a time. It fills the box that its host gives it. */
export const LiveRecommendPage = observer(function LiveRecommendPage(props: Props) {
  const page = useController(() => new LiveRecommend())
  const uncovered = useLayer() === QvNavigator.pages.at(-1)
  const visible = props.pageActive && QvNavigator.mainTabIndex === props.hostTabIndex && uncovered
  useEffect(() => page.setVisible(visible), [page, visible])
  const { home, previews } = page
  return (
    <div
      className={css.page}
      onScrollCapture={({ target }) => target === previews.viewport.current && previews.scheduleEvaluate()}
    >
      {home ? (
        <QvRefreshList
          scroller={previews.viewport}
          onRefresh={() => page.load({ force: true })}
          insets="calc(12 * var(--px)) 0 calc(20 * var(--px) + var(--bar-room, 0px) + env(safe-area-inset-bottom))"
        >
          {home.isEmpty ? (
            <ContentEmpty>{text('暂无推荐内容', 'Nothing to watch')}</ContentEmpty>
          ) : (
            <div className={css.sections}>
              {home.featured.length > 0 && <HeroCarousel page={page} home={home} />}
              {home.hot.length > 0 && <OnAir page={page} home={home} />}
              <QvAd
                grpSn="tidewell_index_ad"
                displayMode="swiper"
                height="calc(100 * var(--px))"
                margin="0 calc(16 * var(--px))"
              />
              {home.upcoming.length > 0 && <Upcoming page={page} home={home} />}
              <SlowLives page={page} home={home} onMore={props.onOpenSlowMore} />
              <Replays page={page} home={home} />
            </div>
          )}
        </QvRefreshList>
      ) : page.loadFailed ? (
        <TapToRetry onRetry={() => page.load()} />
      ) : (
        <HomeContentStatus kind="loading" />
      )}
    </div>
  )
})

const enterLabel = () => text('点击进入直播间', 'Enter the live room')
const openList = (page: LiveRecommend, group: FourKContentGroup) => () =>
  void page.leaveFor(() => openFourKList(group))

const HeroCarousel = observer(function HeroCarousel({ page, home: { featured } }: SectionProps) {
  const { previews, heroIndex } = page
  const follow = ({ currentTarget: { scrollLeft, clientWidth } }: UIEvent) => {
    if (!clientWidth) return
    page.turnHero(Math.max(0, Math.min(Math.round(scrollLeft / clientWidth), featured.length - 1)))
    previews.scheduleEvaluate()
  }
  return (
    <div>
      <div ref={previews.boxes.rec_preview_hero} className={css.carousel} onScroll={follow}>
        {featured.map((item, i) => (
          // By place, so that a refresh leaves the carousel where it stands.
          <div key={i}>
            <RecommendWideCoverCard
              {...(i === heroIndex && previews.of('rec_preview_hero'))}
              session={page.previewSession}
              kind="featured"
              coverUrl={item.coverUrl}
              title={item.title}
              subtitle={item.source}
              ctaLabel={enterLabel()}
              previewUrl={item.playUrl}
              qualityLabel={watchQualityLabel(item.quality)}
              watchingLabel={watchPeopleWatching(item.watchingCount ?? 0)}
              isLive={item.status === 'live'}
              onTap={() => void page.openFourKItem(item)}
            />
          </div>
        ))}
      </div>
      {featured.length > 1 && (
        <div className={css.dots} aria-hidden="true">
          {featured.map((_, i) => (
            <i key={i} className={i === heroIndex ? css.current : undefined} />
          ))}
        </div>
      )}
    </div>
  )
})

const OnAir = observer(function OnAir({ page, home }: SectionProps) {
  return (
    <Section title={text('正在热播', 'On Air')} onMore={openList(page, 'live')}>
      {home.hot.map((program, i) => (
        <RecommendHotCard key={i} program={program} onTap={() => void page.openHot(program)} />
      ))}
    </Section>
  )
})

const Upcoming = observer(function Upcoming({ page, home }: SectionProps) {
  const reservations = useController(() => new FourKReservations())
  return (
    <Section
      title={text('直播预告', 'Upcoming')}
      trailing={<ReservationEntry count={FourKLiveRepository.upcomingReservationCount} />}
      onMore={openList(page, 'upcoming')}
    >
      {home.upcoming.map((item, i) => (
        <FourKUpcomingCard
          key={i}
          item={item}
          onTap={() => void page.openFourKItem(item)}
          {...reservations.of(item)}
        />
      ))}
    </Section>
  )
})

export const ReservationEntry = observer(function ReservationEntry({ count }: { count: number }) {
  return (
    <button className={css.reservations} onClick={() => void QvNavigator.push('/mine-appointments')}>
      <FourKBell />
      {count < 1 ? text('我的预约', 'My Reservations') : text('我的预约·', 'My Reservations · ') + count}
    </button>
  )
})

const SlowLives = observer(function SlowLives({ page, home, onMore }: SectionProps & { onMore: () => void }) {
  const { slowHero, slow } = home
  if (!slowHero) return null
  return (
    <Section
      title={text('慢直播·实时Selvora', 'Slow Live · Selvora Now')}
      onMore={onMore}
      hero={
        <RecommendWideCoverCard
          {...page.previews.of('rec_preview_slow')}
          ref={page.previews.boxes.rec_preview_slow}
          session={page.previewSession}
          kind="slowLive"
          coverUrl={slowHero.coverUrl}
          title={slowHero.title}
          ctaLabel={enterLabel()}
          previewUrl={slowHero.playUrl}
          isLive={slowHero.liveStatus === 'live'}
          onTap={() => void page.openSlow(slowHero)}
        />
      }
    >
      {slow.map((channel, i) => (
        <RecommendSlowCard key={i} channel={channel} onTap={() => void page.openSlow(channel)} />
      ))}
    </Section>
  )
})

const Replays = observer(function Replays({ page, home: { replayHero, replays } }: SectionProps) {
  if (!replayHero) return null
  return (
    <Section
      title={text('精彩回放', 'Replays')}
      onMore={openList(page, 'replay')}
      hero={
        <RecommendWideCoverCard
          {...page.previews.of('rec_preview_replay')}
          ref={page.previews.boxes.rec_preview_replay}
          session={page.previewSession}
          kind="replay"
          coverUrl={replayHero.coverUrl}
          title={replayHero.title}
          ctaLabel={text('点击观看回放', 'Watch replay')}
          previewUrl={replayHero.playUrl}
          duration={replayHero.duration}
          onTap={() => void page.openFourKItem(replayHero)}
        />
      }
    >
      {replays.map((item, i) => (
        <RecommendReplayCard
          key={i}
          item={item}
          progress={page.replayProgress.get(item.id)}
          onTap={() => void page.openFourKItem(item)}
        />
      ))}
    </Section>
  )
})

/** A header, perhaps a wide card, and cards in two columns. */
function Section(props: {
  title: string
  trailing?: ReactNode
  onMore: () => void
  hero?: ReactNode
  children: ReactNode[]
}) {
  const { hero, children, ...header } = props
  return (
    <section className={css.section}>
      <FourKSectionHeader {...header} />
      {hero && <div className={css.hero}>{hero}</div>}
      {children.length > 0 && <FourKTwoColumnGrid>{children}</FourKTwoColumnGrid>}
    </section>
  )
}
