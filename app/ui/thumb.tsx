import type { CSSProperties, SyntheticEvent } from 'react'
import { Picture, type PictureSource } from './picture.tsx'
import css from './thumb.module.css'

interface Props {
  source: PictureSource
  /** Without a side, the thumbnail fills what its place offers. A long list does better with both. */
  width?: number | string
  height?: number | string
  radius?: number
  fit?: 'cover' | 'contain'
  placeholderColor?: string
  markSize?: number
  /** The sides are design lengths that follow the screen. */
  scaleSize?: boolean
  className?: string
  /** Hears the picture's width by its height, once it has come. */
  onShape?: (ratio: number) => void
}

/** A picture in its box; a plate with the product mark stands in until it shows, or for good. */
export function QvThumb(props: Props) {
  const { radius, fit = 'cover', placeholderColor = '#e5e6eb', markSize = 36, className } = props
  const { source, onShape } = props
  const name = typeof source === 'string' ? source.trim() : `${source.size} bytes`
  // It covers its plate by itself, which spares a long list some work for each.
  const isPhotograph = fit === 'cover' && /\.jpe?g\b/i.test(name)
  const length = (side?: number | string) =>
    props.scaleSize && typeof side === 'number' ? `calc(${side} * var(--px))` : side
  const sides = { width: length(props.width), height: length(props.height) }
  const isSized = sides.width !== undefined && sides.height !== undefined
  const style: CSSProperties = {
    ...sides,
    borderRadius: radius,
    backgroundColor: placeholderColor,
    backgroundSize: markSize,
  }
  const loaded = ({ currentTarget: picture }: SyntheticEvent<HTMLImageElement>) => {
    if (!isPhotograph) clearPlate(picture)
    if (picture.naturalHeight) onShape?.(picture.naturalWidth / picture.naturalHeight)
  }
  const box = isSized ? css.sized : css.filling
  return (
    <span key={name} className={className ? `${box} ${className}` : box} style={style}>
      <Picture
        className={css.picture}
        style={isSized ? { ...sides, objectFit: fit } : { objectFit: fit }}
        source={source}
        loading="lazy"
        onLoad={loaded}
      />
    </span>
  )
}

/** Done by hand, not by rendering again: many pictures a second come into view in a long list. */
function clearPlate(picture: HTMLElement) {
  picture.parentElement!.style.background = 'none'
}
