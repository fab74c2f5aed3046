/*
 * Shows the user's browse history as tabs by kind over one list broken into days, with a bar for
 * managing rows. One HistoryList holds the filter, the loaded rows and the selection; tabs, list,
 * manage button and bar share that object, and observer redraws the page when it changes. A tapped
 * row goes to reopenVisit, after which the list may be refreshed.
 */
import { observer } from 'mobx-react-lite'
import { useCallback } from 'react'
import { isSameDay } from '../../core/formats/days.ts'
import { text } from '../../core/language.ts'
import { useLayer } from '../../core/navigator/navigator-view.tsx'
import { useController } from '../../core/registry.ts'
import type { BrowseHistoryRecord } from '../../personal/history/browse-history-record.ts'
import { ContentEmpty } from '../../ui/status/content-status.tsx'
import { Page } from '../../ui/page/page.tsx'
import { FilterTabs } from '../lists/filter-tabs.tsx'
import { ManageBar, ManageButton, useLeavingManageMode } from '../lists/managing.tsx'
import { MineListView } from '../lists/mine-list-view.tsx'
import { HistoryList } from './history-list.ts'
import { HistoryRow } from './history-row.tsx'
import { emptyText, filterName, historyFilters } from './history-wording.ts'
import { reopenVisit } from './reopen-visit.ts'

/** What the user has looked at, by kind and by day. */
export const MineHistoryPage = observer(function MineHistoryPage() {
  const layer = useLayer()
  const list = useController(() => new HistoryList())
  useLeavingManageMode(list)
  const open = useCallback(
    async (record: BrowseHistoryRecord) => {
      // Waits until the opened page has closed (an article returns at once), so the refresh comes
      // when the user is back. It is left out if this layer is itself leaving, and for radio and
      // TV.
      await reopenVisit(record)
      // The visit has moved its row to the top.
      if (!layer.leaving && record.kind !== 'radio' && record.kind !== 'tv') await list.refresh()
    },
    [layer, list],
  )
  return (
    <Page
      title={text('浏览历史', 'History')}
      trailingWidth={80}
      actions={
        <ManageButton list={list} manageText={text('管理', 'Manage')} doneText={text('完成', 'Done')} />
      }
    >
      <FilterTabs
        tabs={historyFilters.map((key) => ({ key, label: filterName(key) }))}
        selected={list.filter}
        onSelect={(filter) => list.choose(filter)}
      />
      <MineListView
        list={list}
        keepsPlaces
        bilingual
        retryText={text('重试', 'Retry')}
        empty={<ContentEmpty>{emptyText(list.filter)}</ContentEmpty>}
      >
        {(record, index) => {
          // The first row has nothing before it and always begins a day. For rows of today, today
          // and yesterday, headings stand above indexes 0 and 2.
          const before = list.items?.[index - 1]
          const beginsDay = !before || !isSameDay(before.visitedAt, record.visitedAt)
          return <HistoryRow list={list} record={record} beginsDay={beginsDay} onOpen={open} />
        }}
      </MineListView>
      <ManageBar
        list={list}
        allText={text('全选已加载', 'Select loaded')}
        countText={(count) => text(`已选 ${count}`, `${count} selected`)}
        actions={(count) => [
          {
            label: text('清空', 'Clear'),
            enabled: Boolean(list.items?.length),
            // Needs loaded rows but no selection, whereas deletion waits for a count above 0.
            onTap: () => list.clearAll(),
          },
          { label: text('删除', 'Delete'), enabled: count > 0, onTap: () => list.deleteSelected() },
        ]}
      />
    </Page>
  )
})
