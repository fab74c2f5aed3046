/*
 * Draws the player for the selected station and passes each tap on to the radio, its session or
 * the favourites. The card keeps no playback state of its own: one phase, worked out at the top,
 * drives the status text, the turntable and the play button, so they can't contradict each other.
 * A second value, moving, decides whether the record and the wave run. During a replay the title
 * of the next programme is left out.
 */
import { observer } from 'mobx-react-lite'
import { useRef } from 'react'
import { TranslatedText } from '../../../content/translation/translated-text.tsx'
import { text } from '../../../core/language.ts'
import { QvSize } from '../../../core/screen/size.ts'
import { useOnScreen } from '../../../ui/on-screen.ts'
import { ProgressRing } from '../../../ui/status/progress-ring.tsx'
import { radioChannelLabel } from '../../watch-copy.ts'
import { FavoriteStations } from '../favorite-stations.ts'
import { RadioLineTicker } from '../line-ticker.tsx'
import { radioArt } from '../live-radio-repository.ts'
import type { RadioProps } from '../live-radio.ts'
import type { RadioPlaybackPhase } from '../session/radio-playback-session.ts'
import css from './player-card.module.css'
import { ChampagneWave, MiniWave, Turntable } from './turntable.tsx'

/**
 * The Record type demands a pair for each phase, so a new phase won't compile until it has its
 * texts. The order matters, as each pair is spread into text() as Chinese, then English.
 */
const statusTexts: Record<RadioPlaybackPhase, [zh: string, en: string]> = {
  idle: ['已暂停', 'Paused'],
  loading: ['加载中', 'Loading'],
  buffering: ['缓冲中', 'Buffering'],
  playing: ['正在收听', 'Listening'],
  paused: ['已暂停', 'Paused'],
  failed: ['播放失败', 'Playback failed'],
}

/** The selected station on a turntable, with what it sends and the controls. */
export const PlayerCard = observer(function PlayerCard({ radio, onGuide }: RadioProps & { onGuide(): void }) {
  const frame = useRef<HTMLDivElement>(null)
  const seen = useOnScreen(frame)
  const { session, currentProgram, nextProgram, replayProgram } = radio
  const station = radio.lineup.selected
  // This return must stay below the hooks: React needs them called in the same order on each
  // render, with or without a station.
  if (!station) return null
  // A start that is still awaited reads as loading, whatever phase the session reports meanwhile.
  const phase = radio.awaitingStart ? 'loading' : radio.phase
  // Sound alone is not enough: with the card scrolled out of view the status still says 正在收听, but
  // record and wave rest.
  const moving = phase === 'playing' && radio.shown && seen
  const saved = FavoriteStations.has(station.id)
  return (
    <div ref={frame} className={css.frame}>
      <section className={css.card}>
        <header className={css.statusRow}>
          <span className={css.status} role="status">
            <MiniWave />
            {text(...statusTexts[phase])}
          </span>
          {session.listening && (
            <button onClick={() => void session.endListening()}>{text('结束收听', 'End listening')}</button>
          )}
        </header>
        <div className={css.stage}>
          <Turntable cover={station.still} phase={phase} spinning={moving} />
          <div className={css.titles}>
            <h2 className={css.station}>{radioChannelLabel(station.name)}</h2>
            <RadioLineTicker lines={station.subtitleLines} enabled={radio.shown} className={css.intro} />
            <Title className={css.current} title={currentProgram?.menuName} />
            {!replayProgram && <Title className={css.next} title={nextProgram?.menuName} />}
            <ChampagneWave active={moving} />
          </div>
        </div>
        <div className={css.controls}>
          <CardAction
            icon={saved ? 'favorited' : 'favorite'}
            label={saved ? text('已收藏', 'Saved') : text('收藏', 'Save')}
            onTap={() => FavoriteStations.toggle(station)}
          />
          <PlayButton phase={phase} onTap={() => radio.togglePlay()} />
          <CardAction icon="schedule" label={text('节目单', 'Guide')} onTap={onGuide} />
        </div>
      </section>
    </div>
  )
})

/**
 * Without a title there is no paragraph at all, so no empty line is left in the card.
 */
const Title = ({ title, className }: { title?: string; className: string }) =>
  title && (
    <p className={className}>
      <TranslatedText text={title} />
    </p>
  )

/**
 * The name becomes part of the file name: 'favorited' loads ic_radio_favorited.svg. The alt text
 * is empty because the button around the icon already has a name.
 */
const Icon = ({ name }: { name: string }) => <img src={`/${radioArt}/icons/ic_radio_${name}.svg`} alt="" />

/**
 * A tap may return a promise, as saving a station does, but nothing here waits for it; the label
 * changes when the card is drawn with the new state.
 */
const CardAction = ({ icon, label, onTap }: { icon: string; label: string; onTap: () => unknown }) => (
  <button className={css.action} onClick={onTap}>
    <Icon name={icon} />
    {label}
  </button>
)

const PlayButton = observer(function PlayButton(props: { phase: RadioPlaybackPhase; onTap: () => void }) {
  // Waiting counts as playing for the button's name: in loading or buffering it shows the ring but
  // is called 暂停, while idle, paused and failed all offer 播放.
  const busy = props.phase === 'loading' || props.phase === 'buffering'
  const playing = props.phase === 'playing'
  return (
    <button
      className={css.play}
      aria-label={busy || playing ? text('暂停', 'Pause') : text('播放', 'Play')}
      onClick={props.onTap}
    >
      {busy ? (
        <ProgressRing size={QvSize.px(24)} stroke={2.5} />
      ) : (
        <Icon name={playing ? 'pause_white' : 'play_white'} />
      )}
    </button>
  )
})
