import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { QvDate } from '../../core/formats/date.ts'
import { useBackGuard } from '../../core/navigator/navigator-view.tsx'
import { ArticleListEntry } from '../../ui/article/article-list-entry.tsx'
import { QvThumb } from '../../ui/thumb.tsx'
import type { ManagedList } from './managed-list.ts'
import css from './managing.module.css'

interface OfList<Row, Filter> {
  list: ManagedList<Row, Filter>
}

/** In manage mode, going back only leaves the mode. */
export function useLeavingManageMode<Row, Filter>(list: ManagedList<Row, Filter>) {
  useBackGuard(() => {
    if (!list.managing) return false
    list.toggleManage()
    return true
  })
}

/** For the top bar. */
export const ManageButton = observer(function ManageButton<Row, Filter>(
  props: OfList<Row, Filter> & { manageText?: string; doneText?: string },
) {
  const { list, manageText = '管理', doneText = '完成' } = props
  return (
    <button className={css.manage} onClick={() => list.toggleManage()}>
      {list.managing ? doneText : manageText}
    </button>
  )
})

interface BarAction {
  label: string
  enabled: boolean
  onTap: () => unknown
}

interface BarProps<Row, Filter> extends OfList<Row, Filter> {
  allText?: string
  countText: (count: number) => string
  /** Asked here, so that a change of the selection renders the bar and not the page. */
  actions: (count: number) => BarAction[]
  actionColor?: string
  /** Round check marks, and the count right beside them. */
  round?: boolean
}

/** At the bottom of the page, in manage mode. */
export const ManageBar = observer(function ManageBar<Row, Filter>(props: BarProps<Row, Filter>) {
  const { list, allText = '全选', countText, actions, actionColor = '#e5484d', round } = props
  if (!list.managing) return null
  const count = list.selected.size
  return (
    <footer className={round ? css.roundBar : css.bar}>
      <button
        className={css.all}
        role="checkbox"
        aria-checked={list.allSelected}
        onClick={() => list.toggleAllLoaded()}
      >
        {allText}
      </button>
      <span className={css.count} role="status">
        {countText(count)}
      </span>
      {actions(count).map(({ label, enabled, onTap }) => (
        <button
          key={label}
          className={css.action}
          style={{ color: enabled && !list.busy ? actionColor : undefined }}
          disabled={!enabled || list.busy}
          onClick={() => void onTap()}
        >
          {label}
        </button>
      ))}
    </footer>
  )
})

interface RowProps<Row, Filter> extends OfList<Row, Filter> {
  row: Row
  onOpen: () => unknown
}

/** In manage mode the whole row is the check box, and its mark is a matter of style: hundreds change at once. */
function tapping<Row, Filter>({ list, row, onOpen }: RowProps<Row, Filter>) {
  return list.managing
    ? { role: 'checkbox', 'aria-checked': list.isSelected(row), onTap: () => list.toggle(row) }
    : { onTap: () => void onOpen() }
}

/** A white card that a tap opens, or in manage mode selects. */
export const SelectableCard = observer(function SelectableCard<Row, Filter>(
  props: RowProps<Row, Filter> & { children: ReactNode },
) {
  const { onTap, ...box } = tapping(props)
  return (
    <button className={css.card} {...box} onClick={onTap}>
      {props.children}
    </button>
  )
})

/** The same for an article. */
export const SelectableArticle = observer(function SelectableArticle<
  Row extends { title: string; cover: string; source: string },
  Filter,
>(props: RowProps<Row, Filter> & { time: Date }) {
  const { title, cover, source } = props.row
  return (
    <div className={css.article}>
      <ArticleListEntry
        title={title}
        cover={<QvThumb source={cover} />}
        source={source}
        publishTime={QvDate.serverTime(props.time)}
        {...tapping(props)}
      />
    </div>
  )
})

/** For a card with buttons of its own, which hears the tap itself. */
export const RoundCheckBox = ({ label, checked }: { label: string; checked: boolean }) => (
  <button className={css.roundBox} role="checkbox" aria-checked={checked} aria-label={label} />
)
