import type { GuideFrame } from './guide-frame.ts'
import css from './guide-mask.module.css'

/** Dims the screen but for what is lit. */
export function GuideMask({ frame, step }: { frame?: GuideFrame; step: number }) {
  return (
    <svg className={css.mask} aria-hidden="true">
      <mask id="guide-hole" maskUnits="userSpaceOnUse">
        <rect width="100%" height="100%" fill="#fff" />
        {frame && <Hole frame={frame} step={step} />}
      </mask>
      <radialGradient id="guide-glow">
        <stop offset="0" stopColor="#5eb0ff" stopOpacity="0.8" />
        <stop offset="0.45" stopColor="#5eb0ff" stopOpacity="0.4" />
        <stop offset="1" stopColor="#5eb0ff" stopOpacity="0" />
      </radialGradient>
      <filter id="guide-blur" filterUnits="userSpaceOnUse">
        <feGaussianBlur stdDeviation="8" />
      </filter>
      <g mask="url(#guide-hole)">
        <rect className={css.dim} width="100%" height="100%" />
        {frame?.glow && <Oval rect={frame.glow} fill="url(#guide-glow)" />}
      </g>
      {frame && !frame.glow && (
        <g mask="url(#guide-hole)" filter="url(#guide-blur)" className={css.halo}>
          <Hole frame={frame} step={step} />
        </g>
      )}
      {frame && step === 2 && (
        <g className={css.edge}>
          <Hole frame={frame} step={step} />
        </g>
      )}
    </svg>
  )
}

function Hole({ frame: { hole, capsule, button, glow }, step }: { frame: GuideFrame; step: number }) {
  if (glow) return <Oval rect={hole} />
  if (!capsule || !button) return <Rounded rect={hole} radius={step === 2 ? 12 : 16} />
  return (
    <>
      <Rounded rect={capsule} radius={capsule.height / 2} />
      <circle cx={button.x + button.width / 2} cy={button.y + button.height / 2} r={button.width / 2 + 3} />
    </>
  )
}

const Rounded = ({ rect: { x, y, width, height }, radius }: { rect: DOMRect; radius: number }) => (
  <rect x={x} y={y} width={width} height={height} rx={radius} />
)

const Oval = ({ rect: { x, y, width, height }, fill }: { rect: DOMRect; fill?: string }) => (
  <ellipse cx={x + width / 2} cy={y + height / 2} rx={width / 2} ry={height / 2} fill={fill} />
)
