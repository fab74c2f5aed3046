import { useState } from 'react'
import { pictureAddress } from '../../phone/pictures.ts'
import type { HomeActivityEntry } from '../news/leader-albums.ts'
import css from './leader-logos.module.css'

interface Props {
  entries: HomeActivityEntry[]
  onTap: (entry: HomeActivityEntry) => void
}

/** Name plates, two in a row. */
export function HomePersonLogoStrip({ entries, onTap }: Props) {
  const drawn = entries.filter(({ image }) => image.trim())
  if (!drawn.length) return null
  return (
    <div className={css.strip}>
      {drawn.map((entry) => (
        <button key={entry.id} aria-label={entry.title || '活动报道'} onClick={() => onTap(entry)}>
          <Logo source={entry.image} />
        </button>
      ))}
    </div>
  )
}

function Logo({ source }: { source: string }) {
  const [state, setState] = useState<'loading' | 'shown' | 'failed'>('loading')
  if (state === 'failed') return null
  return (
    <img
      className={state === 'loading' ? css.loading : undefined}
      src={pictureAddress(source)}
      alt=""
      draggable={false}
      onLoad={() => setState('shown')}
      onError={() => setState('failed')}
    />
  )
}
