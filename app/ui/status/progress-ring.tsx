import css from './progress-ring.module.css'

/** A small turning ring in the colour of the text, for work that goes on beside other things. */
export function ProgressRing({ size = 16, stroke = 2 }: { size?: number; stroke?: number }) {
  const radius = (size - stroke) / 2
  return (
    <svg className={css.ring} width={size} height={size} viewBox={`0 0 ${size} ${size}`} aria-hidden="true">
      <circle cx={size / 2} cy={size / 2} r={radius} strokeWidth={stroke} pathLength={100} />
    </svg>
  )
}
