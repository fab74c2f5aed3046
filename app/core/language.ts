import { makeAutoObservable } from 'mobx'
import { QvStorage } from './storage.ts'

export type AppLanguageMode = 'system' | 'zh' | 'en'
export type Locale = 'zh' | 'en'

const key = 'app_language_mode'
const modes: AppLanguageMode[] = ['system', 'zh', 'en']

/** The user's language mode and the language that follows from it. */
class Language {
  mode: AppLanguageMode = 'zh'
  deviceLocales: readonly string[] = []
  #attached = false
  #writing: Promise<unknown> = Promise.resolve()

  constructor() {
    makeAutoObservable(this)
  }

  load() {
    const stored = QvStorage.get(key, 'text')
    this.mode = modes.find((mode) => mode === stored) ?? 'zh'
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

  /** Takes effect at once; the writes follow each other, so that the last mode set is the one kept. */
  setMode(mode: AppLanguageMode) {
    this.mode = mode
    this.#writing = this.#writing.then(() => this.mode === mode && QvStorage.set(key, mode))
    return this.#writing
  }
}

export const AppLanguage = new Language()

/** The language for a device's preferred locales: English where it comes first, else Chinese. */
export function resolveDeviceList(locales: readonly string[]): Locale {
  return locales[0]?.toLowerCase().split(/[-_]/)[0] === 'en' ? 'en' : 'zh'
}

/** Picks the text for the active language. */
export const text = (zh: string, en: string) => (AppLanguage.locale === 'zh' ? zh : en)
