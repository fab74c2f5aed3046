import { openPostDetail } from '../../community/posts/open-post.ts'
import { openClip } from '../../content/open-clip.ts'
import { QvToast } from '../../core/screen/toast.ts'
import type { FavoriteRecord } from '../../personal/favorites/favorite-record.ts'
import { FavoriteStations } from '../../watch/radio/favorite-stations.ts'
import { LiveVrRepository } from '../../watch/vr/live-vr-repository.ts'
import { vrArgumentsOf, type Reopener } from '../lists/reopener.ts'

export async function reopenFavorite(record: FavoriteRecord, open: Reopener): Promise<unknown> {
  const { contentId: id, title, cover } = record
  switch (record.kind) {
    case 'news':
      return open.article({ id, title, cover })
    case 'video':
      return openClip({ id })
    case 'radio':
      void FavoriteStations.align(id, true)
      return open.station(id)
    case 'vr':
      return openPanorama(record, open)
    case 'snapshot':
    case 'moment':
      return openPostDetail(id, { isFavorited: true })
  }
}

async function openPanorama({ contentId: id, title, url, cover, summary }: FavoriteRecord, open: Reopener) {
  const item = await LiveVrRepository.fetchItem(id)
  if (!open.isOnTop) return
  const known = item?.canPlayVr ? vrArgumentsOf(item) : { id, title, url, cover, summary }
  if (known.url) await open.panorama({ ...known, initialFavorited: true })
  else QvToast.show('该内容暂不可查看')
}
