import { useLayoutEffect, useRef, useState } from 'react'
import { wantsLessMotion } from '../../../phone/less-motion.ts'
import { Picture } from '../../../ui/picture.tsx'
import { radioArt, radioCoverPlaceholder } from '../live-radio-repository.ts'
import type { RadioPlaybackPhase } from '../session/radio-playback-session.ts'
import css from './turntable.module.css'

/** The record with the station's cover, and the tonearm. It is sized by the container around it. */
export function Turntable(props: { cover: string; phase: RadioPlaybackPhase; spinning: boolean }) {
  const { cover, phase, spinning } = props
  const [needleDown, setNeedleDown] = useState(false)
  // While the sound is waited for, the arm stays where it is.
  const lowered = phase === 'loading' || phase === 'buffering' ? needleDown : phase === 'playing'
  if (lowered !== needleDown) setNeedleDown(lowered)
  return (
    <div className={css.stage}>
      <div className={css.platter}>
        <div className={css.disc} data-spinning={spinning}>
          <Picture
            className={css.cover}
            source={cover}
            instead={<Picture className={css.cover} source={radioCoverPlaceholder} />}
          />
          <Picture source={`${radioArt}/radio_vinyl.png`} />
        </div>
      </div>
      <Picture className={css.tonearm} data-lowered={lowered} source={`${radioArt}/radio_tonearm.png`} />
    </div>
  )
}

/** Half a sine wave, there and back. */
const swing: KeyframeAnimationOptions = {
  duration: 450,
  easing: 'cubic-bezier(0.37, 0, 0.63, 1)',
  direction: 'alternate',
  iterations: Infinity,
}

/** Seven level bars, flat and pale without sound. */
export function ChampagneWave({ active }: { active: boolean }) {
  const row = useRef<HTMLDivElement>(null)
  useLayoutEffect(() => {
    if (!active) return undefined
    // Not in CSS: React listens to each round of those animations, which would keep the page's thread awake.
    const swings = [...row.current!.children].map((bar, i) =>
      bar.animate({ scale: [`1 ${3 / 16}`, '1 1'] }, { ...swing, delay: -225 - i * 100 }),
    )
    if (wantsLessMotion()) for (const each of swings) each.pause()
    return () => swings.forEach((each) => each.cancel())
  }, [active])
  return (
    <div ref={row} className={css.wave} data-active={active}>
      {Array.from({ length: 7 }, (_, i) => (
        <i key={i} />
      ))}
    </div>
  )
}

export const MiniWave = () => (
  <svg className={css.mark} viewBox="0 0 12 10" aria-hidden="true">
    <path d="M1 7v2M6 3v6M11 6v3" />
  </svg>
)
