import type { CSSProperties } from 'react'
import { isWebAddress } from '../core/server/server-link.ts'
import { Picture } from '../ui/picture.tsx'
import css from './service-icon-tile.module.css'
import { ServicePhraseText } from './service-phrases.tsx'

export interface ServiceTileProps {
  image: string
  label: string
  onTap: () => void
}

/** A service's icon over its name. */
export const ServiceIconTile = ({ image, label, onTap }: ServiceTileProps) => (
  <button className={css.tile} onClick={onTap}>
    <ServiceIcon image={image} size={48} markSize={22} />
    <span className={css.label}>
      <ServicePhraseText label={label} />
    </span>
  </button>
)

/** Only a picture from the web shows; for any other, nine squares stand in. The sizes are design lengths. */
export const ServiceIcon = ({ image, size, markSize }: { image: string; size: number; markSize: number }) => (
  <span className={css.icon} style={{ '--size': size, '--mark': markSize } as CSSProperties}>
    {/* Not lazy: it would be asked for only as it comes into view, and hold up the scroll. */}
    <Picture
      source={isWebAddress(image) ? image : ''}
      fetchPriority="low"
      instead={<span className={css.placeholder} />}
    />
  </span>
)
