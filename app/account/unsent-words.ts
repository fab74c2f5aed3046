import { makeAutoObservable } from 'mobx'
import { AuthSession } from '../core/server/auth-session.ts'
import { currentUser, useWriterController } from './whose-page.ts'

/** What somebody types about something. */
export class UnsentWords {
  words = ''
  /** Nobody yet where it is a guest, whose words are those of whoever signs in first. */
  writer = currentUser()
  readonly about: string

  constructor(about: string) {
    this.about = about
    makeAutoObservable(this, {}, { autoBind: true })
  }

  write(typed: string) {
    this.words = typed
    this.writer = currentUser() || this.writer
    unsent.set(this.about, this)
  }

  /** Whoever closed the sheet meanwhile may be writing the next ones. */
  sent(words: string) {
    if (this.words === words) this.words = ''
  }
}

const unsent = new Map<string, UnsentWords>()
AuthSession.addUidListener(() => unsent.forEach((one) => (one.writer ||= currentUser())))

/** For a sheet: until they are sent, the words are there again when it is, but for nobody else. */
export const useUnsentWords = (about: string) =>
  useWriterController(() => {
    const last = unsent.get(about)
    return last?.writer === currentUser() ? last : new UnsentWords(about)
  })

export const hasUnsentWords = (about: string) => Boolean(unsent.get(about)?.words.trim())
