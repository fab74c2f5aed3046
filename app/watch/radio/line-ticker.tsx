/*
 * Rotates lines of text with one Web Animation each: the first layout effect creates them, the
 * second plays or pauses them as visibility and the enabled flag change.
 */
import { useLayoutEffect, useRef } from 'react'
import { TranslatedText } from '../../content/translation/translated-text.tsx'
import { useOnScreen } from '../../ui/on-screen.ts'
import css from './line-ticker.module.css'

interface Props {
  lines: string[]
  /** Otherwise it holds its line. */
  enabled: boolean
  className: string
}

const interval = 3000
const change = 320

/** Shows its lines in turn; other lines begin with their first. */
export const RadioLineTicker = (props: Props) =>
  props.lines.length > 0 && <Ticker key={props.lines.join('\n')} {...props} />

function Ticker({ lines, enabled, className }: Props) {
  const box = useRef<HTMLSpanElement>(null)
  const turns = useRef<Animation[]>([])
  const runs = useOnScreen(box) && enabled
  // Must stand before the effect that plays or pauses, as effects run in the order written. It may
  // run just once, since other lines bring another key and a new Ticker.
  useLayoutEffect(() => {
    const all = [...box.current!.children]
    // A lone line stays still; its last offset would be 3320 / 3000, and animate() rejects offsets
    // above 1.
    turns.current = all.length > 1 ? all.map(takeTurns) : []
    return () => turns.current.forEach((turn) => turn.cancel())
  }, [])
  useLayoutEffect(() => turns.current.forEach((turn) => (runs ? turn.play() : turn.pause())), [runs])
  return (
    <span ref={box} className={`${css.ticker} ${className}`}>
      {lines.map((line, i) => (
        <span key={i}>
          <TranslatedText text={line} />
        </span>
      ))}
    </span>
  )
}

/** One endless animation for each line: it needs no timer, and leaves the page's thread alone. */
function takeTurns(line: Element, place: number, all: Element[]) {
  const duration = all.length * interval
  const away = { opacity: 0, translate: '0 35%' }
  const shown = { opacity: 1, translate: '0 0' }
  const keyframes = [
    { ...away, easing: 'ease-out' },
    { ...shown, offset: change / duration },
    { ...shown, offset: interval / duration, easing: 'ease-in' },
    { ...away, offset: (interval + change) / duration },
    away,
  ]
  // Negative for each place, so all lines are mid-round at once and none waits unstyled. With
  // three lines the first gets -9320 and is just fully shown; the second gets -6320 and starts to
  // appear after 2680 ms.
  const delay = place * interval - change - duration
  return line.animate(keyframes, { duration, delay, iterations: Infinity })
}
