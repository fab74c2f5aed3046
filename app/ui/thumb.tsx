import { useState, type CSSProperties } from 'react'
import { pictureAddress } from '../phone/pictures.ts'
import css from './thumb.module.css'

interface Props {
  /** A web address or the path of an asset; may be empty. */
  source: string
  /** Without a side, the thumbnail fills what its place offers. */
  width?: number
  height?: number
  radius?: number
  fit?: 'cover' | 'contain'
  placeholderColor?: string
  markSize?: number
  /** The sides are design lengths that follow the screen. */
  scaleSize?: boolean
  className?: string
}

const retries = 3

/** A picture in its box; a plate with the product mark stands in until it shows, or for good. */
export function QvThumb(props: Props) {
  const {
    source,
    radius,
    fit = 'cover',
    placeholderColor = '#e5e6eb',
    markSize = 36,
    scaleSize,
    className,
  } = props
  const address = source.trim()
  const [shown, setShown] = useState('')
  const [failures, setFailures] = useState({ address, count: 0 })
  const failed = failures.address === address ? failures.count : 0
  const hasPicture = address !== '' && shown === address
  const length = (side?: number) => side && (scaleSize ? `calc(${side} * var(--px))` : side)
  const style: CSSProperties = {
    width: length(props.width),
    height: length(props.height),
    borderRadius: radius,
    background: hasPicture ? undefined : placeholderColor,
  }
  return (
    <span className={`${css.box} ${className ?? ''}`} style={style}>
      {!hasPicture && (
        <img
          className={css.mark}
          src="/assets/live/tv/tidewell_mark.png"
          width={markSize}
          height={markSize}
          alt=""
        />
      )}
      {address && failed <= retries && (
        <img
          key={`${failed} ${address}`}
          className={hasPicture ? css.picture : css.loading}
          style={{ objectFit: fit }}
          src={pictureAddress(address)}
          loading="lazy"
          decoding="async"
          draggable={false}
          alt=""
          onLoad={() => setShown(address)}
          onError={() => setTimeout(() => setFailures({ address, count: failed + 1 }), 100)}
        />
      )}
    </span>
  )
}
