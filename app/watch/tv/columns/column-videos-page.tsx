/*
 * Shows a column's player above a paged list of its episodes. The controller holds the list and
 * the current episode: a tap on a tile goes to it, and the player and the tiles' marks follow what
 * it then calls current. The introduction, which folds when it is long, scrolls with the list as
 * its header, while the player stays outside it.
 */
import { observer } from 'mobx-react-lite'
import { useLayoutEffect, useRef, useState } from 'react'
import { TranslatedText } from '../../../content/translation/translated-text.tsx'
import { text } from '../../../core/language.ts'
import { QvNavigator } from '../../../core/navigator/navigator.ts'
import { useController } from '../../../core/registry.ts'
import { ImmersiveAnnotatedRegion } from '../../../core/screen/immersive-region.tsx'
import { QvVodPlayer } from '../../../media/vod/vod-player.tsx'
import { QvPageLoading } from '../../../ui/status/page-loading.tsx'
import { PagedListView } from '../../../ui/refresh-list/paged-list-view.tsx'
import { LiveCover } from '../../cards/live-cover.tsx'
import { ChannelIcon } from '../../channels/channel-icon.tsx'
import css from './column-videos-page.module.css'
import { ColumnVideos } from './column-videos.ts'
import type { TvColumn, TvColumnVideo } from './tv-column-repository.ts'

/** A player, and under it a column's introduction and episodes. */
export const TvColumnVideoListPage = observer(function TvColumnVideoListPage({
  column,
}: {
  column: TvColumn
}) {
  const videos = useController(() => new ColumnVideos(column.subId))
  const { list, current } = videos
  return (
    <ImmersiveAnnotatedRegion brightness="dark">
      <section className={css.page}>
        <div className={css.block}>
          <div className={css.player}>
            <Surface video={current} cover={current?.cover || column.subCover} />
            <button
              className={css.back}
              aria-label={text('返回', 'Back')}
              onClick={() => QvNavigator.maybePop()}
            >
              <ChannelIcon name="back" size={17} />
            </button>
          </div>
        </div>
        <PagedListView
          list={list}
          loadMoreDistance={240}
          insets="calc(12 * var(--px)) calc(12 * var(--px)) calc(28 * var(--px) + env(safe-area-inset-bottom))"
          header={<HeaderCard column={column} />}
          waiting={<QvPageLoading />}
          failed={<Failure onRetry={list.refresh} />}
          empty={<p className={css.empty}>{text('暂无栏目', 'No channels')}</p>}
        >
          {(video, place) => <ProgramTile videos={videos} video={video} place={place} />}
        </PagedListView>
      </section>
    </ImmersiveAnnotatedRegion>
  )
})

/**
 * With no episode to play, the cover takes the player's place, and an icon does if there is no
 * cover either.
 */
function Surface({ video, cover }: { video?: TvColumnVideo; cover: string }) {
  // The key holds both id and address, so another episode, or a new address for the same one,
  // mounts a fresh player. A change of the cover alone lets the film run on.
  if (video)
    return <QvVodPlayer key={`${video.miId} ${video.playUrl}`} url={video.playUrl} cover={cover} autoplay />
  return cover ? (
    <LiveCover address={cover} />
  ) : (
    <span className={css.blank}>
      <ChannelIcon name="playable" size={48} />
    </span>
  )
}

const HeaderCard = observer(function HeaderCard({ column }: { column: TvColumn }) {
  return (
    <header className={css.header}>
      <h1>
        <TranslatedText text={column.subNm} />
      </h1>
      {column.subIntro && <ExpandableIntro intro={column.subIntro} />}
      <h2>{text('节目列表', 'Episodes')}</h2>
    </header>
  )
})

const ExpandableIntro = observer(function ExpandableIntro({ intro }: { intro: string }) {
  const [expanded, setExpanded] = useState(false)
  // Height and verdict are set together from one measurement, so the button and the unfolded
  // height fit each other. Before the first one, no button shows.
  const [{ height, long }, setSize] = useState({ height: 0, long: false })
  const words = useRef<HTMLParagraphElement>(null)
  // A translation or another width changes the number of lines.
  useLayoutEffect(() => {
    // The paragraph is measured and not the box around it, whose height is limited while folded.
    const whole = words.current!
    const watcher = new ResizeObserver(() => {
      const height = whole.offsetHeight
      if (height) setSize({ height, long: height > 2.5 * parseFloat(getComputedStyle(whole).lineHeight) })
    })
    // An observer reports once as soon as it starts, so the first measurement needs no code of its
    // own.
    watcher.observe(whole)
    return () => watcher.disconnect()
  }, [])
  return (
    <div className={css.intro}>
      <div className={css.lines} style={expanded ? { maxHeight: height } : undefined}>
        <p ref={words}>
          <TranslatedText text={intro} />
        </p>
      </div>
      {long && (
        <button className={css.toggle} aria-expanded={expanded} onClick={() => setExpanded(!expanded)}>
          <span>{expanded ? text('收起', 'Collapse') : text('展开', 'Expand')}</span>
        </button>
      )}
    </div>
  )
})

const ProgramTile = observer(function ProgramTile(props: {
  videos: ColumnVideos
  video: TvColumnVideo
  place: number
}) {
  // `place` counts from 0: of 5 episodes the last has place 4, as 4 + 1 equals 5. The mark for the
  // last tile moves on when another page is added.
  const { videos, video, place } = props
  return (
    <button
      className={css.tile}
      aria-current={video.miId === videos.current?.miId}
      data-first={place === 0}
      data-last={place + 1 === videos.list.items?.length}
      onClick={() => videos.play(video)}
    >
      <span className={css.thumb}>
        <LiveCover address={video.cover} />
      </span>
      <span className={css.title}>
        <TranslatedText text={video.miLtitle} />
      </span>
    </button>
  )
})

/**
 * Whatever the retry returns is dropped, so `onRetry` has to deal with its own failures.
 */
const Failure = observer(function Failure({ onRetry }: { onRetry: () => unknown }) {
  return (
    <div className={css.failure} role="alert">
      <ChannelIcon name="offline" size={40} />
      <p>{text('加载失败，请重试', "Couldn't load. Try again")}</p>
      <button onClick={() => void onRetry()}>{text('重试', 'Retry')}</button>
    </div>
  )
})
