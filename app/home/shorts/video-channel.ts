import { autorun } from 'mobx'
import { trackHomeClk } from '../../content/analytics/track.ts'
import { openClip } from '../../content/open-clip.ts'
import { text } from '../../core/language.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { openWhenKnown } from '../../ui/one-at-a-time.ts'
import { homeChannelIdOk } from '../channels/channel-map.ts'
import { HomeChannelReveal } from '../channels/channel-signals.ts'
import { ChannelList } from '../feed/channel-list.ts'
import type { HomeVideoClip } from './home-video-clip.ts'
import { HomeVideoPrepareHub } from './prepare-hub.ts'
import { trackedClip } from './tracked-clip.ts'
import { completedClip, HomeVideoQuery } from './video-query.ts'
import type { ChannelClipArguments } from './watch-clips.ts'

/** The clips of a video channel, and the way from a card to the watch page and back. */
export class VideoChannel extends ChannelList<HomeVideoClip> {
  readonly id: string
  #stopTelling?: () => void

  constructor(id: string) {
    super(HomeVideoQuery, id)
    this.id = id
  }

  override onInit() {
    super.onInit()
    this.#stopTelling = autorun(() => HomeChannelReveal[this.items ? 'show' : 'hold'](this.id))
  }

  override onClose() {
    this.#stopTelling?.()
    super.onClose()
  }

  override async ensureLoaded() {
    if (homeChannelIdOk(this.id)) return super.ensureLoaded()
    console.debug('[HOME] 视频列表不请求 视频频道 subId 无效')
    this.error = new Error('The channel has no usable id')
  }

  open = (tapped: HomeVideoClip) => {
    trackHomeClk(trackedClip(tapped))
    if (tapped.playUrl) return this.#play(tapped)
    return openWhenKnown(
      () => this.#complete(tapped),
      (clip) => this.#play(clip, { articleCame: true }),
    )
  }

  async #play(clip: HomeVideoClip, { articleCame = false } = {}) {
    if (!clip.playUrl) return QvToast.show(text('暂无可播放视频', 'No video to play'))
    const unclaim = HomeVideoPrepareHub.claim(clip)
    const start: ChannelClipArguments = {
      id: clip.id,
      subId: this.id,
      page: this.#pageOf(clip),
      clip,
      articleCame,
    }
    await openClip(start)
    unclaim()
    await this.#adoptCachedTail()
  }

  async #complete(tapped: HomeVideoClip) {
    const clip = await completedClip(tapped)
    if (clip.playUrl) this.items = this.items?.map((other) => (other.id === clip.id ? clip : other))
    return clip
  }

  #pageOf({ id }: HomeVideoClip) {
    for (let page = 1; page < this.page; page++) {
      if (HomeVideoQuery.peekPage(page, this.id)?.items.some((clip) => clip.id === id)) return page
    }
    return this.page
  }

  /** Takes over the pages that the watch page has loaded. */
  async #adoptCachedTail() {
    while (this.hasMore && HomeVideoQuery.peekPage(this.page + 1, this.id)) {
      const { page } = this
      await this.loadMore()
      if (this.page <= page) return
    }
  }
}
