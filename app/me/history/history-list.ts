import { MineRepository } from '../../account/mine-repository.ts'
import { text } from '../../core/language.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { userText } from '../../core/server/failures.ts'
import type { BrowseHistoryRecord } from '../../personal/history/browse-history-record.ts'
import { BrowseHistoryRepository } from '../../personal/history/browse-history-repository.ts'
import { QvDialog } from '../../ui/modals/dialog.tsx'
import { ManagedList } from '../lists/managed-list.ts'
import type { HistoryFilter } from './history-wording.ts'

const confirm = (title: string, message: string) =>
  QvDialog.confirm(text('确定', 'Delete'), message, { title, cancelText: text('取消', 'Cancel') })

/** Once the session has ended the store deletes nothing, and doesn't say so. */
const whileSignedIn = (send: () => Promise<void>) =>
  MineRepository.loggedIn ? send() : Promise.reject(new Error('Nobody is signed in'))

/** The visits that the history page lists. */
export class HistoryList extends ManagedList<BrowseHistoryRecord, HistoryFilter> {
  constructor() {
    super({
      fetch: (page, filter) => BrowseHistoryRepository.fetch(filter, page),
      idOf: ({ logId }) => logId,
      filter: 'all',
      onKeptRows: (error) => {
        // The session ended under its rows: a guest's list is empty.
        if (!MineRepository.loggedIn) void this.refresh()
        else if (this.items?.length)
          QvToast.show(userText(error, text('加载失败，请重试', "Couldn't load. Try again.")))
        // With no rows to keep, the failure takes the page.
        else this.items = undefined
      },
    })
  }

  /** The rows outlast their session, but whoever signs in next sees only their own. */
  onUserChange() {
    if (MineRepository.loggedIn || !this.items?.length) void this.choose(this.filter)
  }

  deleteSelected() {
    const rows = this.selectedRows
    return this.runDeletion({
      ask: () =>
        confirm(
          text('删除记录', 'Delete history'),
          text(`确定删除选中的 ${rows.length} 条记录吗？`, `Delete ${rows.length} selected items?`),
        ),
      send: () =>
        this.deleteEach(rows, ({ logId }) => whileSignedIn(() => BrowseHistoryRepository.remove([logId]))),
      done: () => this.remove(...rows),
      failureText: () => text('删除失败，请重试', "Couldn't delete. Try again."),
    })
  }

  /** The whole history, whatever the filter. */
  clearAll() {
    return this.runDeletion({
      ask: () =>
        confirm(
          text('清空浏览记录', 'Clear browsing history'),
          text(
            '确定清空全部浏览记录吗？清空后无法恢复。',
            "Clear all browsing history? This can't be undone.",
          ),
        ),
      send: () => whileSignedIn(BrowseHistoryRepository.clear),
      done: () => {
        // A first page that is on its way may still hold the old rows.
        if (this.loading) void this.refresh()
        this.hasMore = this.managing = false
        this.remove(...(this.items ?? []))
        QvToast.show(text('已清空浏览记录', 'Browsing history cleared'))
      },
      failureText: () => text('清空失败，请重试', "Couldn't clear. Try again."),
    })
  }
}
