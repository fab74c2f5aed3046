/*
 * Draws the on-demand player and connects it with the page around it. Each mounted player has a
 * VodPlayback that holds the state; the components here read it and hand taps, drags and slider
 * moves back to it. Effects carry changes of the props and the page stack into it, and useReports
 * carries play state and aspect out. After a failure a panel with a retry takes the place of the
 * picture and its controls, except in full screen.
 */
import { reaction } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useEffect, useEffectEvent, useRef } from 'react'
import { text } from '../../core/language.ts'
import { useLayer } from '../../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { useController } from '../../core/registry.ts'
import { Picture } from '../../ui/picture.tsx'
import { QvThumb } from '../../ui/thumb.tsx'
import { formatClock } from '../../core/formats/clock.ts'
import { GestureSurface } from '../controls/gesture-surface.tsx'
import {
  BufferingBadge,
  FullscreenButton,
  PlayButton,
  PlayerBackButton,
  PlayOrb,
} from '../controls/player-buttons.tsx'
import { PlayerClock } from '../controls/player-clock.tsx'
import { PlayerIcon, type PlayerIconName } from '../controls/player-icon.tsx'
import { SeekBar } from '../controls/seek-bar.tsx'
import { AppVideoView } from '../engine/video-view.tsx'
import { useFullscreenBack } from '../use-fullscreen-back.ts'
import { VodPlayback, type VodGestureKind } from './vod-playback.ts'
import css from './vod-player.module.css'

interface Props {
  url: string
  /** A web address or the path of an asset. */
  cover?: string
  /**
   * Read when an address is opened; a change of this alone neither starts nor stops the video.
   */
  autoplay?: boolean
  onPlayStateChanged?(playing: boolean): void
  /** Width divided by height, once both are known. */
  onVideoAspect?(aspect: number): void
}

/** The darkest picture can still be made out. */
const deepestDimming = 0.8

/** One video inside other content. It fills the box that the page gives it. */
export const QvVodPlayer = observer(function QvVodPlayer(props: Props) {
  const { url, autoplay = false } = props
  // A cover of mere blanks becomes empty and counts as none.
  const cover = props.cover?.trim()
  const player = useController(() => new VodPlayback())
  const { engine, fullscreen } = player
  const box = useRef<HTMLDivElement>(null)
  const layer = useLayer()
  // The topmost page covers this one if its id is higher than that of the layer the player lies
  // on. With no pages, 0 is compared.
  const covered = (QvNavigator.pages.at(-1)?.id ?? 0) > layer.id
  useReports(player, props)
  // Stands before the effect that opens, as effects run in their order: a player mounted under
  // another page then knows that it is away before open decides about autoplay.
  useEffect(() => player.setAway('page', covered), [covered])
  // Bound to the address alone, so that drawing again doesn't start the video over.
  useEffect(() => void player.open(url, autoplay), [url])
  useFullscreenBack(fullscreen.active, fullscreen.exit)

  // The whole box goes to full screen rather than the video element, so the controls, drags and
  // hints come along.
  const toggleFullscreen = () => {
    if (fullscreen.active) fullscreen.exit()
    else fullscreen.enter(box.current!, engine.state)
    player.controls.show()
  }

  return (
    <div className={css.place}>
      <div ref={box} className={css.player} data-fullscreen={fullscreen.active}>
        {player.phase === 'failed' && !fullscreen.active ? (
          <FailurePanel onRetry={player.retry} />
        ) : (
          <>
            <AppVideoView engine={engine} />
            {cover && player.coverVisible && !fullscreen.active && <Cover source={cover} />}
            {fullscreen.active && (
              <div className={css.dimming} style={{ opacity: (1 - player.brightness) * deepestDimming }} />
            )}
            <GestureSurface
              onTap={player.tap}
              onDoubleTap={player.togglePlay}
              onHorizontalDrag={player.dragPosition}
              onVerticalDrag={fullscreen.active ? player.dragLevel : undefined}
            />
            <VodChrome player={player} onToggleFullscreen={toggleFullscreen} />
            {player.gesture && <GestureHint player={player} kind={player.gesture} />}
            {player.spinner && <BufferingBadge />}
          </>
        )}
      </div>
    </div>
  )
})

