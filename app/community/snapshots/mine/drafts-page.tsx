/*
 * Lists the drafts of SnapshotDraftStore and lets the user open one in the composer or delete it
 * after a question. Loading only tells the store to get ready and records how that went; the
 * drafts themselves are read from the store on each render. The page closes with the composer's
 * result if that is an object, and with true when the user goes back, which lets the opener tell
 * the two apart.
 */
import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { text } from '../../../core/language.ts'
import { useLayer } from '../../../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../../../core/navigator/navigator.ts'
import { QvToast } from '../../../core/screen/toast.ts'
import { QvDialog } from '../../../ui/modals/dialog.tsx'
import { QvPageLoading } from '../../../ui/status/page-loading.tsx'
import { PageNote, RetryNote } from '../../../ui/status/page-note.tsx'
import { QvRefreshList } from '../../../ui/refresh-list/refresh-list.tsx'
import { FilmMark } from '../../../ui/film-mark.tsx'
import { useStill } from '../../posts/attach/still.ts'
import { openComposer } from '../../posts/open-post.ts'
import { SnapshotDraftStore } from '../../posts/store/draft-store.ts'
import { SnapshotDraft } from '../../posts/store/draft.ts'
import { WhitePage } from '../../white-page.tsx'
import { SnapshotMineCover } from './cover.tsx'
import css from './drafts-page.module.css'

/** The unfinished snapshots that this phone keeps for the user. */
export const SnapshotDraftsPage = observer(function SnapshotDraftsPage() {
  const layer = useLayer()
  const [state, setState] = useState<'loading' | 'failed' | 'loaded'>('loading')
  // Both outcomes are turned into a state, so the promise doesn't reject when the store fails.
  // That lets the effect, the pull to refresh and the retry note use it alike.
  const load = () =>
    SnapshotDraftStore.ensure().then(
      () => setState('loaded'),
      () => setState('failed'),
    )
  useEffect(() => void load(), [])
  // Only an object ends the visit to the drafts and is passed on to the opener. After any other
  // result the list stays open.
  const open = async ({ id }: SnapshotDraft) => {
    const result = await openComposer({ draftId: id })
    if (typeof result === 'object') QvNavigator.close(layer, result)
  }
  // Drafts at hand are shown whatever the state says, so a failed refresh doesn't hide them. The
  // state matters only for an empty list, where it tells waiting, failure and "no drafts" apart.
  const drafts = SnapshotDraftStore.all
  return (
    <WhitePage title={text('草稿箱', 'Drafts')} onBack={() => QvNavigator.close(layer, true)}>
      {drafts.length ? (
        <QvRefreshList onRefresh={load} insets="0 0 calc(16 * var(--px) + env(safe-area-inset-bottom))">
          {drafts.map((draft) => (
            <DraftCard key={draft.id} draft={draft} onOpen={() => open(draft)} />
          ))}
        </QvRefreshList>
      ) : state === 'loading' ? (
        <QvPageLoading />
      ) : state === 'failed' ? (
        <RetryNote onRetry={load}>{text('加载失败，点击重试', "Couldn't load. Tap to retry.")}</RetryNote>
      ) : (
        <PageNote>{text('暂无草稿', 'No drafts')}</PageNote>
      )}
    </WhitePage>
  )
})

/**
 * Declining ends without a message. An error from the store is turned into false, so it gives the
 * same toast as a deletion that answered false. The list isn't touched here, because the page
 * reads it from the store.
 */
async function askToDelete({ id }: SnapshotDraft) {
  const confirmed = await QvDialog.confirm(
    text('删除', 'Delete'),
    text('删除后不可恢复，确定删除吗？', "This can't be undone. Delete this draft?"),
    { title: text('删除草稿', 'Delete draft'), cancelText: text('取消', 'Cancel') },
  )
  if (!confirmed) return
  const deleted = await SnapshotDraftStore.delete(id).catch(() => false)
  QvToast.show(deleted ? text('已删除', 'Deleted') : text('删除失败，请重试', "Couldn't delete. Try again."))
}

const DraftCard = observer(function DraftCard({ draft, onOpen }: { draft: SnapshotDraft; onOpen(): void }) {
  // Without a cover path the card has only its lines. The cover is a separate component because it
  // calls a hook, which can't depend on a condition inside this one.
  const cover = SnapshotDraft.coverPath(draft)
  // Opening and deleting are buttons side by side, since HTML allows no button within another.
  // Text of nothing but spaces is replaced by the "No text" label.
  return (
    <article className={css.card}>
      <button className={css.open} onClick={onOpen}>
        {cover && <DraftCover draft={draft} path={cover} />}
        <span className={css.lines}>
          <span className={css.content}>{draft.content.trim() || text('无文字内容', 'No text')}</span>
          <span className={css.time}>{SnapshotDraft.timeLabel(draft)}</span>
        </span>
      </button>
      <button
        className={css.delete}
        aria-label={text('删除草稿', 'Delete draft')}
        onClick={() => askToDelete(draft)}
      >
        <svg viewBox="0 0 24 24" aria-hidden="true">
          <path d="M4 7h16M9 7V4h6v3M6 7l1 13h10l1-13M10 11v5m4-5v5" />
        </svg>
      </button>
    </article>
  )
})

/**
 * The video flag goes to useStill along with the path and also decides on the film mark. The count
 * shows from two media on, so a single picture carries none.
 */
function DraftCover({ draft, path }: { draft: SnapshotDraft; path: string }) {
  const isVideo = SnapshotDraft.isVideo(draft)
  return (
    <SnapshotMineCover
      source={useStill({ path, isVideo })}
      size={72}
      photoCount={SnapshotDraft.mediaCount(draft)}
    >
      {isVideo && <FilmMark />}
    </SnapshotMineCover>
  )
}
