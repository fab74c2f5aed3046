import type { ReactNode } from 'react'
import css from './setting-row.module.css'

/** A white card with rows that lead on. */
export const SettingCard = ({ busy, children }: { busy?: boolean; children: ReactNode }) => (
  <div className={css.card} aria-busy={busy}>
    {children}
  </div>
)

const chevron = (
  <svg className={css.chevron} viewBox="0 0 8 14" aria-hidden="true">
    <path d="m1.5 1.5 5 5.5-5 5.5" />
  </svg>
)

interface Props {
  title: string
  value?: string
  valueColor?: string
  /** What a screen reader says in place of the texts. */
  label?: string
  loading?: boolean
  /** In place of the chevron. */
  trailing?: ReactNode
  /** For a row that is one of a choice. */
  pressed?: boolean
  onTap: () => void
}

export const SettingRow = ({
  title,
  value,
  valueColor,
  label,
  loading,
  trailing = chevron,
  pressed,
  onTap,
}: Props) => (
  <button className={css.row} aria-label={label} aria-pressed={pressed} onClick={onTap}>
    <span className={css.name}>{title}</span>
    {loading ? (
      <span className={css.placeholder} />
    ) : (
      <span className={css.value} style={{ color: valueColor }}>
        {value}
      </span>
    )}
    {trailing}
  </button>
)
