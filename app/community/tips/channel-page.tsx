/*
 * Shows the tips as a list with a search field, category chips and a button for reporting.
 * TipCategoryPage holds one TipChannel and hands it down; the search bar, the chips and the empty
 * state act on that channel, and the list draws what its tips hold. The parts are observers
 * themselves, so each redraws for the state that it reads.
 */
import { observer } from 'mobx-react-lite'
import { text } from '../../core/language.ts'
import { useController } from '../../core/registry.ts'
import { QvSize } from '../../core/screen/size.ts'
import { QvDraggableFab } from '../../ui/draggable-fab/draggable-fab.tsx'
import { PageNote, TextButton } from '../../ui/status/page-note.tsx'
import { PagedListView } from '../../ui/refresh-list/paged-list-view.tsx'
import { usePageBecameActive } from '../../ui/tabs/tabs-page-scope.ts'
import { SearchField } from '../../ui/text-field/search-field.tsx'
import { SnapshotIcon } from '../posts/card/post-pictures.tsx'
import { tavrinFeedListBottom } from '../posts/post-list.ts'
import css from './channel-page.module.css'
import { openTipForm } from './open-tip.ts'
import { TipReportCard } from './tip-card.tsx'
import { TipChannel } from './tip-channel.ts'
import { tipIcons } from './tip-icons.ts'
import { tipCategoryLabel } from './tip-labels.ts'

/** The community tab's page of tips. */
export const TipCategoryPage = observer(function TipCategoryPage() {
  const channel = useController(() => new TipChannel())
  const { tips } = channel
  // The load hangs on the page becoming active in the tab, not on its mounting, so building the
  // page doesn't by itself start a request here.
  usePageBecameActive(() => void tips.ensureLoaded())
  // The report button waits until tips.items is set. An empty list counts as set, because an empty
  // array is truthy, so a user who finds no tips can still report one.
  return (
    <div className={css.page}>
      {tips.items && <TipFloatingActions />}
      <PagedListView
        list={tips}
        storageKey="tavrin_tip"
        insets={`0 0 ${tavrinFeedListBottom}`}
        loadMoreDistance={120}
        onRefresh={channel.refresh}
        header={
          <div className={css.header}>
            <TipSearchBar channel={channel} />
            <TipFilterBar channel={channel} />
          </div>
        }
        empty={<NoTips channel={channel} />}
      >
        {(tip) => (
          <div className={css.tip}>
            <TipReportCard report={tip} onOpen={channel.open} />
          </div>
        )}
      </PagedListView>
    </div>
  )
})

type Props = { channel: TipChannel }

const TipSearchBar = observer(function TipSearchBar({ channel }: Props) {
  return (
    <SearchField
      className={css.search}
      search={channel.search}
      hint={text('搜索爆料内容', 'Search tips')}
      icon={<SnapshotIcon icon={tipIcons.search} size={18} />}
    />
  )
})

/**
 * The pressed chip is the one whose id equals the filter's categoryId. The highlight therefore
 * follows the channel's filter, and a chip keeps no state of its own.
 */
const TipFilterBar = observer(function TipFilterBar({ channel }: Props) {
  return (
    <div className={css.chips}>
      {channel.categories.map(({ id, name }) => (
        <button
          key={id}
          aria-pressed={id === channel.tips.filter.categoryId}
          onClick={() => channel.choose(id)}
        >
          {tipCategoryLabel(id, name)}
        </button>
      ))}
    </div>
  )
})

const NoTips = observer(function NoTips({ channel }: Props) {
  // The choice hangs on the keyword in loadedFilter, not on the text that stands in the field.
  // Without a keyword there is no search to clear, so the plain note shows even if it was a
  // category that left the list empty.
  if (!channel.tips.loadedFilter.keyword) return <PageNote>{text('暂无爆料内容', 'No tips')}</PageNote>
  return (
    <PageNote
      action={<TextButton onTap={channel.search.clear}>{text('清除搜索条件', 'Clear search')}</TextButton>}
    >
      {text('未找到相关爆料', 'No tips found')}
    </PageNote>
  )
})

const TipFloatingActions = observer(function TipFloatingActions() {
  // The button is hidden by its visibility and stays mounted, so whatever state the draggable
  // button keeps is still there once the keyboard height is back at 0. Being hidden, it takes no
  // taps meanwhile.
  return (
    <div className={css.floating} style={{ visibility: QvSize.keyboard ? 'hidden' : undefined }}>
      <QvDraggableFab onTap={openTipForm}>
        <span className={css.report}>
          <SnapshotIcon icon={tipIcons.compose} size={18} />
          {text('我要爆料', 'Report')}
        </span>
      </QvDraggableFab>
    </div>
  )
})
