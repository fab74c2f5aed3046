import { observer } from 'mobx-react-lite'
import { useEffect, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react'
import type { ReactNode, Ref } from 'react'
import { keepScreenAwake } from '../../phone/wake-lock.ts'
import { QvThumb } from '../../ui/thumb.tsx'
import type { FullscreenPlayerDescriptor } from '../controls/fullscreen-descriptor.ts'
import { FullscreenPlayerControls } from '../controls/fullscreen-player-controls.tsx'
import { BufferingBadge, FullscreenButton } from '../controls/player-buttons.tsx'
import { AppVideoView, type VideoFit } from '../engine/video-view.tsx'
import { useFullscreenBack } from '../use-fullscreen-back.ts'
import { LiveStreamPlayerState, type LiveStreamOptions } from './live-stream-player-state.ts'
import css from './live-stream-player.module.css'

interface Props extends LiveStreamOptions {
  /** Leads to `playMedia`, `pauseMedia`, `seekTo`, `retry` and `openFullscreen`. */
  ref?: Ref<LiveStreamPlayerState>
  /** Shows until the first picture. */
  coverUrl: string
  fit?: VideoFit
  /** Comments that fly over the picture. */
  danmakuLayer?: ReactNode
  /** Without it, full screen has only the comments and a way out. */
  fullscreenDescriptor?: FullscreenPlayerDescriptor
  keepScreenOn?: boolean
}

/** A live stream or a replay in the box that the page gives it. Controls and failure panels are the host's. */
export const LiveStreamPlayer = observer(function LiveStreamPlayer(props: Props) {
  const { coverUrl, fit = 'contain', danmakuLayer, fullscreenDescriptor, keepScreenOn } = props
  const box = useRef<HTMLDivElement>(null)
  const [player] = useState(() => new LiveStreamPlayerState(props, () => box.current))
  const { engine, fullscreen, status } = player
  const descriptor = fullscreen.active ? fullscreenDescriptor : undefined
  const bare = fullscreen.active && !descriptor
  const awake = keepScreenOn && engine.state.playing

  useImperativeHandle(props.ref, () => player, [player])
  // Layout effects come first, so the next player has claimed the session before this one gives it back.
  useLayoutEffect(() => player.start(), [player])
  useEffect(() => () => player.close(), [player])
  useLayoutEffect(() => player.update(props))
  useEffect(() => (awake ? keepScreenAwake() : undefined), [awake])
  useFullscreenBack(bare, fullscreen.exit)

  return (
    <div className={css.place}>
      <div ref={box} className={css.player}>
        <AppVideoView engine={engine} fit={fit} />
        {!descriptor && danmakuLayer}
        {!player.firstFrameShown && !fullscreen.active && (
          <div className={css.cover}>
            <QvThumb source={coverUrl} placeholderColor="#1d2129" />
          </div>
        )}
        {fullscreen.active && (status === 'loading' || status === 'buffering') && <BufferingBadge />}
        {bare && <FullscreenButton className={css.exit} active box={44} onClick={fullscreen.exit} />}
        {descriptor && (
          <FullscreenPlayerControls binding={engine} descriptor={descriptor} onExit={fullscreen.exit} />
        )}
      </div>
    </div>
  )
})
