import type { ClipArguments } from '../../content/open-clip.ts'
import { fieldText } from '../../core/server/fields.ts'
import { isWebAddress } from '../../core/server/server-link.ts'
import { homeVideoClip, type HomeVideoClip } from './home-video-clip.ts'

/** The clips that the watch page was given with its arguments: one for each web address. */
export function homeWatchClipsFromPlayArgs(given: Partial<ClipArguments>): HomeVideoClip[] {
  const { title = '', image = '', source = '', time = '', isOriginal = false } = given
  const addresses = (given.playUrls ?? []).map(fieldText).filter(isWebAddress)
  return addresses.map((playUrl, place) =>
    homeVideoClip({
      id: (given.id?.trim() || playUrl) + (addresses.length > 1 ? `#${place}` : ''),
      title,
      cover: image,
      source,
      timeText: time,
      dateText: time,
      playUrl,
      webUrl: fieldText(given.shareUrl),
      isOriginal,
      author: fieldText(given.author),
    }),
  )
}
