import { makeAutoObservable } from 'mobx'
import { choice, Kept } from './kept.ts'

export type AppLanguageMode = 'system' | 'zh' | 'en'
export type Locale = 'zh' | 'en'

const kept = new Kept('app_language_mode', 'phone', choice<AppLanguageMode>('zh', 'en', 'system'))

/** The user's language mode and the language that follows from it. */
class Language {
  deviceLocales: readonly string[] = []
  #attached = false

  constructor() {
    makeAutoObservable(this)
  }

  get mode() {
    return kept.value
  }

  set mode(mode) {
    kept.change(() => mode)
  }

  /** Follows the device's languages, which matter in the mode `system`. */
  attach() {
    if (this.#attached) return
    this.#attached = true
    this.deviceLocales = navigator.languages
    addEventListener('languagechange', () => (this.deviceLocales = navigator.languages))
  }

  get locale(): Locale {
    return this.mode === 'system' ? resolveDeviceList(this.deviceLocales) : this.mode
  }

  setMode(mode: AppLanguageMode) {
    this.mode = mode
  }
}

export const AppLanguage = new Language()

/** The language for a device's preferred locales: English where it comes first, else Chinese. */
export function resolveDeviceList(locales: readonly string[]): Locale {
  return locales[0]?.toLowerCase().split(/[-_]/)[0] === 'en' ? 'en' : 'zh'
}

/** Picks the text for the active language. */
export const text = (zh: string, en: string) => (AppLanguage.locale === 'zh' ? zh : en)
