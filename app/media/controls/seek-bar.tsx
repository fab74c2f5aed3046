import { observer } from 'mobx-react-lite'
import { useRef, useState, type KeyboardEvent, type PointerEvent } from 'react'
import { text } from '../../core/language.ts'
import { formatClock, fractionOf } from '../../core/formats/clock.ts'
import css from './seek-bar.module.css'

/** Times are milliseconds. */
interface Props {
  position: number
  /** Without a length the bar can't be moved. */
  duration: number
  buffered?: number
  disabled?: boolean
  /** The finger moves along the bar: for a clock that follows it, and controls that stay. */
  onDrag?(position: number): void
  /** The finger has lifted, or a key was pressed. Every drag ends with it, one that is taken away where it began. */
  onSeek(position: number): void
  /** May set `--track`, `--thumb` (its diameter), the colours `--played`, `--unplayed` and `--knob`, and the height for the finger. */
  className?: string
  'data-testid'?: string
}

type Place = ReturnType<typeof placeOf>

const keyStep = 5000
/** In points. Until it has gone this far, and more along the bar than across, the finger may be about to scroll the page. */
const slop = 6

/** The seek bar of every player: the track, what is buffered, what is played, and a thumb that stays under the finger. */
export const SeekBar = observer(function SeekBar(props: Props) {
  const { duration, buffered = 0, onDrag, onSeek, className = '' } = props
  const finger = useRef<{ id: number; start: Place; before: number; follows: boolean }>(undefined)
  const [dragged, setDragged] = useState<number>()
  const position = dragged ?? props.position
  const disabled = Boolean(props.disabled) || duration < 1
  const played = fractionOf(position, duration)

  const press = (event: PointerEvent) => {
    if (disabled || finger.current || event.button !== 0) return
    finger.current = { id: event.pointerId, start: placeOf(event), before: position, follows: false }
    event.currentTarget.setPointerCapture(event.pointerId)
  }
  const timeUnder = (event: PointerEvent) => {
    const { along, length } = placeOf(event)
    return Math.round(duration * fractionOf(along, length))
  }
  const follow = (event: PointerEvent) => {
    const touch = finger.current
    if (event.pointerId !== touch?.id) return
    touch.follows ||= goesAlong(touch.start, placeOf(event))
    if (!touch.follows) return
    setDragged(timeUnder(event))
    onDrag?.(timeUnder(event))
  }
  const lift = (event: PointerEvent) => {
    const touch = finger.current
    if (event.pointerId !== touch?.id) return
    finger.current = undefined
    setDragged(undefined)
    if (event.type === 'pointerup') onSeek(timeUnder(event))
    else if (touch.follows) onSeek(touch.before)
  }
  const step = (event: KeyboardEvent) => {
    const [back, on] = [position - keyStep, position + keyStep]
    const target = { ArrowLeft: back, ArrowDown: back, ArrowRight: on, ArrowUp: on, Home: 0, End: duration }[
      event.key
    ]
    if (disabled || target === undefined) return
    event.preventDefault()
    onSeek(Math.min(duration, Math.max(0, target)))
  }

  return (
    <div
      className={`${css.bar} ${className}`}
      role="slider"
      tabIndex={disabled ? -1 : 0}
      aria-label={text('播放进度', 'Playback position')}
      aria-disabled={disabled}
      aria-valuemin={0}
      aria-valuemax={Math.floor(duration / 1000)}
      aria-valuenow={Math.floor((played * duration) / 1000)}
      aria-valuetext={`${formatClock(position)} / ${formatClock(duration)}`}
      data-dragged={dragged !== undefined}
      data-testid={props['data-testid']}
      onPointerDown={press}
      onPointerMove={follow}
      onPointerUp={lift}
      onPointerCancel={lift}
      onKeyDown={step}
    >
      <div className={css.track}>
        <i className={css.buffered} style={{ translate: percent(fractionOf(buffered, duration) - 1) }} />
        <i className={css.played} style={{ translate: percent(played - 1) }} />
      </div>
      <div className={css.thumb} style={{ translate: percent(played - 1) }} />
    </div>
  )
})

/** On a page that has turned itself, the bar runs down the screen. */
function placeOf({ clientX, clientY, currentTarget }: PointerEvent) {
  const { left, top, width, height } = currentTarget.getBoundingClientRect()
  return height > width
    ? { along: clientY - top, across: clientX, length: height }
    : { along: clientX - left, across: clientY, length: width }
}

function goesAlong(start: Place, place: Place) {
  const way = Math.abs(place.along - start.along)
  return way >= slop && way > Math.abs(place.across - start.across)
}

const percent = (fraction: number) => `${(fraction * 100).toFixed(2)}%`
