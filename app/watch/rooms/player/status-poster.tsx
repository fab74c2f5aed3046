/*
 * Fills the stage when a room has nothing to play. A programme in 'wait' gets a countdown that
 * tells the room when it reaches zero, through onWaitEnded; any other gets an icon with a heading
 * and a line chosen from its state. Cover and schedule appear with both, if they are known.
 */
import { observer } from 'mobx-react-lite'
import { useEffect, useEffectEvent, useState } from 'react'
import { formatLiveSchedule, type LiveProgram } from '../../../content/live-program.ts'
import { TranslatedText } from '../../../content/translation/translated-text.tsx'
import { text } from '../../../core/language.ts'
import { LiveCover } from '../../cards/live-cover.tsx'
import css from './status-poster.module.css'

/**
 * Both paths are drawn for the 24 by 24 view box in Notice.
 */
const clock = 'M12 3a9 9 0 1 0 0 18 9 9 0 0 0 0-18Zm0 4.5V12l3 2'
const cameraOff =
  'M10 6h4a2 2 0 0 1 2 2v2.5l5-3v9M16 16a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2V8a2 2 0 0 1 2-2h1M3 3l18 18'

/** Stands where nothing plays: a countdown before the start, or why there is no picture. */
export const StatusPoster = observer(function StatusPoster(props: {
  program: LiveProgram
  onWaitEnded(): void
}) {
  const { program, onWaitEnded } = props
  const waits = program.liveStatus === 'wait'
  // A number, because it serves as key and effect dependency: an equal time in a new Date object
  // would otherwise restart the countdown.
  const startAt = program.startsAt?.getTime()
  const schedule = formatLiveSchedule(program.startsAt, program.endsAt)
  return (
    <>
      {/* The mark of a missing cover would show through the words. */}
      {program.cover && <LiveCover address={program.cover} />}
      <div className={waits ? css.wait : css.notice}>
        {waits ? (
          <LiveWaitCountdown key={startAt} startAt={startAt} onEnded={onWaitEnded} />
        ) : (
          <Notice program={program} />
        )}
        {schedule && <p>{schedule}</p>}
      </div>
    </>
  )
})

const Notice = observer(function Notice({ program }: { program: LiveProgram }) {
  const [heading, words] = noticeOf(program)
  return (
    <>
      <svg viewBox="0 0 24 24" aria-hidden="true">
        <path d={program.playbackKind === 'endedPoster' ? cameraOff : clock} />
      </svg>
      <h2>{heading}</h2>
      <p>
        <TranslatedText text={words} />
      </p>
    </>
  )
})

/**
 * The order decides: an ended programme is reported as ended even if its other fields say preview.
 * A blank title gives way to a stock phrase, so an upcoming 'vod' titled ' ' reads "Coming up" and
 * "Stay tuned".
 */
function noticeOf({ playbackKind, liveStatus, playStatus, title }: LiveProgram): [string, string] {
  if (playbackKind === 'endedPoster') {
    return [
      text('直播已结束', 'This live has ended'),
      title.trim() || text('感谢观看', 'Thanks for watching'),
    ]
  }
  if (liveStatus === 'preview' || (playbackKind === 'vod' && playStatus === 'upcoming')) {
    return [text('直播预告', 'Coming up'), title.trim() || text('敬请期待', 'Stay tuned')]
  }
  return [text('暂无可播放内容', 'Nothing to play yet'), text('请稍后再试', 'Try again later')]
}

const LiveWaitCountdown = observer(function LiveWaitCountdown(props: { startAt?: number; onEnded(): void }) {
  const { startAt } = props
  const [now, setNow] = useState(Date.now)
  // Calls the newest onEnded without making it a dependency, which would restart the timer
  // whenever the parent passes a new function.
  const ended = useEffectEvent(props.onEnded)
  useEffect(() => {
    // With no start time there is no timer, onEnded is never called and the boxes stay at zero.
    if (startAt === undefined) return undefined
    let timer: ReturnType<typeof setTimeout>
    const tick = () => {
      // Each tick measures against the clock anew, so late timers do not add up. With 2500 ms left
      // it waits 500, then 1000 twice, and ends at 0. The "|| 1000" serves whole seconds, where
      // the remainder is 0 and the timer would fire again at once. A start already past ends on
      // the first tick.
      const left = startAt - Date.now()
      setNow(startAt - left)
      if (left <= 0) ended()
      else timer = setTimeout(tick, left % 1000 || 1000)
    }
    tick()
    return () => clearTimeout(timer)
  }, [startAt])

  // Rounded up, so zero shows only once the time has come. 3725 seconds give 01, 02, 05; hours do
  // not wrap at 24.
  const seconds = Math.max(Math.ceil(((startAt ?? now) - now) / 1000), 0)
  return (
    <>
      <h2>{text('倒计时', 'Starts in')}</h2>
      <div className={css.boxes} role="timer">
        {[Math.floor(seconds / 3600), Math.floor(seconds / 60) % 60, seconds % 60].map((count, i) => (
          <span key={i}>{String(count).padStart(2, '0')}</span>
        ))}
      </div>
    </>
  )
})
