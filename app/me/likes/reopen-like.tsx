/*
 * Opens a liked item again by its kind, or says in a toast that it can't be opened. Videos, live
 * items and snapshots are first checked against what the app knows of them; a panorama has to be
 * fetched before its page can be chosen.
 */
import { openPostDetail } from '../../community/posts/open-post.ts'
import { snapshotLiked } from '../../community/posts/store/reactions.ts'
import { text } from '../../core/language.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { QvToast } from '../../core/screen/toast.ts'
import type { MineLikeRecord } from '../../personal/likes/mine-like-record.ts'
import { openWhenKnown } from '../../ui/one-at-a-time.ts'
import { lazyPage } from '../../ui/page/lazy-page.tsx'
import { FourKLiveRepository } from '../../watch/four-k/four-k-repository.ts'
import { openFourKDetail } from '../../watch/four-k/open-four-k.tsx'
import { LivePageRepository } from '../../watch/program/live-page-repository.ts'
import { LiveVrRepository } from '../../watch/vr/live-vr-repository.ts'
import {
  isReplay,
  isWatchable,
  reopenArticle,
  reopenChannel,
  reopenPanorama,
  reopenProgram,
  vrArgumentsOf,
} from '../lists/reopen.tsx'

/**
 * The dynamic import leaves the VR page's code unloaded until it is needed.
 */
const VrDetailPage = lazyPage(() => import('../../watch/vr/live-vr-detail-page.tsx'), 'LiveVrDetailPage')

const goneText = () => text('该内容暂不可查看', "This item can't be opened")
const sayGone = () => QvToast.show(goneText())

export function reopenLike(record: MineLikeRecord): unknown {
  const { kind, id } = record
  const fourK = FourKLiveRepository.findById(id)
  switch (kind) {
    case 'news':
      return reopenArticle(record)
    case 'video':
      return fourK && isReplay(fourK) ? openFourKDetail(fourK) : sayGone()
    case 'snapshot':
      // Only undefined means that the snapshot isn't known. A false is one whose like was taken
      // back, and it still opens.
      return snapshotLiked(id) === undefined ? sayGone() : openPostDetail(id)
    case 'live': {
      const program = LivePageRepository.findById(id)
      if (program) return reopenProgram(program)
      return fourK && isWatchable(fourK) ? openFourKDetail(fourK) : sayGone()
    }
    case 'radio':
    case 'tv':
      return reopenChannel(kind, record, goneText())
    case 'vr':
      return openPanorama(id)
  }
}

const openPanorama = (id: string) =>
  openWhenKnown(
    () => LiveVrRepository.fetchItem(id),
    (item) => {
      if (!item) return sayGone()
      // A playable item goes straight to the panorama, any other to its detail page.
      if (item.canPlayVr) return reopenPanorama(vrArgumentsOf(item))
      return QvNavigator.pushPage(<VrDetailPage id={item.id} />)
    },
  )
