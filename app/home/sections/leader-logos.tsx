/*
 * Draws a picture button for each entry that has an image and reports taps to the parent. Each
 * Logo tracks its own loading, so one slow picture doesn't hold back the others.
 */
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { text } from '../../core/language.ts'
import { Picture } from '../../ui/picture.tsx'
import type { HomeActivityEntry } from '../news/leader-albums.ts'
import css from './leader-logos.module.css'

interface Props {
  entries: HomeActivityEntry[]
  onTap: (entry: HomeActivityEntry) => void
}

/** Name plates, two in a row. */
export const HomePersonLogoStrip = observer(function HomePersonLogoStrip({ entries, onTap }: Props) {
  // The button holds nothing but its picture, so an entry with a blank image would leave an empty
  // plate.
  const drawn = entries.filter(({ image }) => image.trim())
  if (!drawn.length) return null
  return (
    <div className={css.strip}>
      {drawn.map((entry) => (
        <button
          key={entry.id}
          aria-label={entry.title || entry.name || text('活动报道', 'Activity reports')}
          onClick={() => onTap(entry)}
        >
          <Logo source={entry.image} />
        </button>
      ))}
    </div>
  )
})

function Logo({ source }: { source: string }) {
  // Goes from false to true at the first load and never back.
  const [shown, setShown] = useState(false)
  return <Picture className={shown ? undefined : css.loading} source={source} onLoad={() => setShown(true)} />
}
