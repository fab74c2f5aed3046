import { makeAutoObservable, reaction } from 'mobx'
import { AppRuntimeConfig } from '../server/runtime-config.ts'
import { QvStorage } from '../storage.ts'

const key = 'is_grayscale_enabled'

/** Whether all pages are drawn without colour, as the remote configuration asks on days of mourning. */
class Grayscale {
  enabled = false

  constructor() {
    makeAutoObservable(this)
    // The configuration may come long after the start, when the user tries again.
    reaction(
      () => AppRuntimeConfig.loaded,
      () => void this.applyFromRuntimeConfig(),
    )
  }

  /** The last known state, until the configuration arrives. */
  loadFromStorage() {
    this.enabled = QvStorage.get(key, 'boolean') ?? false
  }

  async setEnabled(enabled: boolean) {
    if (enabled === this.enabled) return
    this.enabled = enabled
    await QvStorage.set(key, enabled)
  }

  private async applyFromRuntimeConfig() {
    if (!AppRuntimeConfig.loaded || !('enable_grayscale' in AppRuntimeConfig.values)) return
    const value = AppRuntimeConfig.get('enable_grayscale')?.toLowerCase() ?? ''
    await this.setEnabled(['true', '1', 'yes', 'y', 'on'].includes(value))
  }
}

export const QvGrayscale = new Grayscale()
