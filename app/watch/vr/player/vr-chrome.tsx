import { observer } from 'mobx-react-lite'
import { watchAudienceFigure } from '../../../content/live-program.ts'
import { TranslatedText } from '../../../content/translation/translated-text.tsx'
import { text } from '../../../core/language.ts'
import {
  MuteButton,
  PlayButton,
  PlayerBackButton,
  PlayerButton,
} from '../../../media/controls/player-buttons.tsx'
import { PlayerClock } from '../../../media/controls/player-clock.tsx'
import { SeekBar } from '../../../media/controls/seek-bar.tsx'
import { Eye } from '../../cards/live-grid-content-card.tsx'
import type { VrPlayback } from './vr-playback.ts'
import css from './vr-player.module.css'

const round = { className: css.round, box: 40, size: 18 }

export const TopBar = observer(function TopBar(props: { title: string; viewCount?: number; onBack(): void }) {
  const { title, viewCount, onBack } = props
  return (
    <header className={css.top}>
      <PlayerBackButton {...round} data-testid="vr-back" onClick={onBack} />
      {title && (
        <h1>
          <TranslatedText text={title} />
        </h1>
      )}
      {viewCount !== undefined && (
        <span className={css.views}>
          <Eye />
          {watchAudienceFigure(viewCount)}
        </span>
      )}
    </header>
  )
})

export const BottomChrome = observer(function BottomChrome({ playback }: { playback: VrPlayback }) {
  const { seekable, duration, sensorsEnabled } = playback
  const position = playback.drag?.targetMs ?? playback.position
  return (
    <footer className={css.bottom}>
      {seekable && (
        <SeekBar
          className={css.seek}
          position={position}
          duration={duration}
          buffered={playback.buffered}
          onDrag={playback.dragTo}
          onSeek={playback.seekTo}
        />
      )}
      <div className={css.bar}>
        <PlayButton
          {...round}
          className={`${css.round} ${css.emphasised}`}
          playing={playback.playing}
          data-testid="vr-play"
          onClick={() => playback.togglePlay()}
        />
        {seekable && <PlayerClock position={position} duration={duration} fontSize={12} />}
        <PlayerButton
          {...round}
          className={`${css.round} ${css.sensors}`}
          icon="motion"
          label={sensorsEnabled ? text('关闭体感', 'Turn motion off') : text('开启体感', 'Turn motion on')}
          data-on={sensorsEnabled}
          data-testid="vr-rotate"
          onClick={() => playback.toggleSensors()}
        />
        <MuteButton
          {...round}
          muted={playback.muted}
          data-testid="vr-mute"
          onClick={() => playback.toggleMute()}
        />
      </div>
    </footer>
  )
})

export const VrDragGuide = observer(function VrDragGuide({ visible }: { visible: boolean }) {
  return (
    <div className={css.guide} data-shown={visible} aria-hidden={!visible}>
      <img src="/assets/live/vr/vr_drag_hint.png" width={120} height={84} alt="" />
      {text('左右拖动，探索全景', 'Drag left or right to explore')}
    </div>
  )
})
