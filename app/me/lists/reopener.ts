/*
 * Reopens kept items on behalf of one page, whose layer the `Reopener` holds. Panoramas and
 * channels have to wait for code or for a channel list, and the user may leave meanwhile; after
 * that wait they compare the navigator's top layer with their own and give up if it differs.
 * Channels then pass through `WatchEntryRequest` to the Watch tab, while articles and programs go
 * straight to their openers. The helpers above the class only judge or reshape items and need no
 * layer.
 */
import type { LiveProgram } from '../../content/live-program.ts'
import { openArticleDetail } from '../../content/open-article-detail.ts'
import { openLiveProgram } from '../../content/open-live-program.ts'
import { WatchEntryRequest, watchTab } from '../../content/watch-entry-request.ts'
import { text } from '../../core/language.ts'
import type { Layer } from '../../core/navigator/layer.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { BrowseHistoryRepository } from '../../personal/history/browse-history-repository.ts'
import type { FourKLiveItem } from '../../watch/four-k/four-k-item.ts'
import { LiveRadioRepository } from '../../watch/radio/live-radio-repository.ts'
import { LiveTvRepository } from '../../watch/tv/live-tv-repository.ts'
import type { VrPlayerArguments } from '../../watch/vr/player/vr-visit.ts'
import type { VrItem } from '../../watch/vr/vr-item.ts'
import { liveStateLabel } from './live-words.ts'

interface KeptItem {
  id: string
  title: string
  cover: string
  source: string
}

export const isReplay = (item?: FourKLiveItem) => item?.group === 'replay' && item.hasPlayableResource

/**
 * Live is enough by itself; `hasPlayableResource` matters only for a replay.
 */
export const isWatchable = (item?: FourKLiveItem) => item?.status === 'live' || isReplay(item)

/**
 * The player has its own names for some fields: `playUrl` becomes `url`, `coverUrl` becomes
 * `cover`, and `likeCount` becomes `initialLikeCount`.
 */
export function vrArgumentsOf(item: VrItem): VrPlayerArguments {
  const { id, title, playUrl: url, coverUrl: cover, summary, viewCount, likeCount, shareUrl } = item
  return { id, title, url, cover, summary, viewCount, initialLikeCount: likeCount, shareUrl }
}

/** Opens what the user has kept, from the page that lists it. What takes a while opens only if the user is still there. */
export class Reopener {
  #layer: Layer

  constructor(layer: Layer) {
    this.#layer = layer
  }

  /**
   * Compared by identity and read anew each time, so ask after an `await`, not before it. Another
   * page pushed on top makes it false as well.
   */
  get isOnTop() {
    return QvNavigator.top === this.#layer
  }

  article({ id, title, cover }: Omit<KeptItem, 'source'>) {
    openArticleDetail({ id, title, coverUrl: cover, remote: true })
  }

  /**
   * Ended with a `replayUrl` falls through to the last branch and opens.
   */
  async program(program: LiveProgram) {
    if (program.playStatus === 'upcoming') QvToast.show(liveStateLabel('upcoming'))
    else if (program.playStatus === 'ended' && !program.replayUrl)
      QvToast.show(text('直播已结束，暂无回放', 'This live has ended and has no replay'))
    else await openLiveProgram(program)
  }

  async panorama(args: VrPlayerArguments) {
    // The player's code is loaded at the first tap. If that fails, the toast shows even when the
    // user has already left the page.
    const player = await import('../../watch/vr/open-vr.tsx').catch(() =>
      QvToast.show(text('网络异常，请稍后重试', 'Network error. Please try again later')),
    )
    if (player && this.isOnTop) await player.openVrPlayer(args)
  }

  /** Leaves for the Watch tab, if the server still lists the channel. Without its list, nothing happens. */
  async channel(kind: 'tv' | 'radio', { id, title, cover, source }: KeptItem, goneText: string) {
    const asked = kind === 'tv' ? LiveTvRepository.fetchChannels() : LiveRadioRepository.ensureChannels()
    const channels = await asked.catch(() => undefined)
    // Stands before the toast, the history entry and the tab switch, so a user who has left gets
    // none of them. An empty list passes, as it's truthy, and leads to `goneText`.
    if (!channels || !this.isOnTop) return
    if (!channels.some((channel) => channel.id === id)) return QvToast.show(goneText)
    // Recorded only once the channel is known to be listed, and not waited for.
    void BrowseHistoryRepository.record({ kind, id, title, cover, source })
    if (kind === 'radio') return this.station(id)
    void LiveTvRepository.rememberChannel(id)
    WatchEntryRequest.openTv(id)
    QvNavigator.switchTab(watchTab)
  }

  /**
   * Also the last step of `channel` for radio. Called directly, it checks neither the list nor the
   * layer and records nothing.
   */
  station(id: string) {
    WatchEntryRequest.openRadio(id)
    QvNavigator.switchTab(watchTab)
  }
}
