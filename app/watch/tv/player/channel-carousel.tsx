import { observer } from 'mobx-react-lite'
import { useEffectEvent, useLayoutEffect, useRef, type ReactNode } from 'react'
import { text } from '../../../core/language.ts'
import { keepArrowsInside } from '../../../ui/arrow-keys.ts'
import { endSwipe } from '../../../ui/end-swipe.ts'
import type { TvProps } from '../live-tv.ts'
import { TvPlayerBackdrop } from '../session/video-surface.tsx'
import css from './channel-carousel.module.css'
import { PlayerCard } from './player-card.tsx'

/** One card for each channel, to be swiped through; the selected one holds the player. */
export const ChannelCarousel = observer(function ChannelCarousel({ tv }: TvProps) {
  const { session } = tv
  const { channels } = tv.lineup
  const selected = channels.findIndex(({ id }) => id === tv.lineup.selectedId)
  const cards = useCardPlace(selected, (index) => channels[index] && tv.select(channels[index].id))
  return (
    <div className={css.area}>
      <div className={css.carousel} data-testid="tv-live-carousel" tabIndex={-1} {...cards}>
        {channels.map(({ id }, i) => (
          <TvChannelCarouselCard key={id}>
            {i === selected ? <PlayerCard tv={tv} /> : <TvPlayerBackdrop />}
          </TvChannelCarouselCard>
        ))}
      </div>
      {session.isAwayFromPage && (
        <button className={css.hint} onClick={() => session.returnToSource()}>
          {text('小窗播放中 · 返回播放', 'Playing in a window. Tap to return.')}
        </button>
      )}
    </div>
  )
})

const TvChannelCarouselCard = ({ children }: { children: ReactNode }) => (
  <div className={css.card}>{children}</div>
)

/** Keeps the selected card in the middle, and tells when a swipe has brought another one there. */
function useCardPlace(selected: number, onSwiped: (index: number) => void) {
  const ref = useRef<HTMLDivElement>(null)
  /** From one card to the next, when the row was last put in place. */
  const known = useRef(0)
  const pitch = () => ref.current!.firstElementChild!.getBoundingClientRect().width + 5
  const nearest = () => Math.round(ref.current!.scrollLeft / known.current)

  const place = useEffectEvent(() => {
    const isSame = Math.abs(pitch() - known.current) < 0.1
    known.current = pitch()
    if (isSame && nearest() === selected) return
    endSwipe(ref.current!)
    ref.current!.scrollTo({ left: selected * known.current })
  })
  useLayoutEffect(() => place(), [selected])
  useLayoutEffect(() => {
    const watcher = new ResizeObserver(() => place())
    watcher.observe(ref.current!)
    return () => watcher.disconnect()
  }, [])

  // Another width scrolls too, before the row is in place again.
  const onScroll = () => Math.abs(pitch() - known.current) < 0.1 && onSwiped(nearest())
  return { ref, onScroll, onKeyDown: keepArrowsInside }
}
