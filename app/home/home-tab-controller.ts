import {
  autorun,
  compareShallow,
  compareStructural,
  computed,
  makeAutoObservable,
  observable,
  observableRef,
  reaction,
} from 'mobx'
import { classifyRequestFailure } from '../core/server/failures.ts'
import { LaunchController } from '../core/launch/launch-controller.ts'
import { QvNavigator } from '../core/navigator/navigator.ts'
import { Preparation } from '../core/launch/preparation.ts'
import { Registry, type Controller } from '../core/registry.ts'
import { AppRuntimeConfig } from '../core/server/runtime-config.ts'
import { limited, QvTabsController } from '../ui/tabs/tabs-controller.ts'
import { channelBackdrop } from './backdrop/channel-backdrop.ts'
import type { HomeNewsHeadExtent } from './backdrop/news-backdrop.tsx'
import { homeChannelConfigText, homeHotIndex, type HomeChannel } from './channels/channel-map.ts'
import { HomeChannelService } from './channels/home-channel-service.ts'
import { HomeEditionController } from '../core/home-edition.ts'
import { HomeFeatureGuideStore } from './guide/feature-guide-store.ts'

/** What the room of the channels shows. */
export type HomeChannelGate = 'loading' | 'empty' | 'ready' | 'dataFailed' | 'networkFailed'

const popupDelay = 3000

/** The home tab's channels and which of them is selected; it lives as long as the app. */
export class HomeTabController implements Controller {
  channels: HomeChannel[] = []
  /** A load runs while no channel shows. */
  loading = true
  gate: HomeChannelGate = 'loading'
  showPopupAd = false
  /** Shared by the strip of channels and their pager. */
  readonly tabsController = new QvTabsController()
  /** What the hot page tells of its head, by channel, since the header's backdrop goes on behind it. */
  #banners = observable.map<string, string>()
  #newsHeads = observable.map<string, HomeNewsHeadExtent>()
  #shownLogos = observable.map<string, string>()
  #retrying = false
  #stops: (() => void)[] = []
  #popupTimer?: ReturnType<typeof setTimeout>

  constructor() {
    makeAutoObservable(this, {
      channels: observableRef,
      tabsController: false,
      channelsInView: computed({ equals: compareShallow }),
    })
  }

  onInit() {
    const known = HomeChannelService.peek()
    if (known.length) this.applyChannels(known)
    void this.loadChannels()
    this.#stops = [
      // The user has arranged them anew, in this window or another.
      reaction(
        () => HomeChannelService.peek(),
        (arranged) => arranged.length && this.applyChannels(arranged),
      ),
      autorun(() => {
        clearTimeout(this.#popupTimer)
        if (this.popupMayCome) this.#popupTimer = setTimeout(() => (this.showPopupAd = true), popupDelay)
      }),
    ]
  }

  onClose() {
    for (const stop of this.#stops) stop()
    clearTimeout(this.#popupTimer)
  }

  get selected(): HomeChannel | undefined {
    return this.channels[this.tabsController.within(this.channels.length)]
  }

  /** Where the pager stands, as a fraction while it moves. */
  get position() {
    const { tabsController: tabs } = this
    return tabs.pagerAttached ? tabs.page : tabs.within(this.channels.length)
  }

  /** One channel at rest, two while their pages slide. */
  get channelsInView(): HomeChannel[] {
    const [left, right] = [Math.floor(this.position), Math.ceil(this.position)]
    return this.channels.slice(left, right + 1)
  }

  /** An ad at the start was enough, and nobody is interrupted while shown around, reading in English or busy elsewhere. */
  get popupMayCome() {
    const launch = Registry.find(LaunchController)
    if (!launch?.launchDone || launch.adShown || HomeFeatureGuideStore.shouldShow) return false
    if (QvNavigator.mainTabIndex !== 0 || QvNavigator.stack.length > 1) return false
    return !this.loading && HomeEditionController.edition === 'zh'
  }

  /** The user asks again: the configuration may be what was missing. */
  async retryChannels() {
    if (this.#retrying) return
    this.#retrying = true
    this.showLoading()
    await AppRuntimeConfig.retry('重试频道')
    await this.loadChannels()
    this.#retrying = false
  }

  openChannel(catid: string) {
    const index = catid ? this.channels.findIndex((channel) => channel.catid === catid) : -1
    if (index >= 0) this.tabsController.select(index)
  }

  async openCategoryManager() {
    await QvNavigator.push('/category-manager')
  }

  /** The picture that a page's carousel shows now. */
  rememberBanner(catid: string, image: string) {
    if (catid && image) this.#banners.set(catid, image)
  }

  rememberNewsHead(catid: string, head: HomeNewsHeadExtent) {
    if (catid && !compareStructural(head, this.#newsHeads.get(catid))) this.#newsHeads.set(catid, head)
  }

  newsHead(catid: string): HomeNewsHeadExtent {
    return this.#newsHeads.get(catid) ?? { hasHeadlines: true, headlineCount: 0, hasBanners: true }
  }

  rememberNewsLogo(catid: string, logo: string, height: number) {
    this.#shownLogos.set(catid, height > 0 ? logo : '')
  }

  /** The room below the header that a hot channel's big logo takes. */
  newsLogoLead({ catid, config }: HomeChannel) {
    const logo = homeChannelConfigText(config, 'bigLogo')
    if (!logo) return 0
    return this.#shownLogos.get(catid) === logo ? 56 : 8
  }

  backdropOf(channel: HomeChannel) {
    return channelBackdrop(channel, this.#banners.get(channel.catid))
  }

  private showLoading() {
    if (this.channels.length) return
    this.loading = true
    this.gate = 'loading'
  }

  private async loadChannels() {
    try {
      await Preparation.done
      const { snapshot } = await HomeChannelService.loadChannels(({ active }) => this.applyChannels(active))
      this.applyChannels(snapshot.active)
    } catch (error) {
      this.loading = false
      if (this.channels.length) this.gate = 'ready'
      else this.gate = classifyRequestFailure(error) === 'network' ? 'networkFailed' : 'dataFailed'
    }
  }

  /** Takes a new list; the selected channel stays selected, wherever it stands now. */
  private applyChannels(channels: HomeChannel[]) {
    const target = this.placeIn(channels)
    if (channels.length) this.tabsController.select(target, { animateScroll: false })
    this.channels = channels
    this.loading = false
    this.gate = channels.length ? 'ready' : 'empty'
  }

  private placeIn(channels: HomeChannel[]) {
    const { selected } = this
    if (!selected) return Math.max(homeHotIndex(channels), 0)
    const place = channels.findIndex(({ catid }) => catid === selected.catid)
    return place < 0 ? limited(this.tabsController.index, channels.length) : place
  }
}
