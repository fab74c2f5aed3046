import { makeAutoObservable, observableRef } from 'mobx'
import { Listeners } from '../core/listeners.ts'
import { AuthSession } from '../core/server/auth-session.ts'
import { Registry } from '../core/registry.ts'
import type { MineAccount } from './mine-account.ts'
import { MineRepository } from './mine-repository.ts'

const accountLoads = new Listeners()

/** Calls back whenever the user's record has been asked for anew. */
export const onAccountLoaded = accountLoads.add

/** Who is signed in. It lives as long as the app. */
export class MineController {
  loggedIn = false
  account?: MineAccount
  accountError?: string

  constructor() {
    makeAutoObservable(this, { account: observableRef })
  }

  static ensure() {
    return Registry.ensure(MineController)
  }

  onInit() {
    AuthSession.addListener(this.reload)
    void this.reload()
  }

  onClose() {
    AuthSession.removeListener(this.reload)
  }

  /** Never fails. */
  reload = async () => {
    this.loggedIn = MineRepository.loggedIn
    await this.retryAccount()
  }

  async retryAccount() {
    this.accountError = undefined
    this.account = await MineRepository.fetchAccount()
    accountLoads.notify()
  }
}
