/*
 * Turns the state of the cache into one label for a settings row. onInit starts the first
 * measurement, and clear measures again after deleting. While clearing, the label says so whatever
 * the last size was.
 */
import { makeAutoObservable } from 'mobx'
import { text } from '../../core/language.ts'
import { Latest } from '../../core/latest.ts'
import type { Controller } from '../../core/registry.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { AppCacheCleaner } from '../../notices/cache-cleaner.ts'

/** How much the app's cache holds, and the clearing of it. */
export class CacheSize implements Controller {
  private bytes: number | 'calculating' | 'unavailable' = 'calculating'
  private clearing = false
  #measure = new Latest()

  constructor() {
    makeAutoObservable(this)
  }

  onInit() {
    void this.refresh()
  }

  get label() {
    if (this.clearing) return text('清除中', 'Clearing')
    if (this.bytes === 'calculating') return text('计算中', 'Calculating')
    if (this.bytes === 'unavailable') return text('暂不可用', 'Unavailable')
    return AppCacheCleaner.formatBytes(this.bytes)
  }

  async clear() {
    this.clearing = true
    // A failed clearing ends in a toast and not in a throw, so the size is measured again and the
    // clearing flag is taken back.
    await AppCacheCleaner.clear().catch(() => QvToast.show(text('清除失败', "Couldn't clear cache")))
    await this.refresh()
    this.clearing = false
  }

  private async refresh() {
    const measuring = AppCacheCleaner.measureBytes().catch(() => 'unavailable' as const)
    // If the run yields nothing, the former value stays. A measured 0 is kept, since ?? passes
    // over only null and undefined.
    this.bytes = (await this.#measure.run(measuring)) ?? this.bytes
  }
}
