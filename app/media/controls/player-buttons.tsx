import { observer } from 'mobx-react-lite'
import type { ComponentProps } from 'react'
import { text } from '../../core/language.ts'
import { ProgressRing } from '../../ui/status/progress-ring.tsx'
import css from './player-buttons.module.css'
import { PlayerIcon, type PlayerIconName } from './player-icon.tsx'

interface ButtonProps extends Omit<ComponentProps<'button'>, 'children' | 'onClick'> {
  onClick(): void
  /** The icon's side. */
  size?: number
  /** The side of what the finger can hit. */
  box?: number
}

/** A white icon over a picture. */
export function PlayerButton(props: ButtonProps & { icon: PlayerIconName; label: string }) {
  const { icon, label, size, box = 36, className = '', onClick, ...rest } = props
  return (
    <button
      className={`${css.button} ${className}`}
      style={{ width: box, height: box }}
      aria-label={label}
      onClick={() => onClick()}
      {...rest}
    >
      <PlayerIcon name={icon} size={size} />
    </button>
  )
}

export const PlayButton = observer(function PlayButton(props: ButtonProps & { playing: boolean }) {
  const { playing, ...rest } = props
  const label = playing ? text('暂停', 'Pause') : text('播放', 'Play')
  return <PlayerButton icon={playing ? 'pause' : 'play'} label={label} {...rest} />
})

export const MuteButton = observer(function MuteButton(props: ButtonProps & { muted: boolean }) {
  const { muted, ...rest } = props
  const label = muted ? text('取消静音', 'Unmute') : text('静音', 'Mute')
  return <PlayerButton icon={muted ? 'muted' : 'sound'} label={label} {...rest} />
})

export const FullscreenButton = observer(function FullscreenButton(
  props: ButtonProps & { active?: boolean },
) {
  const { active, ...rest } = props
  const label = active ? text('退出全屏', 'Exit full screen') : text('全屏', 'Full screen')
  return <PlayerButton icon={active ? 'exitFullscreen' : 'fullscreen'} label={label} {...rest} />
})

export const PictureInPictureButton = observer(function PictureInPictureButton(props: ButtonProps) {
  return <PlayerButton icon="pictureInPicture" label={text('画中画', 'Picture in picture')} {...props} />
})

export const PlayerBackButton = observer(function PlayerBackButton(props: ButtonProps) {
  return <PlayerButton icon="back" label={text('返回', 'Back')} {...props} />
})

/** The large play sign in the middle of a standing picture. Keyboards and screen readers have the bar's button. */
export function PlayOrb({ size = 72, onClick }: { size?: number; onClick(): void }) {
  return (
    <div className={css.orb} aria-hidden="true" onClick={() => onClick()}>
      <PlayerIcon name="play" size={size} />
    </div>
  )
}

/** Turns in the middle of a picture that waits for data. */
export const BufferingBadge = observer(function BufferingBadge() {
  return (
    <div className={css.badge} role="progressbar" aria-label={text('正在加载', 'Loading')}>
      <ProgressRing size={22} stroke={2.2} />
    </div>
  )
})
