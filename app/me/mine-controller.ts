/*
 * Keeps the sign-in flag and the account in observable fields for the pages to read. A change in
 * the session, like the start, runs reload: it copies the flag first, then waits for the account,
 * then syncs the analytics properties.
 */
import { makeAutoObservable, observableRef } from 'mobx'
import { syncQtGlobalProperties } from '../content/analytics/tracked-user.ts'
import { AuthSession } from '../core/server/auth-session.ts'
import { Registry } from '../core/registry.ts'
import type { MineAccount } from './mine-account.ts'
import { MineRepository } from './mine-repository.ts'

/** What the user centre knows of the current user. It lives as long as the app. */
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
    // The same function must go to removeListener later; as an arrow field, reload also keeps its
    // own this.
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
    syncQtGlobalProperties()
  }
}
