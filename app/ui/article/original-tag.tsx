import type { CSSProperties } from 'react'
import css from './original-tag.module.css'

interface Props {
  label?: string
  /** In pixels; a design length of 10 if not given. */
  fontSize?: number
  insets?: CSSProperties['padding']
}

/** Marks what the platform itself has made. */
export function QvOriginalTag({ label = '原创', fontSize, insets }: Props) {
  return (
    <span className={css.tag} style={{ fontSize, padding: insets }}>
      {label}
    </span>
  )
}
