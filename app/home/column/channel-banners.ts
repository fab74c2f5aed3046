import { makeAutoObservable, observableRef } from 'mobx'
import { classifyRequestFailure, type QvRequestFailure } from '../../core/server/failures.ts'
import { Latest } from '../../core/latest.ts'
import type { HomeBanner } from '../feed/home-banner.ts'
import { HomePortCarousel } from './column-carousel.ts'

/** The banners of one channel. What has loaded stays, whatever fails later. */
export class ChannelBanners {
  /** Nothing before the first answer. */
  items?: HomeBanner[]
  /** Why the last load failed. */
  failure?: QvRequestFailure
  #id: string
  #label: string
  #newest = new Latest()

  /** What was seen earlier in this run of the app shows at once. Without a label a channel has no banners. */
  constructor(id: string, label: string) {
    this.#id = id
    this.#label = label
    this.items = label ? HomePortCarousel.peek(id, label) : []
    makeAutoObservable(this, { items: observableRef })
  }

  /** Whether the page keeps room for a carousel. */
  get hasPlace() {
    return this.items ? this.items.length > 0 : !this.failure
  }

  async load() {
    if (!this.#label) return
    this.failure = undefined
    try {
      const load = HomePortCarousel.load(this.#id, this.#label)
      this.items = (await this.#newest.run(load)) ?? this.items
    } catch (error) {
      this.failure = classifyRequestFailure(error) ?? 'data'
    }
  }

  drop() {
    this.#newest.drop()
  }
}
