import { fieldText } from '../../core/server/fields.ts'
import { argumentText } from '../../core/navigator/route.ts'
import { isWebAddress } from '../../core/server/server-link.ts'
import { homeVideoClip, type HomeVideoClip } from './home-video-clip.ts'

/** The clips that the watch page was given with its arguments: one for each web address. */
export function homeWatchClipsFromPlayArgs(given: Record<string, unknown>): HomeVideoClip[] {
  const addresses = (Array.isArray(given.playUrls) ? given.playUrls : []).map(fieldText).filter(isWebAddress)
  const id = argumentText(given, 'id').trim()
  const time = argumentText(given, 'time')
  return addresses.map((playUrl, place) =>
    homeVideoClip({
      id: (id || playUrl) + (addresses.length > 1 ? `#${place}` : ''),
      title: argumentText(given, 'title'),
      cover: argumentText(given, 'image'),
      source: argumentText(given, 'source'),
      timeText: time,
      dateText: time,
      playUrl,
      webUrl: fieldText(given.articleWebUrl ?? given.shareUrl),
      isOriginal: given.isOriginal === true || fieldText(given.originalSts) === '1',
      author: fieldText(given.author ?? given.pubAuthor),
    }),
  )
}
