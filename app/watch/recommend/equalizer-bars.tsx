import { useEffect, useRef } from 'react'
import { wantsLessMotion } from '../../phone/less-motion.ts'
import css from './equalizer-bars.module.css'

const bars = [
  { amplitude: 0.42, phase: 0 },
  { amplitude: 0.88, phase: 0.33 },
  { amplitude: 0.58, phase: 0.66 },
]

const period = 720
const steps = 12
/** Where in their period the bars stand still. */
const restingValue = 0.35

/** Three bars that swing while something plays. */
export const RecommendEqualizerBars = ({ animating }: { animating: boolean }) => (
  <span className={css.bars} aria-hidden="true">
    {bars.map((bar) => (
      <Bar key={bar.phase} {...bar} animating={animating} />
    ))}
  </span>
)

function Bar({ amplitude, phase, animating }: { amplitude: number; phase: number; animating: boolean }) {
  const bar = useRef<HTMLElement>(null)
  // Not by CSS, whose event at the end of every round would wake the page's thread.
  useEffect(() => {
    if (!animating || wantsLessMotion()) return
    const transform = Array.from({ length: steps + 1 }, (_, step) => scaled(amplitude, phase + step / steps))
    const swing = bar.current!.animate({ transform }, { duration: period, iterations: Infinity })
    return () => swing.cancel()
  }, [amplitude, phase, animating])
  return <i ref={bar} style={{ transform: scaled(amplitude, phase + restingValue) }} />
}

function scaled(amplitude: number, turn: number) {
  const wave = (Math.sin(2 * Math.PI * turn) + 1) / 2
  return `scaleY(${amplitude * 0.55 * (0.35 + 0.65 * wave) + 0.28})`
}
