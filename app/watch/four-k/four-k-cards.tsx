/*
 * Draws a 4K item as one of four cards: on air, still to come, a replay, or over. Each fills the
 * same private shell with its own badge and grey line and, where needed, marks or buttons on the
 * cover, so the layout lives in one place. The cards keep no state: the item, the reservation
 * flags and the tap handlers come in through props. The detail page uses the bell as well.
 */
import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { TranslatedText } from '../../content/translation/translated-text.tsx'
import { text } from '../../core/language.ts'
import { FilmMark } from '../../ui/film-mark.tsx'
import { LivePulseIndicator } from '../../ui/live-pulse-indicator.tsx'
import { ProgressRing } from '../../ui/status/progress-ring.tsx'
import { LiveCover } from '../cards/live-cover.tsx'
import { watchPlayCount, watchUpcomingTime, watchViewCount } from '../watch-copy.ts'
import css from './four-k-cards.module.css'
import { formatFourKDuration, type FourKLiveItem } from './four-k-item.ts'
import { TimeLabel } from '../../ui/time-label.tsx'

interface Props {
  item: FourKLiveItem
  onTap: () => void
}

/**
 * An item without a count of current watchers falls back to its total views, and one with neither
 * is shown with 0.
 */
export const FourKLiveCard = observer(function FourKLiveCard({ item, onTap }: Props) {
  return (
    <CardShell
      item={item}
      onTap={onTap}
      badge={<FourKLiveBadge />}
      line={watchViewCount(item.watchingCount ?? item.viewCount ?? 0)}
    />
  )
})

export const FourKUpcomingCard = observer(function FourKUpcomingCard(
  props: Props & { reserved: boolean; busy: boolean; onReserve: () => void },
) {
  const { item, onTap, reserved, busy, onReserve } = props
  // aria-disabled only announces the state and blocks nothing, so taking the handler away is what
  // keeps a second tap from asking again while a change is under way.
  const reserve = busy ? undefined : onReserve
  // TimeLabel gets a function and not finished words, so the text is worked out when the label
  // calls it. Without a start time the line stays empty. The bell and the text button share one
  // handler and the same two flags, so they agree.
  return (
    <CardShell
      item={item}
      onTap={onTap}
      badge={
        item.group === 'notStarted' ? (
          <MiniTag color="#13c2c2">{text('未开始', 'Upcoming')}</MiniTag>
        ) : (
          <MiniTag color="var(--primary)">{text('预告', 'Preview')}</MiniTag>
        )
      }
      title={<TranslatedText text={item.title} />}
      line={item.startTime && <TimeLabel>{() => watchUpcomingTime(item.startTime!)}</TimeLabel>}
      action={
        <button className={css.reserve} aria-pressed={reserved} aria-disabled={busy} onClick={reserve}>
          {reserved ? text('已预约', 'Reserved') : text('预约', 'Reserve')}
        </button>
      }
    >
      <button
        className={css.bell}
        aria-label={text('开播提醒', 'Remind me')}
        aria-pressed={reserved}
        aria-disabled={busy}
        onClick={reserve}
      >
        {busy ? <ProgressRing size={14} /> : <FourKBell filled={reserved} />}
      </button>
    </CardShell>
  )
})

/**
 * The film mark needs an address to play, the length only has to be known: the check is against
 * undefined, so a length of 0 is still shown.
 */
export const FourKReplayCard = observer(function FourKReplayCard({ item, onTap }: Props) {
  return (
    <CardShell
      item={item}
      onTap={onTap}
      badge={<MiniTag color="#fa8c16">{text('回放', 'Replay')}</MiniTag>}
      line={watchPlayCount(item.viewCount ?? 0)}
    >
      {item.hasPlayableResource && <FilmMark />}
      {item.duration !== undefined && (
        <span className={css.duration}>{formatFourKDuration(item.duration)}</span>
      )}
    </CardShell>
  )
})

/**
 * The tag takes the line only when there is no view count at all; a count of 0 is still shown as a
 * count.
 */
export const FourKEndedCard = observer(function FourKEndedCard({ item, onTap }: Props) {
  return (
    <CardShell
      item={item}
      onTap={onTap}
      badge={<MiniTag color="#0000008a">{text('已结束', 'Ended')}</MiniTag>}
      line={item.viewCount === undefined ? item.tag : watchViewCount(item.viewCount)}
    />
  )
})

/**
 * A title that is left out falls back to the item's plain one; the upcoming card passes a
 * translated one instead.
 */
interface ShellProps extends Props {
  badge: ReactNode
  title?: ReactNode
  line?: ReactNode
  /** At the end of the grey line. */
  action?: ReactNode
  /** On the cover. */
  children?: ReactNode
}

/** The title is the card's button and reaches over all of it, so that other buttons can lie on the card. */
const CardShell = ({ item, onTap, badge, title = item.title, line, action, children }: ShellProps) => (
  <article className={css.card}>
    <div className={css.cover}>
      <LiveCover address={item.coverUrl} />
      <span className={css.badge}>{badge}</span>
      {children}
    </div>
    <button className={css.open} onClick={onTap}>
      <span>{title}</span>
    </button>
    <div className={css.line}>
      <span>{line}</span>
      {action}
    </div>
  </article>
)

export const FourKLiveBadge = observer(function FourKLiveBadge() {
  return (
    <span className={css.live}>
      <LivePulseIndicator size="calc(10 * var(--px))" />
      {text('直播中', 'Live')}
    </span>
  )
})

/**
 * The colour is set inline, so a CSS variable works as well as a hex value, also one with alpha:
 * the 8a in #0000008a is 138 of 255, black at about 54%.
 */
const MiniTag = ({ color, children }: { color: string; children: string }) => (
  <span className={css.tag} style={{ background: color }}>
    {children}
  </span>
)

/** In the colour of the text around it. */
export const FourKBell = ({ filled = false }) => (
  <svg
    className={css.bellIcon}
    viewBox="0 0 24 24"
    fill={filled ? 'currentColor' : 'none'}
    aria-hidden="true"
  >
    <path d="M4.5 17.5h15l-1.5-2.5v-5a6 6 0 0 0-12 0v5zM10.5 21h3" />
  </svg>
)
