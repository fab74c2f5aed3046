/*
 * Shows the user's own posts in tabs by review status, with a button to publish and an entry to
 * the drafts. One CountedList fetches its pages through fetchPage, with the chosen tab's status as
 * its filter, and MinePage gets that list together with the tabs. What the composer or the drafts
 * page answers decides whether the list is left alone, extended at the top or fetched again.
 */
import { observer } from 'mobx-react-lite'
import { useClosingWithUser } from '../../../account/whose-page.ts'
import { text } from '../../../core/language.ts'
import { useController } from '../../../core/registry.ts'
import { PageNote } from '../../../ui/status/page-note.tsx'
import { MinePage } from '../../mine-page.tsx'
import { SnapshotFeedPostCard } from '../../posts/card/post-card.tsx'
import { CountedList } from '../../posts/counted-list.ts'
import { isNewPost, openComposer } from '../../posts/open-post.ts'
import { SnapshotDraftStore } from '../../posts/store/draft-store.ts'
import type { SnapshotMineStatus } from '../../posts/store/own-snapshots.ts'
import { TavrinRepository } from '../../posts/tavrin-repository.ts'
import { Chevron } from '../../section-title.tsx'
import { SnapshotCamera } from '../camera.tsx'
import { openDrafts } from '../open-snapshot-pages.ts'
import css from './my-snapshots-page.module.css'
import { statusLabels } from './status-labels.ts'

/**
 * The first tab has no status, which means no filter. as const keeps the three statuses as literal
 * types, so they can index statusLabels.
 */
const tabs = [
  { label: '全部' },
  ...(['published', 'reviewing', 'rejected'] as const).map((status) => ({
    status,
    label: statusLabels[status],
  })),
]

/** The user's own snapshots by their review, and the way to the drafts. */
export const SnapshotMinePage = observer(function SnapshotMinePage() {
  const list = useController(() => new CountedList(fetchPage))
  useClosingWithUser()
  // A new post with a blank id, or one that arrives before the list has loaded, leads to a
  // refresh. Otherwise it is put on top, but only where a post under review belongs: with no
  // filter or with 'reviewing'. On the 'rejected' tab a post with the id "a7" changes nothing.
  const publish = async () => {
    const post = await openComposer()
    if (!isNewPost(post)) return
    if (!post.id.trim() || !list.items) await list.refresh()
    else if (!list.filter || list.filter === 'reviewing') list.prepend(post)
  }
  // The drafts page answers an object when the composer gave it one, and true when the user merely
  // went back, which needs no refresh.
  const showDrafts = async () => {
    if (typeof (await openDrafts()) === 'object') await list.refresh()
  }
  // The invitation to publish appears only with no filter and a total of zero. An empty 'rejected'
  // tab gets a note with that status's label instead, as the user may well have other posts.
  return (
    <MinePage
      noun="随手拍"
      action={{ label: '发布', onTap: publish }}
      tabs={tabs}
      list={list}
      storageKey="tavrin_snapshot_mine"
      entry={<DraftEntry onTap={showDrafts} />}
      empty={
        list.filter || list.total ? (
          <PageNote>{list.filter ? `暂无${statusLabels[list.filter]}的内容` : '暂无随手拍'}</PageNote>
        ) : (
          <Invitation onTap={publish} />
        )
      }
    >
      {(post) => <SnapshotFeedPostCard post={post} />}
    </MinePage>
  )
})

/**
 * Renames posts to items for the list and passes the paging fields through unchanged. status is
 * undefined on the tab for everything.
 */
async function fetchPage(page: number, status: SnapshotMineStatus | undefined) {
  const { posts, ...paging } = await TavrinRepository.fetchMineSnapshots(page, status)
  return { items: posts, ...paging }
}

/**
 * Observes the store's count, so the number follows drafts as they come and go. It starts no
 * loading itself, and at zero the number is left out.
 */
const DraftEntry = observer(function DraftEntry({ onTap }: { onTap(): void }) {
  const { count } = SnapshotDraftStore
  return (
    <button className={css.drafts} onClick={onTap}>
      <svg className={css.document} viewBox="0 0 24 24" aria-hidden="true">
        <path d="M14 3H7a2 2 0 0 0-2 2v14a2 2 0 0 0 2 2h10a2 2 0 0 0 2-2V8Zm0 0v5h5M9 13h6m-6 4h4" />
      </svg>
      <span>{text('草稿箱', 'Drafts')}</span>
      {count > 0 && <small>{count}</small>}
      <Chevron size={20} />
    </button>
  )
})

const Invitation = ({ onTap }: { onTap(): void }) => (
  <div className={css.invitation}>
    <SnapshotCamera className={css.camera} />
    <h2>还没有发布随手拍</h2>
    <p>记录身边美好，分享你的Selvora故事</p>
    <button className={css.filled} onClick={onTap}>
      发布随手拍
    </button>
  </div>
)
