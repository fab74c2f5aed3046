/*
 * Lays the player's controls over the picture and, for a replay, adds a seek bar and a clock. One
 * TvChrome holds what they share: the bars that hide by themselves and the position under the
 * finger. A drag writes dragged, which the seek bar and the clock both read through position, and
 * the release seeks the engine.
 */
import { makeAutoObservable } from 'mobx'
import { observer } from 'mobx-react-lite'
import { text } from '../../../core/language.ts'
import { useController, type Controller } from '../../../core/registry.ts'
import { QvToast } from '../../../core/screen/toast.ts'
import { AutoHide } from '../../../media/controls/auto-hide.ts'
import {
  FullscreenButton,
  MuteButton,
  PictureInPictureButton,
  PlayButton,
} from '../../../media/controls/player-buttons.tsx'
import { PlayerClock } from '../../../media/controls/player-clock.tsx'
import { SeekBar } from '../../../media/controls/seek-bar.tsx'
import type { SessionProps } from '../session/tv-playback-session.ts'
import type { TvPlayer } from '../session/tv-player.ts'
import css from './player-card.module.css'

/** The controls come with a source's first picture, and stay while it stands still or a finger holds the seek bar. */
class TvChrome implements Controller {
  readonly player: TvPlayer
  /**
   * This field is set before the constructor body assigns player, so the condition has to be a
   * function that reads it later.
   */
  readonly bars = new AutoHide(() => this.player.wantsToPlay && this.dragged === undefined)
  /**
   * Undefined means that no finger holds the bar. 0 is a real drag to the start, hence the tests
   * against undefined rather than for falsy values.
   */
  dragged?: number = undefined

  constructor(player: TvPlayer) {
    this.player = player
    makeAutoObservable(this)
  }

  onInit() {
    this.bars.start()
  }

  onClose() {
    this.bars.stop()
  }

  /**
   * With the engine at 40 and a finger at 90 this gives 90, and the engine's own position again
   * once seekTo has cleared dragged.
   */
  get position() {
    return this.dragged ?? this.player.engine.state.position
  }

  dragTo = (position: number) => (this.dragged = position)

  /**
   * dragged is cleared before the bars are shown, as their condition forbids hiding while it is
   * set.
   */
  seekTo = (position: number) => {
    this.dragged = undefined
    this.bars.show()
    void this.player.engine.seek(position)
  }
}

const icon = { size: 18 }

export const InlineControls = observer(function InlineControls({ session }: SessionProps) {
  const { player } = session
  const chrome = useController(() => new TvChrome(player))
  const isReplay = player.mediaKind === 'replay'
  const openFullscreen = () => {
    if (!session.enterFullscreen()) QvToast.show(text('直播画面加载中', 'Loading live video'))
  }
  // The surface and the controls are siblings, so a tap on a button never reaches toggle. It
  // bubbles to show instead, as focus does.
  return (
    <>
      <div className={css.surface} onClick={chrome.bars.toggle} />
      <div
        className={css.controls}
        data-shown={chrome.bars.visible}
        onClick={chrome.bars.show}
        onFocus={chrome.bars.show}
      >
        {isReplay && <ReplaySeekBar chrome={chrome} />}
        <div className={css.buttons}>
          <PlayButton {...icon} playing={player.wantsToPlay} onClick={() => player.togglePlay()} />
          {isReplay && <ReplayClock chrome={chrome} />}
          <span className={css.gap} />
          <MuteButton {...icon} muted={player.muted} onClick={() => player.setMuted(!player.muted)} />
          <PictureInPictureButton {...icon} onClick={() => void session.requestSystemPip()} />
          <FullscreenButton {...icon} onClick={openFullscreen} />
        </div>
      </div>
    </>
  )
})

/**
 * The position is read here and in ReplayClock, not in InlineControls, so playback redraws these
 * two and leaves the buttons alone.
 */
const ReplaySeekBar = observer(function ReplaySeekBar({ chrome }: { chrome: TvChrome }) {
  const { duration, buffered } = chrome.player.engine.state
  return (
    <SeekBar
      className={css.seek}
      position={chrome.position}
      duration={duration}
      buffered={buffered}
      onDrag={chrome.dragTo}
      onSeek={chrome.seekTo}
    />
  )
})

const ReplayClock = observer(function ReplayClock({ chrome }: { chrome: TvChrome }) {
  return <PlayerClock position={chrome.position} duration={chrome.player.engine.state.duration} />
})
