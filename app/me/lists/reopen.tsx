/*
 * Takes kept items back to where they play or are read: articles, live programs, VR panoramas, TV
 * channels and radio stations. Articles and panoramas open at once from what the item holds.
 * Programs are first checked for something to play, and channels for still being in the server's
 * list. TV and radio don't get a page of their own: a request is left in `WatchEntryRequest`, and
 * then the app switches to the Watch tab.
 */
import type { LiveProgram } from '../../content/live-program.ts'
import { openArticleDetail } from '../../content/open-article-detail.ts'
import { openLiveProgram } from '../../content/open-live-program.ts'
import { WatchEntryRequest, watchTab } from '../../content/watch-entry-request.ts'
import { text } from '../../core/language.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { BrowseHistoryRepository } from '../../personal/history/browse-history-repository.ts'
import { openWhenKnown } from '../../ui/one-at-a-time.ts'
import { lazyPage } from '../../ui/page/lazy-page.tsx'
import type { FourKLiveItem } from '../../watch/four-k/four-k-item.ts'
import { LiveRadioRepository } from '../../watch/radio/live-radio-repository.ts'
import { LiveTvRepository } from '../../watch/tv/live-tv-repository.ts'
import type { VrPlayerArguments } from '../../watch/vr/player/vr-visit.ts'
import type { VrItem } from '../../watch/vr/vr-item.ts'
import { liveStateLabel } from './live-words.ts'

const VrPlayerPage = lazyPage(
  () => import('../../watch/vr/player/live-vr-player-page.tsx'),
  'LiveVrPlayerPage',
)

interface KeptItem {
  id: string
  title: string
  cover: string
  source: string
}

/**
 * A missing item gives false, and so does a replay without a playable resource.
 */
export const isReplay = (item?: FourKLiveItem) => item?.group === 'replay' && item.hasPlayableResource

/**
 * A live item counts without a look at `hasPlayableResource`; only replays need it.
 */
export const isWatchable = (item?: FourKLiveItem) => item?.status === 'live' || isReplay(item)

export function vrArgumentsOf(item: VrItem): VrPlayerArguments {
  const { id, title, playUrl: url, coverUrl: cover, summary, viewCount, likeCount, shareUrl } = item
  return { id, title, url, cover, summary, viewCount, initialLikeCount: likeCount, shareUrl }
}

export const reopenArticle = ({ id, title, cover }: Omit<KeptItem, 'source'>) =>
  openArticleDetail({ id, title, coverUrl: cover, remote: true })

/**
 * An ended program still opens if it has a `replayUrl`. Only upcoming ones, and ended ones without
 * a replay, stop at a toast.
 */
export async function reopenProgram(program: LiveProgram) {
  if (program.playStatus === 'upcoming') QvToast.show(liveStateLabel('upcoming'))
  else if (program.playStatus === 'ended' && !program.replayUrl)
    QvToast.show(text('直播已结束，暂无回放', 'This live has ended and has no replay'))
  else await openLiveProgram(program)
}

export const reopenPanorama = (args: VrPlayerArguments) => QvNavigator.pushPage(<VrPlayerPage {...args} />)

/** Leaves for the Watch tab, if the server still lists the channel. Without its list, nothing happens. */
export function reopenChannel(kind: 'tv' | 'radio', item: KeptItem, goneText: string) {
  const { id, title, cover, source } = item
  // Being `async`, it turns even an error thrown before the first request into a rejection, which
  // the `catch` below makes `undefined`.
  const ask = async (): Promise<{ id: string }[]> =>
    kind === 'tv' ? LiveTvRepository.fetchChannels() : LiveRadioRepository.ensureChannels()
  return openWhenKnown(
    () => ask().catch(() => undefined),
    (channels) => {
      // Only a failed request ends here in silence. An empty list is truthy, so it goes on to the
      // next line and shows `goneText`.
      if (!channels) return
      if (!channels.some((channel) => channel.id === id)) return QvToast.show(goneText)
      // Not waited for, so a slow history doesn't hold up the switch. It comes before the split by
      // kind, so that radio is recorded too.
      void BrowseHistoryRepository.record({ kind, id, title, cover, source })
      if (kind === 'radio') return reopenStation(id)
      LiveTvRepository.rememberChannel(id)
      WatchEntryRequest.openTv(id)
      QvNavigator.switchTab(watchTab)
    },
  )
}

/**
 * The request is set before the switch, so that it's already there when the Watch tab comes up.
 */
export function reopenStation(id: string) {
  WatchEntryRequest.openRadio(id)
  QvNavigator.switchTab(watchTab)
}
