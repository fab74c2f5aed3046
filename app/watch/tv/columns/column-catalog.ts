/*
 * Holds the channels and the columns of whichever one is selected. The channels load first,
 * because the selection is derived from them and the columns are asked for by it. A later choice
 * restarts the columns alone.
 */
import { makeAutoObservable, observableRef } from 'mobx'
import { Loaded } from '../../../core/loaded.ts'
import type { Controller } from '../../../core/registry.ts'
import { LiveTvRepository, type TvChannel } from '../live-tv-repository.ts'
import { TvColumnRepository } from './tv-column-repository.ts'

/** The channel that the TV page had selected. */
export interface CatalogStart {
  initialChannelId: string
  initialMiSubId: string
}

/** All channels, and the columns of the selected one. */
export class ColumnCatalog implements Controller {
  readonly channels = new Loaded(() => LiveTvRepository.fetchChannels())
  readonly columns = new Loaded(() => this.fetchColumns())
  private chosen?: TvChannel = undefined
  #start: CatalogStart

  constructor(start: CatalogStart) {
    this.#start = start
    // `chosen` is kept by reference, since the sidebar finds the selected tab with `===`; a deep
    // observable would put a proxy in place of a plain object.
    makeAutoObservable<this, 'chosen'>(this, { channels: false, columns: false, chosen: observableRef })
  }

  onInit() {
    void this.load()
  }

  onClose() {
    this.channels.onClose()
    this.columns.onClose()
  }

  /** The user's choice; else the page's channel, though rather one that has columns than an empty page. */
  get selected() {
    const { value: channels = [] } = this.channels
    const initial = channels.find((channel) => this.isInitial(channel))
    // If the page's channel has no `miSubId`, the first channel with one is taken. If none has
    // one, it is the page's channel after all, or else the first.
    return this.chosen ?? [initial, ...channels].find((channel) => channel?.miSubId) ?? initial ?? channels[0]
  }

  load = async () => {
    if ((await this.channels.refresh()) === 'success') await this.columns.restart()
  }

  select(channel: TvChannel) {
    // Tapping the selected channel again sends no request.
    if (channel.id === this.selected?.id) return
    this.chosen = channel
    void this.columns.restart()
  }

  private async fetchColumns() {
    const channel = this.selected
    if (!channel) return []
    const { id, miSubId } = channel
    // The page's `miSubId` belongs to the page's channel; given to another channel, it would ask
    // for the wrong columns.
    const initial = this.isInitial(channel) ? this.#start.initialMiSubId.trim() : ''
    return TvColumnRepository.fetchRegularColumns(id, miSubId || initial || LiveTvRepository.miSubIdOf(id))
  }

  private isInitial({ id }: TvChannel) {
    return id === this.#start.initialChannelId.trim()
  }
}
