/*
 * Opens the content behind a saved favourite, in the way that suits its kind. The record alone is
 * enough for the kinds other than vr; a panorama is looked up first, with the saved fields to fall
 * back on.
 */
import { openPostDetail } from '../../community/posts/open-post.ts'
import { openClip } from '../../content/open-clip.ts'
import { QvToast } from '../../core/screen/toast.ts'
import type { FavoriteRecord } from '../../personal/favorites/favorite-record.ts'
import { openWhenKnown } from '../../ui/one-at-a-time.ts'
import { FavoriteStations } from '../../watch/radio/favorite-stations.ts'
import { LiveVrRepository } from '../../watch/vr/live-vr-repository.ts'
import { reopenArticle, reopenPanorama, reopenStation, vrArgumentsOf } from '../lists/reopen.tsx'

export function reopenFavorite(record: FavoriteRecord): unknown {
  const { contentId: id, title, cover } = record
  switch (record.kind) {
    case 'news':
      return reopenArticle({ id, title, cover })
    case 'video':
      return openClip({ id })
    case 'radio':
      // A listed station is a favourite, so its star is set before the station opens.
      FavoriteStations.align(id, true)
      return reopenStation(id)
    case 'vr':
      return openPanorama(record)
    case 'snapshot':
    case 'moment':
      return openPostDetail(id, { isFavorited: true })
  }
}

const openPanorama = ({ contentId: id, title, url, cover, summary }: FavoriteRecord) =>
  openWhenKnown(
    () => LiveVrRepository.fetchItem(id),
    (item) => {
      // A playable item replaces the saved fields altogether. Otherwise the saved url decides:
      // with one the panorama still opens, without one the user gets the message.
      const known = item?.canPlayVr ? vrArgumentsOf(item) : { id, title, url, cover, summary }
      if (known.url) return reopenPanorama({ ...known, initialFavorited: true })
      return QvToast.show('该内容暂不可查看')
    },
  )
