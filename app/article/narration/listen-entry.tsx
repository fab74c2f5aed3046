import { observer } from 'mobx-react-lite'
import { text } from '../../core/language.ts'
import { PlayerIcon } from '../../media/controls/player-icon.tsx'
import { SeekBar } from '../../media/controls/seek-bar.tsx'
import css from './listen-entry.module.css'
import type { ArticleNarration, ArticleNarrationStatus } from './narration.ts'

type Props = { narration: ArticleNarration }

const statusLines: Record<ArticleNarrationStatus, [zh: string, en: string]> = {
  idle: ['让声音陪你阅读', 'Hear this story'],
  playing: ['正在播报中', 'Reading aloud'],
  paused: ['已暂停，点击继续', 'Paused. Tap to go on'],
  ended: ['播报已结束，点击重听', 'Finished. Tap to replay'],
  error: ['播报失败，点击重试', 'Failed. Tap to retry'],
}

/** The card above an article's text from which it is read aloud. */
export const ArticleListenEntry = observer(function ArticleListenEntry({ narration }: Props) {
  const { status, speed, toggle, cycleSpeed } = narration
  const playing = status === 'playing'
  const begun = status !== 'idle' && status !== 'error'
  return (
    <section className={css.card} data-status={status}>
      <div className={css.row}>
        <button className={css.words} onClick={toggle}>
          <svg className={css.avatar} viewBox="0 0 24 24" aria-hidden="true">
            <path d="M4 15v-3a8 8 0 0 1 16 0v3" />
            <path d="M4 14h3v6H6a2 2 0 0 1-2-2zM20 14h-3v6h1a2 2 0 0 0 2-2z" fill="currentColor" />
          </svg>
          <b>
            {text('听全文', 'Listen')}
            {begun && <Wave key={String(playing)} />}
          </b>
          <small>{text(...statusLines[status])}</small>
        </button>
        <button className={css.speed} aria-description={text('倍速', 'Speed')} onClick={cycleSpeed}>
          {speed}x
        </button>
        <button
          className={css.play}
          aria-label={playing ? text('暂停', 'Pause') : text('播放', 'Play')}
          onClick={toggle}
        >
          <PlayerIcon name={playing ? 'pause' : 'play'} size={24} />
        </button>
      </div>
      {(begun || narration.progress > 0) && <Progress narration={narration} />}
    </section>
  )
})

const Wave = () => (
  <span className={css.wave}>
    <i />
    <i />
    <i />
    <i />
  </span>
)

const Progress = observer(function Progress({ narration: { position, duration, seek } }: Props) {
  return (
    <div className={css.progress}>
      <SeekBar className={css.seek} position={position} duration={duration} onDrag={seek} onSeek={seek} />
      <span>{clock(position)}</span>
      <span>{clock(duration)}</span>
    </div>
  )
})

/** From "0:00" to "99:59". */
function clock(time: number) {
  const seconds = Math.min(Math.floor(time / 1000), 5999)
  return `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, '0')}`
}
