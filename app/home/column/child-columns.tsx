import { useContext, type CSSProperties } from 'react'
import { QvClickCategory } from '../../content/click.ts'
import type { ColumnArguments } from '../../content/open-column.ts'
import { fieldText, isFields } from '../../core/server/fields.ts'
import { isWebAddress } from '../../core/server/server-link.ts'
import { ArticleLocale } from '../../ui/article/article-locale.ts'
import { Picture } from '../../ui/picture.tsx'
import { homeChannelIdOk, type ChildChannel, type HomeChannel } from '../channels/channel-map.ts'
import css from './child-columns.module.css'
import type { EntryLook } from './column-looks.ts'

/** The columns of a channel. An order of channels that an older version stored may hold anything. */
export function homeChannelChildEntries({ children }: HomeChannel): ChildChannel[] {
  const known: unknown = children
  const isEntry = (child: unknown) =>
    isFields(child) && homeChannelIdOk(fieldText(child.id)) && fieldText(child.name)
  return Array.isArray(known) ? known.filter(isEntry) : []
}

/** The hot channel's columns have no pages: they open only what they link to. */
export function openHomeChildColumn({ hot }: HomeChannel, column: ChildChannel) {
  if (!hot || fieldText(column.externalLink)) QvClickCategory.open({ ...column })
}

interface Props {
  columns: ChildChannel[]
  look: EntryLook
  onTap: (column: ChildChannel & Pick<ColumnArguments, 'english'>) => void
}

/** The way to a channel's columns. It stays at the top while the articles scroll below it. */
export function ChildColumns({ columns, look, onTap }: Props) {
  const english = useContext(ArticleLocale) === 'en'
  if (!columns.length) return null
  const { icon, gap, fontSize, weight, lineHeight, lines, air, inset } = look
  const style = {
    '--icon': `${icon}px`,
    '--gap': `${gap}px`,
    '--lines': lines,
    '--air': `${air}px`,
    '--inset': `${inset}px`,
    fontSize,
    fontWeight: weight,
    lineHeight: `${lineHeight}px`,
  } as CSSProperties
  return (
    <nav className={css.pinned} style={style}>
      <div className={columns.length > 4 ? css.scrolling : css.even}>
        {columns.map((column, place) => (
          <button key={place} className={css.entry} onClick={() => onTap({ ...column, english })}>
            <span className={css.icon}>{isWebAddress(column.logo) && <Picture source={column.logo} />}</span>
            <span className={css.name}>{column.name}</span>
          </button>
        ))}
      </div>
    </nav>
  )
}
