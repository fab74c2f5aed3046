import { makeAutoObservable } from 'mobx'
import { choice, Kept } from './kept.ts'
import { text } from './language.ts'

type HomeEdition = 'zh' | 'en'

const kept = new Kept('home_edition', 'phone', choice<HomeEdition>('zh', 'en'))

/** Which home page this window shows: the Chinese one, or the English one that covers it. The next start takes it up. */
class HomeEditions {
  edition: HomeEdition = 'zh'

  constructor() {
    makeAutoObservable(this)
  }

  load() {
    this.edition = kept.value
  }

  showChinese = () => this.show('zh')
  showEnglish = () => this.show('en')

  private show(edition: HomeEdition) {
    if (edition === this.edition) return
    this.edition = edition
    kept.change(() => edition)
  }
}

export const HomeEditionController = new HomeEditions()

/** Picks a text of the home page's lists: the English edition reads in English, whatever the app's language. */
export const editionText = (zh: string, en: string) =>
  HomeEditionController.edition === 'en' ? en : text(zh, en)
