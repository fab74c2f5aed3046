import { reaction } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useEffect, useRef, type RefObject } from 'react'
import { TranslatedText } from '../../content/translation/translated-text.tsx'
import { WatchEntryRequest } from '../../content/watch-entry-request.ts'
import { text } from '../../core/language.ts'
import { useLayer } from '../../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { useController } from '../../core/registry.ts'
import { HomeContentStatus } from '../../ui/status/content-status.tsx'
import { QvRefreshList } from '../../ui/refresh-list/refresh-list.tsx'
import { TapToRetry } from '../../ui/status/load-failure.tsx'
import type { WatchPageProps } from '../watch-pager.ts'
import { ChannelLogos } from './channel-logos.tsx'
import { ColumnsSection } from './columns/columns-section.tsx'
import css from './live-tv-page.module.css'
import { LiveTv, type TvProps } from './live-tv.ts'
import { ChannelCarousel } from './player/channel-carousel.tsx'
import { ScheduleCard } from './schedule/schedule-card.tsx'
import { openScheduleSheet } from './schedule/schedule-sheet.tsx'
import { plugInTelevision } from './session/plug-in.ts'
import { TitleRow } from './title-row.tsx'

/** Live television: the picture, the channels, today's schedule and the channel's columns. */
export const LiveTvPage = observer(function LiveTvPage({ pager }: WatchPageProps) {
  const tv = useController(() => new LiveTv(pager))
  useEffect(plugInTelevision, [])

  if (tv.lineup.loading) return <HomeContentStatus kind="loading" />
  if (tv.lineup.channels.length) return <Channel tv={tv} />
  return (
    <div className={css.blank}>
      <TapToRetry onRetry={() => tv.lineup.load()} />
    </div>
  )
})

const Channel = observer(function Channel({ tv }: TvProps) {
  const list = useRef<HTMLDivElement>(null)
  const player = useRef<HTMLDivElement>(null)
  useVisibilityReports({ tv }, list, player)
  usePlayerAtTop({ tv }, list)
  const title = tv.watched?.menuName
  return (
    <div className={css.ground}>
      <QvRefreshList scroller={list} onRefresh={() => tv.lineup.load()}>
        <div className={css.page} data-pinned={tv.pager.schedulePinned}>
          <div ref={player}>
            <ChannelCarousel tv={tv} />
          </div>
          <div className={css.content}>
            <TitleRow link={text('节目单', 'Guide')} onLink={() => void openScheduleSheet(tv)}>
              {title ? <TranslatedText text={title} /> : text('暂无节目', 'No program')}
            </TitleRow>
            <ChannelLogos tv={tv} />
            <ScheduleCard tv={tv} />
            <ColumnsSection tv={tv} />
          </div>
        </div>
      </QvRefreshList>
    </div>
  )
})

type Box = RefObject<HTMLDivElement | null>

/** Tells the session whether the page is on screen, and, once the scrolling rests, how much of the player is. */
function useVisibilityReports({ tv }: TvProps, list: Box, player: Box) {
  const layer = useLayer()
  useEffect(() => {
    let fraction = 1
    let timer: ReturnType<typeof setTimeout>
    const isActive = () => tv.shown && QvNavigator.pages.at(-1) === layer
    const report = () => tv.session.reportVisibility(isActive(), fraction)
    const watcher = new IntersectionObserver(
      (changes) => {
        // Pages that are hidden have no size; beside a full screen, WebKit counts all as out of sight.
        const { intersectionRatio, rootBounds } = changes.at(-1)!
        if (!rootBounds?.height || tv.session.fullscreen.active) return
        clearTimeout(timer)
        timer = setTimeout(() => {
          fraction = intersectionRatio
          report()
        }, 200)
      },
      { root: list.current, threshold: [0, 0.001, 0.601] },
    )
    watcher.observe(player.current!)
    const unfollow = reaction(isActive, report, { fireImmediately: true })
    const unreturn = reaction(
      // Who asks for the television elsewhere wants to see it as well.
      () => tv.session.returnToSourceTick + WatchEntryRequest.tick,
      () => {
        fraction = 1
        list.current!.scrollTo({ top: 0 })
        report()
      },
    )
    return () => {
      watcher.disconnect()
      clearTimeout(timer)
      unfollow()
      unreturn()
    }
  }, [tv, layer])
}

/** While the schedule sheet is open the player stands above it; afterwards the page goes back to its place. */
function usePlayerAtTop({ tv }: TvProps, list: Box) {
  useEffect(() => {
    const box = list.current!
    let left = 0
    return reaction(
      () => tv.pager.schedulePinned,
      (pinned) => {
        if (pinned) left = box.scrollTop
        box.scrollTo({ top: pinned ? 0 : left, behavior: 'smooth' })
      },
    )
  }, [tv])
}
