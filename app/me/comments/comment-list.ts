/*
 * Adds to a managed list what comments need: unfolded texts, and deletion of one row or of the
 * selection. Both deletions pass through one private method, which hands runDeletion the question,
 * the repository call and the removal of the rows.
 */
import { observable } from 'mobx'
import type { ListPage } from '../../core/paged-list.ts'
import { userText } from '../../core/server/failures.ts'
import { QvDialog } from '../../ui/modals/dialog.tsx'
import { ManagedList } from '../lists/managed-list.ts'
import { MineCommentRepository } from './mine-comment-repository.ts'
import type { MineComment, MineCommentFilter } from './mine-comment.ts'

export type FetchComments = (page: number, filter: MineCommentFilter) => Promise<ListPage<MineComment>>

/** The comments that their page lists. An empty list has nothing to manage. */
export class CommentList extends ManagedList<MineComment, MineCommentFilter> {
  /** The ids of those whose text shows in full. */
  readonly expanded = observable.set<string>()

  constructor(fetch: FetchComments) {
    super({ fetch, idOf: ({ id }) => id, filter: 'all' })
  }

  toggleExpanded({ id }: MineComment) {
    // Set.delete returns false when the id was absent, and only then is it added.
    if (!this.expanded.delete(id)) this.expanded.add(id)
  }

  deleteOne(comment: MineComment) {
    return this.delete([comment], '确定删除这条评论吗？')
  }

  deleteSelected() {
    // The count is put into the question before the dialog opens.
    return this.delete(this.selectedRows, `确定删除选中的 ${this.selected.size} 条评论吗？`)
  }

  protected override took(found: ListPage<MineComment>) {
    super.took(found)
    // Checked after super has taken the answer, so an empty result ends manage mode.
    if (!this.items?.length) this.managing = false
  }

  private delete(comments: MineComment[], question: string) {
    return this.runDeletion({
      ask: () => QvDialog.confirm('删除', question),
      send: () => MineCommentRepository.delete(comments.map(({ id }) => id)),
      done: () => {
        this.remove(...comments)
        if (!this.items?.length) this.managing = false
      },
      failureText: (error) => userText(error, '删除失败，请重试'),
    })
  }
}
