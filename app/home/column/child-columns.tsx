import { QvClickCategory } from '../../content/click.ts'
import { fieldText, isFields } from '../../core/server/fields.ts'
import { isWebAddress } from '../../core/server/server-link.ts'
import { Picture } from '../../ui/picture.tsx'
import { homeChannelIdOk, type ChildChannel, type HomeChannel } from '../channels/channel-map.ts'
import css from './child-columns.module.css'

/** The columns of a channel. An order of channels that an older version stored may hold anything. */
export function homeChannelChildEntries({ children }: HomeChannel): ChildChannel[] {
  const known: unknown = children
  const isEntry = (child: unknown) =>
    isFields(child) && homeChannelIdOk(fieldText(child.id)) && fieldText(child.name)
  return Array.isArray(known) ? known.filter(isEntry) : []
}

/** The way to a channel's columns. It stays at the top while the articles scroll below it. */
export function ChildColumns({ columns }: { columns: ChildChannel[] }) {
  if (!columns.length) return null
  return (
    <nav className={css.pinned}>
      <div className={columns.length > 4 ? css.scrolling : css.even}>
        {columns.map((column, place) => (
          <button key={place} className={css.entry} onClick={() => QvClickCategory.open({ ...column })}>
            <span className={css.icon}>{isWebAddress(column.logo) && <Picture source={column.logo} />}</span>
            <span className={css.name}>{column.name}</span>
          </button>
        ))}
      </div>
    </nav>
  )
}
