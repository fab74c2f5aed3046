import { observer } from 'mobx-react-lite'
import { text } from '../../core/language.ts'
import { homeChannelDisplayName, type HomeChannel } from '../channels/channel-map.ts'
import { homeChannelLabel } from '../channels/channel-names.ts'
import css from './channel-tile.module.css'

interface TileProps {
  channel: HomeChannel
  muted?: boolean
  /** A badge lies on the tile's corner. */
  badged?: boolean
  onTap: () => void
}

export const ChannelTile = observer(function ChannelTile(props: TileProps) {
  const { channel, muted, badged, onTap } = props
  return (
    <button className={muted ? css.muted : css.tile} onClick={onTap}>
      <span className={badged ? css.aside : css.label}>
        {homeChannelLabel(homeChannelDisplayName(channel))}
      </span>
    </button>
  )
})

/** The corner of a tile while the channels are arranged: takes the channel away, or says that it stays. */
export const ChannelBadge = observer(function ChannelBadge(props: { locked: boolean; onRemove: () => void }) {
  const { locked, onRemove } = props
  if (locked)
    return (
      <span className={css.badge}>
        <svg className={css.lock} viewBox="0 0 20 20" aria-hidden="true">
          <path d="M6.5 9.2h7v5h-7zM8 9V7.4a2 2 0 0 1 4 0V9" />
        </svg>
      </span>
    )
  return (
    <button
      className={css.badge}
      aria-label={text('移除', 'Remove')}
      onPointerDown={(event) => {
        event.stopPropagation()
        onRemove()
      }}
      // Keyboards and screen readers click without a pointer.
      onClick={(event) => event.detail === 0 && onRemove()}
    >
      <svg className={css.cross} viewBox="0 0 20 20" aria-hidden="true">
        <path d="m7 7 6 6m0-6-6 6" />
      </svg>
    </button>
  )
})
