import { makeAutoObservable, observableRef } from 'mobx'
import { text } from '../../core/language.ts'
import { Latest } from '../../core/latest.ts'
import type { Controller } from '../../core/registry.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { classifyRequestFailure, type QvRequestFailure } from '../../core/server/failures.ts'
import { SlowLiveRepository } from './slow-live-repository.ts'
import { allSlowLives, type SlowLiveTourItem } from './slow-live-tour-item.ts'

/** Chips and channels that came together, so that no channel shows under another's chip. */
interface Shelf {
  categories: string[]
  category: string
  items: SlowLiveTourItem[]
}

/** The slow-live channels of the chosen category. */
export class SlowLives implements Controller {
  /** Nothing before the first answer. */
  shown?: Shelf = undefined
  /** Why there is nothing to show. */
  failure?: QvRequestFailure = undefined
  /** The chip that was tapped, until its channels have come or failed. */
  private wanted?: string = undefined
  #load = new Latest()

  constructor() {
    makeAutoObservable(this, { shown: observableRef })
  }

  onInit() {
    void this.load()
  }

  onClose() {
    this.#load.drop()
  }

  get selectedCategory() {
    return this.wanted ?? this.shown?.category ?? allSlowLives
  }

  get categoryLoading() {
    return this.wanted !== undefined
  }

  /** Asks for the categories too. Never fails. */
  load = () => {
    const selected = this.selectedCategory
    const shelf = SlowLiveRepository.fetchCategories().then((categories) =>
      fetchShelf(categories, categories.includes(selected) ? selected : allSlowLives),
    )
    return this.show(shelf)
  }

  /** A second tap on a chip that still loads asks anew. */
  select = async (category: string) => {
    const { shown } = this
    if (!shown || (category === shown.category && !this.categoryLoading)) return
    this.wanted = category
    await this.show(fetchShelf(shown.categories, category))
  }

  private async show(asked: Promise<Shelf>) {
    this.failure = undefined
    try {
      const shelf = await this.#load.run(asked)
      if (!shelf) return 'failed'
      this.shown = shelf
      this.wanted = undefined
      return 'success'
    } catch (error) {
      const failure = classifyRequestFailure(error)
      this.wanted = undefined
      if (!this.shown) this.failure = failure ?? 'data'
      else if (failure) QvToast.show(text('内容加载失败', "Couldn't load"))
      return 'failed'
    }
  }
}

async function fetchShelf(categories: string[], category: string): Promise<Shelf> {
  return { categories, category, items: await SlowLiveRepository.fetchChannelList({ category }) }
}
