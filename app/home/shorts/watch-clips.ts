import type { ClipArguments } from '../../content/open-clip.ts'
import { fieldNumber, fieldText, isFields } from '../../core/server/fields.ts'
import { isWebAddress } from '../../core/server/server-link.ts'
import { homeChannelIdOk } from '../channels/channel-map.ts'
import { watchPlaylist } from '../sample/sample-clips.ts'
import { homeVideoClip, type HomeVideoClip } from './home-video-clip.ts'

/** A clip that was tapped in a channel, through whose pages the watch page then goes on. */
export interface ChannelClipArguments extends ClipArguments {
  subId: string
  /** The page of the channel that brought it. */
  page: number
  clip: HomeVideoClip
  /** The tap has just asked for its article: the server has counted the view. */
  articleCame?: boolean
}

/** What a watch page begins with. */
export interface WatchStart {
  clips: HomeVideoClip[]
  /** The clip to show first. */
  id: string
  channel?: { subId: string; page: number }
  articleCame?: boolean
}

/** The films that it was given, else a channel's feed, else the one video of an article, else the samples. */
export function watchStart(given: Partial<ChannelClipArguments>): WatchStart {
  const id = fieldText(given.id)
  const films = homeWatchClipsFromPlayArgs(given)
  if (films.length) return { clips: films, id }
  const { clip } = given
  const channel = { subId: fieldText(given.subId), page: fieldNumber(given.page) ?? 0 }
  if (isFields(clip) && homeChannelIdOk(channel.subId) && channel.page > 0) {
    return { clips: [clip], id: clip.id, channel, articleCame: given.articleCame }
  }
  if (!homeChannelIdOk(id)) return { clips: watchPlaylist(), id }
  return { clips: [homeVideoClip({ id, title: '', cover: given.image ?? '' })], id }
}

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
