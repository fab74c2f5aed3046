import { makeAutoObservable, observableRef } from 'mobx'
import { classifyRequestFailure } from '../../core/server/failures.ts'
import { Preparation } from '../../core/launch/preparation.ts'
import type { Controller } from '../../core/registry.ts'
import { AppRuntimeConfig } from '../../core/server/runtime-config.ts'
import { QvTabsController } from '../../ui/tabs/tabs-controller.ts'
import { homeChannelDisplayName, type HomeChannel } from '../channels/channel-map.ts'
import { HomeChannelService } from '../channels/home-channel-service.ts'
import type { HomeChannelGate } from '../home-tab-controller.ts'

export const isEnglishIndex = ({ sn }: HomeChannel) => sn === 'en_index'

/** The channels of the English edition and of the international channel, and which of them is selected. */
export class EnglishChannels implements Controller {
  list: HomeChannel[] = []
  gate: HomeChannelGate = 'loading'
  readonly tabsController = new QvTabsController()
  #started = false

  constructor() {
    makeAutoObservable(this, { list: observableRef, tabsController: false })
  }

  onInit() {
    this.ensureLoaded()
  }

  ensureLoaded() {
    if (!this.#started) void this.load()
    this.#started = true
  }

  get names() {
    return this.list.map(homeChannelDisplayName)
  }

  open = ({ catid }: HomeChannel) => {
    const place = this.list.findIndex((channel) => channel.catid === catid)
    if (place >= 0) this.tabsController.select(place)
  }

  /** The user asks again: the configuration may be what was missing. */
  async retry() {
    if (this.gate === 'loading') return
    this.gate = 'loading'
    await AppRuntimeConfig.retry('重试英文首页')
    await this.load()
  }

  private async load() {
    try {
      this.list = await askForChannels()
      this.tabsController.select(Math.max(this.list.findIndex(isEnglishIndex), 0), { animateScroll: false })
      this.gate = this.list.length ? 'ready' : 'empty'
    } catch (error) {
      console.debug(`[HOME] 英文首页频道失败 ${error}`)
      this.gate = classifyRequestFailure(error) === 'network' ? 'networkFailed' : 'dataFailed'
    }
  }
}

async function askForChannels() {
  await Preparation.done
  await AppRuntimeConfig.ensure('英文首页')
  const parent = AppRuntimeConfig.get('en_catid') ?? '0'
  if (parent !== '0') return HomeChannelService.fetchFormattedByParent(parent, '英文首页')
  // Without its configuration nobody knows whether there is an English edition.
  if (AppRuntimeConfig.failure) throw AppRuntimeConfig.failure
  console.debug('[HOME] 英文首页 en_catid 为空')
  return []
}
