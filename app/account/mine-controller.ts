import { makeAutoObservable, observableRef } from 'mobx'
import { Latest } from '../core/latest.ts'
import { PerSignIn } from '../core/per-sign-in.ts'
import { Registry } from '../core/registry.ts'
import { QvScore } from '../core/server/score.ts'
import type { MineAccount } from './mine-account.ts'
import { MineRepository } from './mine-repository.ts'
import { mineErrorText } from './mine-unavailable.ts'

const overviews = async () => (await import('./mine-overviews.ts')).MineOverviews

interface Inbox {
  unreadCount: number
  load(): Promise<void>
}

/** One card of the user centre, which loads and fails by itself. What it knew stays while it loads. */
class Card<Value> {
  value?: Value = undefined
  error?: string = undefined
  #fetch: () => Promise<Value>
  #load = new Latest()

  constructor(fetch: () => Promise<Value>) {
    this.#fetch = fetch
    makeAutoObservable(this, { value: observableRef })
  }

  async load({ outlivesFailure = false } = {}) {
    this.error = undefined
    const fetching = this.#fetch()
    try {
      // Whoever waits for a load that was overtaken still needs something to go on.
      this.value = (await this.#load.run(fetching)) ?? this.value ?? (await fetching.catch(() => undefined))
    } catch (error) {
      if (outlivesFailure && this.value) return
      this.value = undefined
      this.error = mineErrorText(error)
    }
  }
}

/** Who is signed in, and what the user centre knows of them. It lives as long as the app; no load of it fails. */
export class MineController {
  /** The inbox plugs itself in. */
  static findInbox?: () => Promise<Inbox>

  private inbox?: Inbox = undefined
  #cards = new PerSignIn(() => ({
    loggedIn: MineRepository.loggedIn,
    /** A sign-in asks for everything by itself, and so does whoever checks whether it took. */
    reloading: undefined as Promise<unknown> | undefined,
    account: new Card(() => MineRepository.fetchAccount()),
    points: new Card(MineRepository.fetchPoints),
    social: new Card(async () => (await overviews()).fetchSocialStats()),
    benefits: new Card(async () => (await overviews()).fetchBenefits()),
    selvora: new Card(async () => (await overviews()).fetchSelvora()),
    iptv: new Card(async () => (await overviews()).fetchIptv()),
  }))

  constructor() {
    makeAutoObservable<this, 'inbox'>(this, { inbox: observableRef })
  }

  static ensure() {
    return Registry.ensure(MineController)
  }

  onInit() {
    QvScore.onEarned(this.retryPoints)
    void this.reload()
  }

  onUserChange() {
    void this.reload()
  }

  get loggedIn() {
    return this.#cards.current.loggedIn
  }

  /** Until the server tells it anew, as it was known last. */
  get account() {
    return this.#cards.current.account.value ?? MineRepository.cachedAccount()
  }

  set account(saved: MineAccount | undefined) {
    this.#cards.current.account.value = saved
  }

  get accountError() {
    return this.#cards.current.account.error
  }

  get points() {
    return this.#cards.current.points.value
  }

  get pointsError() {
    return this.#cards.current.points.error
  }

  get socialStats() {
    return this.#cards.current.social.value
  }

  get socialError() {
    return this.#cards.current.social.error
  }

  get selvora() {
    return this.#cards.current.selvora.value
  }

  get selvoraError() {
    return this.#cards.current.selvora.error
  }

  get benefits() {
    return this.#cards.current.benefits.value
  }

  get iptv() {
    return this.#cards.current.iptv.value
  }

  get unreadCount() {
    return this.inbox?.unreadCount ?? 0
  }

  reload = async () => {
    const cards = this.#cards.current
    cards.reloading ??= this.loadAll().finally(() => (cards.reloading = undefined))
    await cards.reloading
  }

  private async loadAll() {
    const { benefits, iptv } = this.#cards.current
    await Promise.all([
      this.refreshUserAndPoints(),
      this.retrySocial(),
      benefits.load(),
      this.retrySelvora(),
      iptv.load(),
      this.loadUnread().catch(console.warn),
    ])
  }

  async refreshUserAndPoints() {
    await Promise.all([this.retryAccount(), this.retryPoints()])
  }

  retryAccount = () => this.#cards.current.account.load()
  retrySocial = () => this.#cards.current.social.load()
  retryPoints = () => this.#cards.current.points.load()
  retrySelvora = () => this.#cards.current.selvora.load({ outlivesFailure: true })

  private async loadUnread() {
    this.inbox = await MineController.findInbox?.()
    await this.inbox?.load()
  }
}
