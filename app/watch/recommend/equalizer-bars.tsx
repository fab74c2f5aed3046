import type { CSSProperties } from 'react'
import css from './equalizer-bars.module.css'

const bars = [
  { amplitude: 0.42, phase: 0 },
  { amplitude: 0.88, phase: 0.33 },
  { amplitude: 0.58, phase: 0.66 },
]

/** Where in their period the bars stand still. */
const restingValue = 0.35

/** A bar's share of the height, where its wave stands between -1 and 1. */
const height = (amplitude: number, wave: number) => amplitude * 0.55 * (0.35 + (0.65 * (wave + 1)) / 2) + 0.28

/** Three bars that swing while something plays. */
export const RecommendEqualizerBars = ({ animating }: { animating: boolean }) => (
  <span className={css.bars} data-animating={animating || undefined} aria-hidden="true">
    {bars.map(({ amplitude, phase }) => {
      const style = {
        '--low': height(amplitude, -1),
        '--high': height(amplitude, 1),
        '--resting': height(amplitude, Math.sin(2 * Math.PI * (restingValue + phase))),
        '--phase': phase,
      }
      return <i key={phase} style={style as CSSProperties} />
    })}
  </span>
)
