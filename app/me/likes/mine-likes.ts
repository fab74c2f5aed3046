import { makeAutoObservable, observable, observableRef } from 'mobx'
// Loading them makes them tell the likes store of their items.
import '../../community/posts/store/reactions.ts'
import '../../watch/vr/vr-interactions.ts'
import { text } from '../../core/language.ts'
import { PagedList } from '../../core/paged-list.ts'
import { QvToast } from '../../core/screen/toast.ts'
import type { MineLikeRecord } from '../../personal/likes/mine-like-record.ts'
import { MineLikeRepository, type MineLikeCategory } from '../../personal/likes/mine-like-repository.ts'

interface LikeFeed {
  list: PagedList<MineLikeRecord>
  /** No two feeds share it, so one that is begun anew starts at its top. */
  key: string
}

const keyOf = ({ kind, id }: MineLikeRecord) => `${kind}:${id}`

/** The likes page: a list for each category that has been looked at. */
export class MineLikes {
  /** The user's own choice. It outlasts a time in which there is nothing of its kind. */
  chosen: MineLikeCategory
  selected: MineLikeCategory
  /** As the last refresh told them. */
  categories: MineLikeCategory[]
  feed: LikeFeed
  #feeds = new Map<MineLikeCategory, LikeFeed>()
  #begun = 0
  #busy = observable.set<string>()
  #closed = false

  constructor(chosen: MineLikeCategory = 'all') {
    this.chosen = this.selected = chosen
    this.categories = [...new Set(['all' as const, chosen])]
    this.feed = this.begin(chosen, true)
    makeAutoObservable(this, { feed: observableRef, categories: observableRef })
  }

  onInit() {
    this.#closed = false
    this.show(this.selected)
  }

  onClose() {
    this.#closed = true
    for (const { list } of this.#feeds.values()) list.onClose()
  }

  select(category: MineLikeCategory) {
    this.chosen = category
    this.show(category)
  }

  private show(category: MineLikeCategory) {
    this.selected = category
    this.feed = this.#feeds.get(category) ?? this.begin(category, false)
    void this.feed.list.ensureLoaded()
  }

  isBusy(record: MineLikeRecord) {
    return this.#busy.has(keyOf(record))
  }

  /** The record changes only once its store has agreed. */
  async toggle(record: MineLikeRecord) {
    if (this.isBusy(record)) return
    this.#busy.add(keyOf(record))
    try {
      await MineLikeRepository.setLiked(record.id, record.kind, !record.liked)
    } catch {
      if (!this.#closed) QvToast.show(text('操作失败，请重试', "Couldn't update. Try again."))
    } finally {
      this.#busy.delete(keyOf(record))
    }
  }

  /** Only the page's first load and a pull sweep out what was unliked; a look at another category doesn't. */
  private begin(category: MineLikeCategory, opensPage: boolean) {
    const list: LikeFeed['list'] = new PagedList({
      idOf: keyOf,
      fetch: async (page) => {
        const refresh = page === 1 && (opensPage || list.renewals > 0)
        if (refresh) this.dropFeeds((other) => other !== category)
        const found = await MineLikeRepository.fetch(category, page, refresh)
        if (refresh && !this.#closed) this.takeCategories(found.categories)
        return found
      },
    })
    const feed = { list, key: `likes-${this.#begun++}` }
    this.#feeds.set(category, feed)
    return feed
  }

  private takeCategories(categories: MineLikeCategory[]) {
    this.categories = categories
    this.dropFeeds((category) => !categories.includes(category))
    if (!categories.includes(this.selected)) this.show('all')
  }

  private dropFeeds(goes: (category: MineLikeCategory) => boolean) {
    for (const [category, { list }] of this.#feeds) {
      if (!goes(category)) continue
      list.onClose()
      this.#feeds.delete(category)
    }
  }
}
