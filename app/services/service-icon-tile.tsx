import { QvThumb } from '../ui/thumb.tsx'
import css from './service-icon-tile.module.css'

interface Props {
  image: string
  label: string
  onTap: () => void
}

/** A service's icon over its name. */
export const ServiceIconTile = ({ image, label, onTap }: Props) => (
  <button className={css.tile} onClick={onTap}>
    <QvThumb source={image} width={48} height={48} radius={12} placeholderColor="#e8f1ff" markSize={28} />
    <span className={css.label}>{label}</span>
  </button>
)
