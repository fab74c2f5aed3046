import { QvNavigator } from '../../core/navigator/navigator.ts'
import { LiveVrPlayerPage } from './player/live-vr-player-page.tsx'
import type { VrPlayerArguments } from './player/vr-visit.ts'
import type { VrItem } from './vr-item.ts'

/** Plays a panorama of which at least the id is known; ends when the player closes. */
export const openVrPlayer = (args: VrPlayerArguments) => QvNavigator.pushPage(<LiveVrPlayerPage {...args} />)

/** An entry's own web page, or else the player, which may still find a film for an entry that names none. */
export function openVrItem(item: VrItem) {
  const { id, title, playUrl: url, coverUrl: cover, summary, likeCount, shareUrl, viewCount } = item
  if (item.externalLink) return QvNavigator.openWebView(title, item.externalLink)
  return openVrPlayer({ id, title, url, cover, summary, initialLikeCount: likeCount, shareUrl, viewCount })
}
