import { makeAutoObservable, reaction } from 'mobx'
import { WatchEntryRequest, watchTab } from '../content/watch-entry-request.ts'
import { QvNavigator } from '../core/navigator/navigator.ts'
import type { Controller } from '../core/registry.ts'
import { QvTabsController } from '../ui/tabs/tabs-controller.ts'

/** The pages under "all live", each with its chip. */
export const liveFilters = ['recommend', 'fourK', 'slow'] as const
export const watchPageNames = [...liveFilters, 'tv', 'radio', 'vr'] as const
export const liveChannels = ['allLive', 'tv', 'radio', 'vr'] as const

export type LiveFilter = (typeof liveFilters)[number]
export type WatchPageName = (typeof watchPageNames)[number]
export type LiveChannel = (typeof liveChannels)[number]

/** What each page of the Watch tab is given. */
export interface WatchPageProps {
  pager: WatchPager
}

const isFilter = (page: WatchPageName): page is LiveFilter => liveFilters.some((filter) => filter === page)

/** Which page the Watch tab shows. A page that must fall silent when it is left follows `shows`. */
export class WatchPager implements Controller {
  readonly tabs = new QvTabsController()
  /** The television stands at the top of the screen, over its schedule; the header makes way. */
  schedulePinned = false
  #lastLive: LiveFilter = 'recommend'
  #unfollow: (() => void)[] = []

  constructor() {
    makeAutoObservable(this)
    this.takeEntryRequest()
  }

  onInit() {
    this.#unfollow = [
      reaction(() => WatchEntryRequest.tick, this.takeEntryRequest, { fireImmediately: true }),
      reaction(
        () => this.page,
        (page) => isFilter(page) && (this.#lastLive = page),
      ),
    ]
  }

  onClose() {
    for (const unfollow of this.#unfollow) unfollow()
  }

  get page(): WatchPageName {
    return watchPageNames[this.tabs.within(watchPageNames.length)]!
  }

  get channel(): LiveChannel {
    return isFilter(this.page) ? 'allLive' : this.page
  }

  /** Whether it is the current page and the Watch tab the current tab; other pages may cover both. */
  shows(page: WatchPageName) {
    return this.page === page && QvNavigator.mainTabIndex === watchTab
  }

  go(page: WatchPageName) {
    this.tabs.select(watchPageNames.indexOf(page))
  }

  /** "All live" opens where it was left. */
  openChannel(channel: LiveChannel) {
    this.go(channel === 'allLive' ? this.#lastLive : channel)
  }

  /** The request itself is left for the page, which picks the channel. */
  private takeEntryRequest = () => {
    if (WatchEntryRequest.pendingTvChannelId !== undefined) this.go('tv')
    else if (WatchEntryRequest.pendingRadioStationId !== undefined) this.go('radio')
  }
}
