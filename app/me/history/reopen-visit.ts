/*
 * Takes a history record to the page where it can be seen again, choosing by its kind. Most kinds
 * need only the fields of the record; a video or live visit is first looked up in the catalogues,
 * because one kind covers several sorts of page. The result is passed back so that a caller can
 * wait for it.
 */
import { openPostDetail } from '../../community/posts/open-post.ts'
import { openTipDetail } from '../../community/tips/open-tip.ts'
import { openClip } from '../../content/open-clip.ts'
import { openLiveProgram } from '../../content/open-live-program.ts'
import { text } from '../../core/language.ts'
import { ReplayWatchProgressRepository } from '../../media/live/replay-watch-progress.ts'
import type { BrowseHistoryRecord } from '../../personal/history/browse-history-record.ts'
import { FourKLiveRepository } from '../../watch/four-k/four-k-repository.ts'
import { openFourKDetail } from '../../watch/four-k/open-four-k.tsx'
import { LivePageRepository } from '../../watch/program/live-page-repository.ts'
import {
  isReplay,
  isWatchable,
  reopenArticle,
  reopenChannel,
  reopenPanorama,
  reopenProgram,
} from '../lists/reopen.tsx'

/** Ends when the visit's page has closed; for an article, at once. */
export async function reopenVisit(record: BrowseHistoryRecord): Promise<unknown> {
  const { kind, contentId: id, title, cover, source, url, summary } = record
  switch (kind) {
    case 'news':
      return reopenArticle({ id, title, cover })
    case 'video':
      return openVideo(record)
    case 'live':
      return openLive(record)
    case 'radio':
    case 'tv':
      return reopenChannel(
        kind,
        { id, title, cover, source },
        text('频道暂不可用', 'This channel is unavailable'),
      )
    case 'vr':
      return reopenPanorama({ id, title, url, cover, summary })
    case 'snapshot':
    case 'moment':
      return openPostDetail(id)
    case 'tip':
      return openTipDetail(id)
  }
}

/** A replay goes on where the account left it, also when that was on another phone. */
async function openVideo({ contentId: id, positionMs = 0, durationMs = 0 }: BrowseHistoryRecord) {
  const item = FourKLiveRepository.findById(id)
  // An id that is unknown here, or is no replay, is taken as that of a clip.
  if (!item || !isReplay(item)) return openClip({ id })
  // The catalogue's duration wins over the recorded one, which serves only if the item has none.
  const duration = item.duration ?? durationMs
  if (duration > 0 && positionMs > 0) {
    // Not finished unless the position says so; and unsaved, it still plays.
    const options = { completed: false }
    // Awaited before the page opens, so the position is already stored when the player looks for
    // it.
    await ReplayWatchProgressRepository.saveProgress(item.id, duration, positionMs, options).catch(() => {})
  }
  await openFourKDetail(item)
}

function openLive({ contentId, liveSubjectId }: BrowseHistoryRecord) {
  // An empty subject id is passed over too, which ?? would keep.
  const id = liveSubjectId || contentId
  // Programmes are sought by subject id first, 4K items by content id first. What neither
  // catalogue can open goes to openLiveProgram.
  const program = LivePageRepository.findById(id) ?? LivePageRepository.findById(contentId)
  if (program) return reopenProgram(program)
  const item = FourKLiveRepository.findById(contentId) ?? FourKLiveRepository.findById(id)
  return item && isWatchable(item) ? openFourKDetail(item) : openLiveProgram(id)
}
