import { useState } from 'react'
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

/** Seven level bars, flat and pale without sound. */
export const ChampagneWave = ({ active }: { active: boolean }) => (
  <div className={css.wave} data-active={active}>
    {Array.from({ length: 7 }, (_, i) => (
      <i key={i} style={{ animationDelay: `${-225 - i * 100}ms` }} />
    ))}
  </div>
)

export const MiniWave = () => (
  <svg className={css.mark} viewBox="0 0 12 10" aria-hidden="true">
    <path d="M1 7v2M6 3v6M11 6v3" />
  </svg>
)
