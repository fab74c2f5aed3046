/*
 * Puts together the page of the user's comments: filter tabs, the list of cards and the bar for
 * managing them. One CommentList is shared by these parts, so a tab changes its filter, a card its
 * selection, and the bar deletes what is selected. The fetch can be passed in; without one the
 * repository's is used.
 */
import { observer } from 'mobx-react-lite'
import { useController } from '../../core/registry.ts'
import { ContentEmpty } from '../../ui/status/content-status.tsx'
import { Page } from '../../ui/page/page.tsx'
import { FilterTabs } from '../lists/filter-tabs.tsx'
import { ListIcon } from '../lists/list-icon.tsx'
import { ManageBar, ManageButton, useLeavingManageMode } from '../lists/managing.tsx'
import { MineListView, SkeletonCards } from '../lists/mine-list-view.tsx'
import { CommentCard, CommentOutline } from './comment-card.tsx'
import { CommentList, type FetchComments } from './comment-list.ts'
import { MineCommentRepository } from './mine-comment-repository.ts'

/**
 * The keys are the values of MineCommentFilter, and as const keeps them literal so that choose
 * accepts them.
 */
const tabs = [
  { key: 'all', label: '全部' },
  { key: 'published', label: '已发布' },
  { key: 'reviewing', label: '审核中' },
] as const

/** The comments that the user wrote, by their status. */
export const MineCommentsPage = observer(function MineCommentsPage(props: { fetch?: FetchComments }) {
  const { fetch = MineCommentRepository.fetch } = props
  const list = useController(() => new CommentList(fetch))
  useLeavingManageMode(list)
  // The manage button waits for a loaded list with rows in it. Deleting is enabled from one
  // selected comment on, and only the review tab has an empty text of its own.
  return (
    <Page
      title="我的评论"
      leading={<ListIcon asset="assets/mine/comments/icon_back.png" size={20} />}
      trailingWidth={64}
      actions={Boolean(list.items?.length) && <ManageButton list={list} />}
    >
      <FilterTabs
        tabs={tabs}
        selected={list.filter}
        onSelect={(filter) => list.choose(filter)}
        color="#858aa0"
        bar={[20, 2]}
      />
      <MineListView
        list={list}
        keepsPlaces
        waiting={
          <SkeletonCards count={3} height={168}>
            <CommentOutline />
          </SkeletonCards>
        }
        empty={<ContentEmpty>{list.filter === 'reviewing' ? '暂无审核中的评论' : '暂无评论'}</ContentEmpty>}
      >
        {(comment) => <CommentCard list={list} comment={comment} />}
      </MineListView>
      <ManageBar
        list={list}
        round
        countText={(count) => `已选 ${count} 条`}
        actions={(count) => [{ label: '删除', enabled: count > 0, onTap: () => list.deleteSelected() }]}
      />
    </Page>
  )
})
