import type { CSSProperties } from 'react'
import css from './live-pulse-indicator.module.css'

/** The pulsing mark of what is live: a white dot in a ring that keeps growing and fading. */
export const LivePulseIndicator = ({ size }: { size: CSSProperties['width'] }) => (
  <i className={css.pulse} style={{ width: size }} aria-hidden="true" />
)
