import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import type { MineSelvoraOverview } from '../../account/mine-overviews.ts'
import type { MinePointsOverview } from '../../account/mine-repository.ts'
import { text } from '../../core/language.ts'
import { formatMineCount, mineStatusLabel } from '../mine-wording.ts'
import { Chevron, MineIcon, RetryLine } from './card-parts.tsx'
import css from './cards.module.css'

interface Props<Overview> {
  overview?: Overview
  error?: string
  onTap: () => unknown
  onRetry: () => unknown
}

const person = (
  <svg className={css.person} viewBox="0 0 32 32" aria-hidden="true">
    <rect width="32" height="32" rx="8" fill="#ff4d4f" />
    <path d="M16 8.5a3.7 3.7 0 1 0 0 7.4 3.7 3.7 0 0 0 0-7.4ZM8.7 23.5c0-7.5 14.6-7.5 14.6 0Z" fill="#fff" />
  </svg>
)

const selvoraLooks = {
  loading: { tint: '#f2f4f7', accent: undefined, icon: <MineIcon name="account" size={24} /> },
  pending: { tint: '#e8f8ef', accent: '#12a150', icon: <MineIcon name="selvora_pending" size={32} /> },
  approved: { tint: '#e8f8ef', accent: '#1677ff', icon: <MineIcon name="selvora_opened" size={32} /> },
  none: { tint: '#fff1f0', accent: '#ff4d4f', icon: person },
}

export const SelvoraCard = observer(function SelvoraCard(props: Props<MineSelvoraOverview>) {
  const { overview, onTap } = props
  return (
    <TintCard
      {...props}
      {...selvoraLooks[overview?.state ?? 'loading']}
      title={text('我的Selvora号', 'Selvora Account')}
      action={overview && mineStatusLabel(overview.actionLabel)}
      onTap={overview && onTap}
    >
      {mineStatusLabel(overview?.subtitle ?? '加载中')}
    </TintCard>
  )
})

export const PointsCard = observer(function PointsCard(props: Props<MinePointsOverview>) {
  const { available, caption = '', actionLabel = '' } = props.overview ?? {}
  return (
    <TintCard
      {...props}
      tint="#fff6ea"
      accent="#e07a2f"
      icon={<MineIcon name="points" size={24} />}
      title={text('积分中心', 'Points')}
      action={mineStatusLabel(actionLabel)}
    >
      {available === undefined ? (
        mineStatusLabel(caption)
      ) : (
        <span className={css.total}>
          {mineStatusLabel(caption)} <b>{formatMineCount(available)}</b>
        </span>
      )}
    </TintCard>
  )
})

interface TintProps extends Pick<Props<unknown>, 'error' | 'onRetry'> {
  tint: string
  accent?: string
  icon: ReactNode
  title: string
  /** Without one there is no chevron either. */
  action?: string
  onTap?: () => unknown
  children: ReactNode
}

function TintCard({ tint, accent, icon, title, action, error, onTap, onRetry, children }: TintProps) {
  return (
    <div className={css.tinted} style={{ background: tint, color: accent }}>
      {error ? (
        <RetryLine onRetry={onRetry}>{error}</RetryLine>
      ) : (
        <button className={css.status} disabled={!onTap} onClick={() => void onTap?.()}>
          <span className={css.emblem}>{icon}</span>
          <span className={css.words}>
            <span className={css.title}>{title}</span>
            <span className={css.caption}>{children}</span>
          </span>
          {action !== undefined && (
            <span className={css.action}>
              {action}
              <Chevron />
            </span>
          )}
        </button>
      )}
    </div>
  )
}
