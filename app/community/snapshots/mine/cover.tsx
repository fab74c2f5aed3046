import type { ReactNode } from 'react'
import type { PictureSource } from '../../../ui/picture.tsx'
import { QvThumb } from '../../../ui/thumb.tsx'
import css from './cover.module.css'

interface Props {
  source: PictureSource
  size: number
  /** Told from two on. */
  photoCount: number
  duration?: string
  children?: ReactNode
}

/** The square that stands for all media of a draft or an own snapshot. */
export const SnapshotMineCover = ({ source, size, photoCount, duration, children }: Props) => (
  <span className={css.cover}>
    <QvThumb source={source} width={size} height={size} radius={8} scaleSize />
    {photoCount > 1 && <small className={css.count}>{photoCount}图</small>}
    {duration && <small className={css.duration}>{duration}</small>}
    {children}
  </span>
)
