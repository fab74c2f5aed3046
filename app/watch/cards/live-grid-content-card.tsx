import type { ReactNode } from 'react'
import { TranslatedText } from '../../content/translation/translated-text.tsx'
import { LiveCover } from './live-cover.tsx'
import css from './live-grid-content-card.module.css'

interface Props {
  cover: string
  title: string
  subtitle?: string
  /** Viewers, plays or a start time, as the page words it. */
  metricText: string
  /** A line drawing in an `svg`, in place of the eye. */
  metricIcon?: ReactNode
  onTap: () => void
  topLeftBadge?: ReactNode
  centerOverlay?: ReactNode
  bottomLeft?: ReactNode
  bottomRight?: ReactNode
  /** How much of it was watched, from 0 to 1. */
  progress?: number
}

/** A card of the two-column grids of live pages. */
export function LiveGridContentCard(props: Props) {
  const { cover, title, subtitle, metricText, metricIcon = <Eye />, onTap, progress = 0 } = props
  const corners = ['topLeftBadge', 'centerOverlay', 'bottomRight', 'bottomLeft'] as const
  return (
    <button className={css.card} onClick={onTap}>
      <span className={css.cover}>
        <LiveCover address={cover} />
        {corners.map(
          (corner) =>
            props[corner] && (
              <span key={corner} className={css[corner]}>
                {props[corner]}
              </span>
            ),
        )}
        {progress > 0 && (
          <span className={css.progress}>
            <i style={{ width: `${Math.min(progress, 1) * 100}%` }} />
          </span>
        )}
      </span>
      <span className={css.words}>
        <span className={css.title}>
          <TranslatedText text={title} />
        </span>
        {subtitle && (
          <span className={css.subtitle}>
            <TranslatedText text={subtitle} />
          </span>
        )}
        <span className={css.metric}>
          {metricIcon}
          <span>{metricText}</span>
        </span>
      </span>
    </button>
  )
}

export const Eye = () => (
  <svg viewBox="0 0 24 24" aria-hidden="true">
    <path d="M1.5 12Q5.5 5 12 5t10.5 7Q18.5 19 12 19T1.5 12M12 9a3 3 0 1 0 .01 0" />
  </svg>
)
