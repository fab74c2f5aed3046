import { makeAutoObservable, observableRef } from 'mobx'
import { Latest } from '../../../core/latest.ts'
import type { Controller } from '../../../core/registry.ts'
import { LiveTvRepository, type TvChannel } from '../live-tv-repository.ts'
import { TvColumnRepository, type TvColumn } from './tv-column-repository.ts'

/** The channel that the TV page had selected. */
export interface CatalogStart {
  initialChannelId: string
  initialMiSubId: string
}

/** All channels, and the columns of the selected one. */
export class ColumnCatalog implements Controller {
  /** Nothing while they load, and none after a failure. */
  channels?: TvChannel[] = undefined
  selected?: TvChannel = undefined
  /** Nothing while they load. */
  columns?: TvColumn[] | 'failed' = undefined
  #start: CatalogStart
  #load = new Latest()

  constructor(start: CatalogStart) {
    this.#start = start
    makeAutoObservable(this, { channels: observableRef, selected: observableRef, columns: observableRef })
  }

  onInit() {
    void this.bootstrap()
  }

  onClose() {
    this.#load.drop()
  }

  bootstrap = async () => {
    this.channels = undefined
    try {
      const channels = await this.#load.run(LiveTvRepository.fetchChannels())
      if (!channels) return
      const initial = channels.find((channel) => this.isInitial(channel))
      this.channels = channels
      // Rather a channel that has columns than an empty page.
      this.selected = [initial, ...channels].find((channel) => channel?.miSubId) ?? initial ?? channels[0]
      await this.loadColumns()
    } catch (error) {
      console.debug(`[LiveTV] column catalog channels failed: ${error}`)
      this.channels = []
    }
  }

  select(channel: TvChannel) {
    if (channel.id === this.selected?.id) return
    this.selected = channel
    void this.loadColumns()
  }

  loadColumns = async () => {
    const channel = this.selected
    if (!channel) return
    const { id, miSubId } = channel
    const subject =
      miSubId ||
      (this.isInitial(channel) && this.#start.initialMiSubId.trim()) ||
      LiveTvRepository.miSubIdOf(id)
    this.columns = undefined
    try {
      this.columns =
        (await this.#load.run(TvColumnRepository.fetchRegularColumns(id, subject))) ?? this.columns
    } catch (error) {
      console.debug(`[LiveTV] column catalog columns failed: ${error}`)
      this.columns = 'failed'
    }
  }

  private isInitial({ id }: TvChannel) {
    return id === this.#start.initialChannelId.trim()
  }
}
