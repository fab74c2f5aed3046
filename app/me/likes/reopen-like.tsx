import { openPostDetail } from '../../community/posts/open-post.ts'
import { snapshotLiked } from '../../community/posts/store/reactions.ts'
import { text } from '../../core/language.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { QvToast } from '../../core/screen/toast.ts'
import type { MineLikeRecord } from '../../personal/likes/mine-like-record.ts'
import { lazyPage } from '../../ui/page/lazy-page.tsx'
import { FourKLiveRepository } from '../../watch/four-k/four-k-repository.ts'
import { openFourKDetail } from '../../watch/four-k/open-four-k.tsx'
import { LivePageRepository } from '../../watch/program/live-page-repository.ts'
import { LiveVrRepository } from '../../watch/vr/live-vr-repository.ts'
import { isReplay, isWatchable, vrArgumentsOf, type Reopener } from '../lists/reopener.ts'

const VrDetailPage = lazyPage(() => import('../../watch/vr/live-vr-detail-page.tsx'), 'LiveVrDetailPage')

const goneText = () => text('该内容暂不可查看', "This item can't be opened")
const sayGone = () => QvToast.show(goneText())

export async function reopenLike(record: MineLikeRecord, open: Reopener): Promise<unknown> {
  if (!open.isOnTop) return
  const { kind, id } = record
  const fourK = FourKLiveRepository.findById(id)
  switch (kind) {
    case 'news':
      return open.article(record)
    case 'video':
      return fourK && isReplay(fourK) ? openFourKDetail(fourK) : sayGone()
    case 'snapshot':
      return snapshotLiked(id) === undefined ? sayGone() : openPostDetail(id)
    case 'live': {
      const program = LivePageRepository.findById(id)
      if (program) return open.program(program)
      return fourK && isWatchable(fourK) ? openFourKDetail(fourK) : sayGone()
    }
    case 'radio':
    case 'tv':
      return open.channel(kind, record, goneText())
    case 'vr':
      return openPanorama(id, open)
  }
}

async function openPanorama(id: string, open: Reopener) {
  const item = await LiveVrRepository.fetchItem(id)
  if (!open.isOnTop) return
  if (!item) sayGone()
  else if (item.canPlayVr) await open.panorama(vrArgumentsOf(item))
  else await QvNavigator.pushPage(<VrDetailPage id={item.id} />)
}
