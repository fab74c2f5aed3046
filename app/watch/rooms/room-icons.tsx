import type { CSSProperties } from 'react'
import { Picture } from '../../ui/picture.tsx'
import css from './room-icons.module.css'

interface IconProps {
  asset:
    | 'back_white'
    | 'more_white'
    | 'plus_white'
    | 'verified_blue'
    | 'smile_gray'
    | 'info_gray'
    | 'share_dark'
    | 'heart_filled'
  size: number
  semanticLabel?: string
  /** In place of its own colours. */
  color?: string
}

const sized = (size: number) => ({ '--size': size }) as CSSProperties

export function LiveRoomSvgIcon({ asset, size, semanticLabel, color }: IconProps) {
  const picture = `url(/assets/live/room/icons/svg/${asset}.svg) center / contain no-repeat`
  const look = color ? { mask: picture, background: color } : { background: picture }
  return (
    <span
      className={css.icon}
      style={{ ...sized(size), ...look }}
      role={semanticLabel && 'img'}
      aria-label={semanticLabel}
    />
  )
}

export const LiveRoomAvatar = ({ url, radius }: { url: string; radius: number }) => (
  <span className={css.avatar} style={sized(radius * 2)}>
    <Picture source={url.trim() || 'assets/avatar_default.png'} />
  </span>
)
