import type { HomeActivityEntry } from '../news/leader-albums.ts'
import css from './activity-tiles.module.css'

interface Props {
  entries: HomeActivityEntry[]
  onTap: (entry: HomeActivityEntry) => void
}

/** Name plates with their writing: what it is in white, who it is about in red. */
export const ActivityTiles = ({ entries, onTap }: Props) => (
  <div className={css.tiles}>
    {entries.map((entry) => (
      <button key={entry.id} onClick={() => onTap(entry)}>
        <span>{entry.label || entry.title}</span>
        <b>{entry.label && entry.title !== entry.label && entry.title}</b>
      </button>
    ))}
  </div>
)
