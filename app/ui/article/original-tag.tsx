import type { CSSProperties } from 'react'
import css from './original-tag.module.css'

interface Props {
  /** In pixels; a design length of 10 if not given. */
  fontSize?: number
  insets?: CSSProperties['padding']
}

/** Marks what the platform itself has made. */
export function QvOriginalTag({ fontSize, insets }: Props) {
  return (
    <span className={css.tag} style={{ fontSize, padding: insets }}>
      原创
    </span>
  )
}
