import { homeChannelMediaUrl } from '../core/server/media-address.ts'

/** The films of an article that can be played, from its list of `videos`. */
export function homeArticlePlayUrls(videos: unknown): string[] {
  if (!Array.isArray(videos)) return []
  return videos
    .filter((video) => typeof video === 'string')
    .flatMap((video) => homeChannelMediaUrl(video) ?? [])
    .filter((address) => !address.startsWith('assets/'))
}
