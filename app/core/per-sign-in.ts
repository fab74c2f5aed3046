import { createAtom } from 'mobx'
import { AuthSession } from './server/auth-session.ts'
import { QvToken } from './server/token.ts'

/** Whoever reads it follows the changes of who is signed in. */
export const signIn = createAtom('sign-in')
AuthSession.addUidListener(() => signIn.reportChanged())

/**
 * What belongs to one sign-in: the next user, or a guest, gets a new one, and views follow.
 * Whoever takes `current` before a request writes a late answer where nobody looks any more.
 */
export class PerSignIn<Store> {
  #make: () => Store
  #kept?: { token: string; store: Store }

  constructor(make: () => Store) {
    this.#make = make
  }

  get current(): Store {
    signIn.reportObserved()
    const token = QvToken.getToken()
    if (this.#kept?.token !== token) this.#kept = { token, store: this.#make() }
    return this.#kept.store
  }
}
