import type { ReactNode } from 'react'
import css from './setting-row.module.css'

/** A white card with rows that lead on. */
export const SettingCard = ({ busy, children }: { busy?: boolean; children: ReactNode }) => (
  <div className={css.card} aria-busy={busy}>
    {children}
  </div>
)

interface Props {
  title: string
  value?: string
  valueColor?: string
  /** What a screen reader says in place of the texts. */
  label?: string
  loading?: boolean
  onTap: () => void
}

export const SettingRow = ({ title, value, valueColor, label, loading, onTap }: Props) => (
  <button className={css.row} aria-label={label} onClick={onTap}>
    <span className={css.name}>{title}</span>
    {loading ? (
      <span className={css.placeholder} />
    ) : (
      <span className={css.value} style={{ color: valueColor }}>
        {value}
      </span>
    )}
    <svg viewBox="0 0 8 14" aria-hidden="true">
      <path d="m1.5 1.5 5 5.5-5 5.5" />
    </svg>
  </button>
)
