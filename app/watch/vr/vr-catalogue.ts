/*
 * Loads the VR home when the controller starts and again on demand, keeping the last good result
 * and a flag for failure.
 */
import { makeAutoObservable, observableRef } from 'mobx'
import { text } from '../../core/language.ts'
import { Latest } from '../../core/latest.ts'
import type { QvLoadResult } from '../../core/paged-list.ts'
import type { Controller } from '../../core/registry.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { LiveVrRepository, type VrHome } from './live-vr-repository.ts'

/** What the VR page shows. What has loaded stays, whatever fails later. */
export class VrCatalogue implements Controller {
  home?: VrHome = undefined
  failed = false
  #load = new Latest()

  constructor() {
    makeAutoObservable(this, { home: observableRef })
  }

  onInit() {
    void this.load()
  }

  onClose() {
    this.#load.drop()
  }

  /**
   * An empty result from the loader keeps the present home. A failure sets the flag, and the toast
   * is added only when older content is still on show. It never rejects: callers get 'failed'.
   */
  load = async (): Promise<QvLoadResult> => {
    this.failed = false
    try {
      this.home = (await this.#load.run(LiveVrRepository.fetchHome())) ?? this.home
      return 'success'
    } catch {
      this.failed = true
      if (this.home) QvToast.show(text('内容加载失败', "Couldn't load"))
      return 'failed'
    }
  }
}
