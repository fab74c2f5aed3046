import { autorun } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useCallback, type ReactNode } from 'react'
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

/** In manage mode the whole row is the check box. Set by hand, not by rendering again: hundreds change at once. */
function useSelecting<Row, Filter>({ list, row, onOpen }: RowProps<Row, Filter>) {
  const ref = useCallback(
    (button: HTMLButtonElement) =>
      autorun(() => {
        const checked = list.managing ? String(list.isSelected(row)) : null
        if (checked === button.ariaChecked) return
        button.role = checked && 'checkbox'
        button.ariaChecked = checked
      }),
    [list, row],
  )
  return { ref, onTap: () => (list.managing ? list.toggle(row) : void onOpen()) }
}

/** A white card that a tap opens, or in manage mode selects. */
export function SelectableCard<Row, Filter>(props: RowProps<Row, Filter> & { children: ReactNode }) {
  const { ref, onTap } = useSelecting(props)
  return (
    <button ref={ref} className={css.card} onClick={onTap}>
      {props.children}
    </button>
  )
}

/** The same for an article. */
export function SelectableArticle<Row extends { title: string; cover: string; source: string }, Filter>(
  props: RowProps<Row, Filter> & { time: Date },
) {
  const { title, cover, source } = props.row
  const selecting = useSelecting(props)
  return (
    <div className={css.article}>
      <ArticleListEntry
        title={title}
        cover={cover && <QvThumb source={cover} />}
        source={source}
        publishTime={props.time}
        {...selecting}
      />
    </div>
  )
}

/** For a card with buttons of its own, which hears the tap itself. */
export const RoundCheckBox = ({ label, checked }: { label: string; checked: boolean }) => (
  <button className={css.roundBox} role="checkbox" aria-checked={checked} aria-label={label} />
)
