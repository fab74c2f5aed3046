import { useEffect, useRef, useState } from 'react'
import { useOnScreen } from '../../ui/on-screen.ts'
import css from './line-ticker.module.css'

interface Props {
  lines: string[]
  /** Otherwise it holds its line. */
  enabled: boolean
  className: string
}

const interval = 3000

/** Shows its lines in turn; other lines begin with their first. */
export const RadioLineTicker = (props: Props) =>
  props.lines.length > 0 && <Ticker key={props.lines.join('\n')} {...props} />

function Ticker({ lines, enabled, className }: Props) {
  const box = useRef<HTMLSpanElement>(null)
  const [turn, setTurn] = useState(0)
  const runs = useOnScreen(box) && enabled && lines.length > 1
  useEffect(() => {
    if (!runs) return undefined
    const timer = setInterval(() => setTurn((last) => last + 1), interval)
    return () => clearInterval(timer)
  }, [runs])
  return (
    <span ref={box} className={`${css.ticker} ${className}`}>
      {turn > 0 && (
        <span key={turn - 1} className={css.leaving} aria-hidden="true">
          {lines[(turn - 1) % lines.length]}
        </span>
      )}
      <span key={turn} className={turn ? css.arriving : undefined}>
        {lines[turn % lines.length]}
      </span>
    </span>
  )
}