/** Tells the page what the engine reports. */
function useReports({ engine }: VodPlayback, { onPlayStateChanged, onVideoAspect }: Props) {
  // Effect events call the functions of the latest props, so the subscriptions below can stay when
  // the page passes new ones.
  const tellPlaying = useEffectEvent((playing: boolean) => onPlayStateChanged?.(playing))
  // An aspect of 0 means that a side is still missing, and is held back.
  const tellAspect = useEffectEvent((aspect: number) => aspect && onVideoAspect?.(aspect))
  useEffect(() => engine.streams.playing.add((playing) => tellPlaying(playing)), [engine])
  useEffect(() => {
    const { state } = engine
    // Tells only changes of the ratio: if the width 1920 comes first it stays 0, and with the
    // height 1080 it becomes 1.78 and is told once.
    return reaction(
      () => (state.width && state.height ? state.width / state.height : 0),
      (aspect) => tellAspect(aspect),
    )
  }, [engine])
}

/**
 * Paths below assets/ are drawn by Picture, all other sources by QvThumb.
 */
function Cover({ source }: { source: string }) {
  return (
    <div className={css.cover}>
      {source.startsWith('assets/') ? <Picture source={source} /> : <QvThumb source={source} radius={5} />}
    </div>
  )
}

const VodChrome = observer(function VodChrome(props: { player: VodPlayback; onToggleFullscreen(): void }) {
  const { player, onToggleFullscreen } = props
  const { playing, duration, buffered } = player.engine.state
  // Taken from the player and not from the engine, so that clock and bar follow the finger while
  // it holds the slider.
  const { position, togglePlay } = player
  const large = player.fullscreen.active
  // The large button shows only on an opened video at rest, so it never shares the picture with
  // the spinner or the hint of a drag.
  const orb = player.phase === 'revealed' && !playing && !player.spinner && !player.gesture
  return (
    <div className={css.chrome} data-shown={player.controls.visible}>
      {orb && <PlayOrb size={large ? 88 : 72} onClick={togglePlay} />}
      {large && <PlayerBackButton className={css.back} box={44} onClick={player.fullscreen.exit} />}
      <div className={css.bar}>
        <PlayButton playing={playing} onClick={togglePlay} />
        <PlayerClock position={position} duration={duration} hours="padded" fontSize={large ? 12 : 11} />
        <SeekBar
          className={css.seek}
          position={position}
          duration={duration}
          buffered={buffered}
          onDrag={player.slideTo}
          onSeek={player.seekTo}
        />
        <FullscreenButton active={large} onClick={onToggleFullscreen} />
      </div>
    </div>
  )
})

const GestureHint = observer(function GestureHint(props: { player: VodPlayback; kind: VodGestureKind }) {
  // These change during the drag, and as an observer the hint follows them. A brightness of 0.75
  // reads 75%, while the layer over the picture has an opacity of 0.25 × 0.8, or 0.2.
  const { position, brightness, engine } = props.player
  const { volume } = engine.state
  const hints: Record<VodGestureKind, [PlayerIconName, string]> = {
    seek: ['forward', formatClock(position, 'padded')],
    volume: [volume ? 'sound' : 'muted', `${Math.round(volume)}%`],
    brightness: ['brightness', `${Math.round(brightness * 100)}%`],
  }
  // The texts for all three kinds are made at each draw, and the current drag picks its own.
  const [icon, words] = hints[props.kind]
  return (
    <div className={css.hint}>
      <PlayerIcon name={icon} size={32} />
      {words}
    </div>
  )
})

/**
 * The alert role lets screen readers announce the failure as soon as the panel appears.
 */
const FailurePanel = observer(function FailurePanel({ onRetry }: { onRetry(): void }) {
  return (
    <div className={css.failure} role="alert">
      <PlayerIcon name="error" size={40} />
      <p>{text('视频加载失败', 'The video failed to load')}</p>
      <button onClick={onRetry}>{text('重新播放', 'Play again')}</button>
    </div>
  )
})
