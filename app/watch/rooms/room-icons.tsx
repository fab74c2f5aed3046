import type { CSSProperties } from 'react'
import { pictureAddress } from '../../phone/pictures.ts'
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

/** A background, since every picture that is cut round would be a piece of its own in each frame of a busy chat. */
export function LiveRoomAvatar({ url, radius }: { url: string; radius: number }) {
  const address = pictureAddress(url.trim() || 'assets/avatar_default.png')
  const backgroundImage = `url("${CSS.escape(address)}")`
  return <span className={css.avatar} style={{ ...sized(radius * 2), backgroundImage }} />
}
