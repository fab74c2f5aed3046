import { observer } from 'mobx-react-lite'
import { text } from '../../../core/language.ts'
import { PlayButton } from '../../../media/controls/player-buttons.tsx'
import { LiveCover } from '../../cards/live-cover.tsx'
import type { TvProps } from '../live-tv.ts'
import {
  CopyrightPicture,
  FailurePanel,
  TvPlayerBackdrop,
  TvVideoSurface,
} from '../session/video-surface.tsx'
import { InlineControls } from './inline-controls.tsx'
import css from './player-card.module.css'

/** What the selected channel's card shows. */
export const PlayerCard = observer(function PlayerCard({ tv }: TvProps) {
  const { session, failedReplay } = tv
  const { displayMode, player } = session
  // A blackout concerns the live picture, so a replay passes this test. It also comes before the
  // failure panel, which a blackout therefore hides unless replayProgram is set.
  if (tv.blackedOut && !tv.replayProgram) return <CopyrightPicture />
  if (failedReplay) {
    return (
      <FailurePanel title={text('回看加载失败', 'Replay failed')} className={css.failedReplay}>
        <button onClick={() => tv.beginReplay(failedReplay)}>{text('重试', 'Retry')}</button>
        <button onClick={() => tv.backToLive()}>{text('返回直播', 'Back to live')}</button>
      </FailurePanel>
    )
  }
  if (displayMode === 'stopped') return <Stopped tv={tv} />
  // In systemPip both parts below are drawn: the surface without its controls, and the backdrop
  // after it.
  const isHere = displayMode === 'inline'
  return (
    <>
      {/* The system's window takes its picture from the element, which must stay in the page. */}
      {(isHere || displayMode === 'systemPip') && (
        <TvVideoSurface player={player}>{isHere && <InlineControls session={session} />}</TvVideoSurface>
      )}
      {!isHere && <TvPlayerBackdrop />}
    </>
  )
})

/** Another video has taken over, or the channel has no stream. */
const Stopped = observer(function Stopped({ tv }: TvProps) {
  // An empty address counts as no signal, just as a missing channel does, and no play button is
  // offered.
  if (!tv.lineup.selected?.mediaUrl) {
    return (
      <TvPlayerBackdrop>
        <p className={css.silent}>{text('暂无直播信号', 'No live signal')}</p>
      </TvPlayerBackdrop>
    )
  }
  return (
    <div className={css.stopped}>
      <LiveCover address={tv.onAir?.menuPstill || 'assets/live/tv/col_live.jpg'} />
      <PlayButton playing={false} box={56} size={30} onClick={() => tv.backToLive()} />
    </div>
  )
})
