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
    if (typed) unsent.add(this)
    else unsent.delete(this)
  }

  /** Whoever closed the sheet meanwhile may be writing the next ones. */
  sent(words: string) {
    if (this.words === words) this.write('')
  }
}

/** Of all writers, the latest last. */
const unsent = new Set<UnsentWords>()
AuthSession.addUidListener(() => unsent.forEach((one) => (one.writer ||= currentUser())))

const wordsAbout = (about: string) => [...unsent].filter((one) => one.about === about)

/** For a sheet: until they are sent, the words are there again when it is, but for nobody else. */
export const useUnsentWords = (about: string) =>
  useWriterController(
    () => wordsAbout(about).findLast(({ writer }) => writer === currentUser()) ?? new UnsentWords(about),
  )

export const hasUnsentWords = (about: string) => wordsAbout(about).some(({ words }) => words.trim())
