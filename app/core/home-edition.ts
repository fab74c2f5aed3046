import { makeAutoObservable } from 'mobx'
import { text } from './language.ts'
import { StoredChoice } from './stored-choice.ts'

type HomeEdition = 'zh' | 'en'

const stored = new StoredChoice('home_edition')

/** Which home page the user reads: the Chinese one, or the English one that covers it. */
class HomeEditions {
  edition: HomeEdition = 'zh'

  constructor() {
    makeAutoObservable(this)
  }

  load() {
    this.edition = stored.read() === 'en' ? 'en' : 'zh'
  }

  showChinese = () => this.show('zh')
  showEnglish = () => this.show('en')

  private show(edition: HomeEdition) {
    if (edition === this.edition) return
    this.edition = edition
    void stored.keep(edition)
  }
}

export const HomeEditionController = new HomeEditions()

/** Picks a text of the home page's lists: the English edition reads in English, whatever the app's language. */
export const editionText = (zh: string, en: string) =>
  HomeEditionController.edition === 'en' ? en : text(zh, en)
