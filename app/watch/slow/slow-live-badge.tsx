/*
 * Marks a slow-live card as live with a pulsing sign and the word in the app's language.
 */
import { observer } from 'mobx-react-lite'
import { text } from '../../core/language.ts'
import { LivePulseIndicator } from '../../ui/live-pulse-indicator.tsx'
import css from './slow-live-badge.module.css'

export const SlowLiveLiveBadge = observer(function SlowLiveLiveBadge() {
  return (
    <span className={css.badge}>
      <LivePulseIndicator size="calc(10 * var(--px))" />
      {text('实时', 'Live')}
    </span>
  )
})
