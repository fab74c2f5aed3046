import { makeAutoObservable, observable, observableRef } from 'mobx'
import { Latest } from '../../../core/latest.ts'
import { CreatorList } from '../store/creator-list.ts'
import type { SelvoraHaoAccount, SelvoraHaoDiscoverCategory } from '../store/records.ts'
import { SelvoraHaoRepository } from '../store/repository.ts'

/** One user's discovery of accounts by category. A category that was shown keeps its pages. */
export class Discover {
  /** Nothing before the first answer. */
  categories?: SelvoraHaoDiscoverCategory[] = undefined
  categoriesFailed = false
  category = ''
  #lists = observable.map<string, CreatorList<SelvoraHaoAccount>>({}, { deep: false })
  #load = new Latest()

  constructor() {
    makeAutoObservable(this, { categories: observableRef })
  }

  /** Those of the selected category. */
  get accounts() {
    return this.#lists.get(this.category)
  }

  /** Begins with the first category. */
  async load() {
    this.categories = undefined
    this.categoriesFailed = false
    this.category = ''
    try {
      const found = await this.#load.run(SelvoraHaoRepository.fetchDiscoverCategories())
      if (!found) return undefined
      this.categories = found
      return found[0] && this.selectCategory(found[0].sname)
    } catch {
      this.categoriesFailed = true
      return 'failed'
    }
  }

  async selectCategory(sname: string) {
    if (!this.#lists.has(sname))
      this.#lists.set(
        sname,
        new CreatorList((page) => SelvoraHaoRepository.fetchDiscoverAccounts(page, sname)),
      )
    this.category = sname
    await this.accounts?.ensureLoaded()
  }

  refresh() {
    return this.accounts?.refresh() ?? this.load()
  }

  /** For who has signed in: the selected category keeps its place, the others are asked for when they are shown. */
  renew() {
    const { accounts } = this
    if (!accounts) return this.load()
    this.#lists.replace([[this.category, accounts]])
    return accounts.renew()
  }

  /** Its user has gone: what is still on the way would ask for the next one's accounts. */
  leave() {
    this.#load.drop()
  }
}
