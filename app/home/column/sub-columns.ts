/*
 * Loads the columns nested in one column and keeps them for its page, first on init and again
 * whenever the page reloads its header.
 */
import { makeAutoObservable, observableRef } from 'mobx'
import { Latest } from '../../core/latest.ts'
import type { Controller } from '../../core/registry.ts'
import { QvHttp } from '../../core/server/http.ts'
import { homeChannelChildMaps, homeChannelIdOk, type ChildChannel } from '../channels/channel-map.ts'

/** The columns within a column. They are an extra: a failure leaves them as they were, and nobody is told. */
export class SubColumns implements Controller {
  /**
   * Empty both before the first answer and when there are no sub-columns; the page doesn't tell
   * the two apart.
   */
  items: ChildChannel[] = []
  #id: string
  #newest = new Latest()

  constructor(id: string) {
    this.#id = id
    // The list is replaced whole, so watching the reference is enough and the entries stay plain
    // objects.
    makeAutoObservable(this, { items: observableRef })
  }

  onInit() {
    void this.load()
  }

  onClose() {
    this.#newest.drop()
  }

  async load() {
    // An unusable id ends here without a request, as when a column was opened by its route alone.
    if (!homeChannelIdOk(this.#id)) return
    try {
      const data = { subType: 'article', paSubId: this.#id }
      const answer = await this.#newest.run(QvHttp.get('/vrk-web/tv_news/get_subjects2', { data }))
      // An answer without a list changes nothing, while an empty list does clear the items.
      if (Array.isArray(answer?.list)) this.items = homeChannelChildMaps(answer.list, this.#id)
    } catch (error) {
      console.debug(`[HOME] 民生子栏目失败 id=${this.#id} ${error}`)
    }
  }
}
