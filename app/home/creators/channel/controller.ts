/*
 * Keeps the state of the creators' channel and decides when each part is asked for. Posts and
 * discovery are kept per user, so a change of user swaps a reference instead of emptying lists. A
 * reload goes from the accounts to the banners to the posts; banners and posts that can't be seen
 * are marked pending and fetched by a later change of tab or visibility. Nothing loads before
 * ensureLoaded.
 */
import { makeAutoObservable, observableRef } from 'mobx'
import { currentUid } from '../../../account/local-session.ts'
import { choice, Kept } from '../../../core/kept.ts'
import { Latest } from '../../../core/latest.ts'
import { Loaded } from '../../../core/loaded.ts'
import type { Controller } from '../../../core/registry.ts'
import { AppClientConfig } from '../../../core/server/runtime-config.ts'
import { pause } from '../../../phone/waiting.ts'
import { accountPageClosed } from '../open-creators.ts'
import { SelvoraHaoCatalogue } from '../store/catalogue.ts'
import { CreatorList, toastLoadFailure } from '../store/creator-list.ts'
import { creatorFollows } from '../store/follows.ts'
import { myFollowsList } from '../store/my-follows.ts'
import type { SelvoraHaoAccount, SelvoraHaoArticle } from '../store/records.ts'
import { dropStale, SelvoraHaoRepository } from '../store/repository.ts'
import { SelvoraHaoBannerFeed } from './banner-feed.ts'
import { Discover } from './discover.ts'

export type SubTab = 'recommend' | 'follow'

/** What is remembered of a user for as long as the app runs. */
interface UserLists {
  posts: CreatorList<SelvoraHaoArticle>
  discover: Discover
}

const lastSubTab = new Kept('selvora_hao_subtab', 'phone', choice<SubTab>('recommend', 'follow'))
const shownFollows = 3
/** The page fills from its top, but a slow part holds up the next for no longer than this. */
const patience = 1000

/** All that the creators' channel shows. What can't be seen is loaded when it can. */
export class SelvoraHaoController implements Controller {
  subTab: SubTab = lastSubTab.value
  started = false
  readonly recommendedAccounts = SelvoraHaoCatalogue.fetchRecommended()
  readonly worthFollowing = new Loaded(() => SelvoraHaoRepository.fetchWorthFollowing().catch(dropStale))
  readonly banners = new CreatorList(SelvoraHaoBannerFeed.load)
  bannerIndex = 0
  /** Nothing for a guest. */
  follows?: CreatorList<SelvoraHaoAccount> = undefined
  private lists: UserLists
  /** Followed here, and perhaps not yet in the list of follows. */
  private added: SelvoraHaoAccount[] = []
  /**
   * Keyed by uid, with the empty string for guests.
   */
  #byUser = new Map<string, UserLists>()
  #reload = new Latest()
  #moduleVisible = false
  /**
   * Set when the feed was due but out of sight, or failed there; the next refreshPosts decides it
   * anew.
   */
  #postsPending = false
  #bannersPending = false
  #stops: (() => void)[] = []

  constructor() {
    this.lists = this.#listsOf(currentUid())
    makeAutoObservable<this, 'lists' | 'added'>(this, {
      recommendedAccounts: false,
      worthFollowing: false,
      lists: observableRef,
      added: observableRef,
    })
  }

  onUserChange() {
    if (this.started) this.showCurrentUser()
  }

  onClose() {
    for (const stop of this.#stops) stop()
  }

  get posts() {
    return this.lists.posts
  }

  get discover() {
    return this.lists.discover
  }

  get myFollows() {
    const listed = this.follows?.items ?? []
    // An account leaves the added ones as soon as the server lists it, so it never shows twice.
    // Follows are filtered before the cut to three, so an unfollowed account makes room for the
    // next.
    const added = this.added.filter(({ id }) => !listed.some((other) => other.id === id))
    return [...listed, ...added].filter(({ isFollowed }) => isFollowed).slice(0, shownFollows)
  }

  ensureLoaded() {
    if (this.started) return
    // Set before showCurrentUser, whose reload would otherwise return at once.
    this.started = true
    this.#stops = [
      AppClientConfig.add(() => this.showCurrentUser()),
      accountPageClosed.add(() => void this.reload()),
      creatorFollows.changes.add(({ on }) => void (on ? this.follows?.refresh() : this.reload())),
    ]
    this.showCurrentUser()
  }

  noteModuleVisible(visible: boolean) {
    // Stored first, because refreshPosts reads it to decide whether the feed may load.
    this.#moduleVisible = visible
    if (visible && this.#postsPending) void this.refreshPosts()
  }

  setSubTab(tab: SubTab) {
    lastSubTab.change(() => tab)
    // Changed before the pending parts are tried, since both check the tab and would otherwise
    // stay pending.
    this.subTab = tab
    if (this.#postsPending) void this.refreshPosts()
    if (this.#bannersPending) void this.refreshBanners()
  }

  /** All but the discovery. Never fails. */
  async reload() {
    if (!this.started) return undefined
    // Gives true if this reload is still the newest when the part is done or a second has passed.
    // Accounts that take three seconds let the banners start after one and go on loading
    // meanwhile.
    const inTurn = (load: Promise<unknown>) =>
      this.#reload.run(Promise.race([load, pause(patience)]).then(() => true))
    const isNewest = (await inTurn(this.refreshAccounts())) && (await inTurn(this.refreshBanners()))
    // An overtaken reload stops here and leaves the posts to the newer one.
    return isNewest ? this.refreshPosts() : 'failed'
  }

  async refreshBanners() {
    this.#bannersPending = this.subTab === 'follow'
    if (!this.#bannersPending) await this.banners.refresh()
  }

  async refreshPosts() {
    this.#postsPending = !this.#postsVisible
    if (this.#postsPending) return undefined
    // Held across the wait, as the user may change meanwhile; the failure is then recognised as
    // belonging to lists no longer shown.
    const { posts } = this
    const result = await posts.refresh()
    if (posts.failure && !posts.items) this.#postsFailed(posts, posts.error)
    return result
  }

  showBanner(index: number) {
    this.bannerIndex = index
  }

  /** Shows among the user's follows at once, and is taken back if the server refuses. */
  toggleFollow(account: SelvoraHaoAccount) {
    // Replaces an earlier entry with the same id, so repeated taps don't pile up. This comes
    // before the request, which is why the account shows at once.
    this.added = [...this.added.filter(({ id }) => id !== account.id), account]
    return creatorFollows.want(account, !account.isFollowed, { source: '关注' })
  }

  private showCurrentUser() {
    const uid = currentUid()
    const guests = this.#byUser.get('')
    this.follows?.onClose()
    this.follows = myFollowsList(shownFollows)
    // The lists on show are still the guest's only when the user has just signed in from there;
    // any other change takes the full switch below.
    if (uid && this.lists === guests) return this.goOnAs(uid, guests)
    // Must come before the switch, because discover reads from the current lists.
    this.discover.leave()
    this.lists = this.#listsOf(uid)
    // Takes the place of the former user's accounts at once, before the reload brings new ones.
    this.worthFollowing.value = SelvoraHaoRepository.peekWorthFollowing(uid)
    void this.reload()
    void this.discover.load()
  }

  /** Who signs in half-way reads on where they were as a guest; only what knows their follows is asked for anew. */
  private goOnAs(uid: string, lists: UserLists) {
    // Moved, not shared: the next guest starts with lists of their own instead of this user's.
    this.#byUser.delete('')
    this.#byUser.set(uid, lists)
    // If the guest never got a feed there is no place to keep, so everything is loaded.
    void (lists.posts.items ? this.refreshAccounts() : this.reload())
    void lists.discover.renew()
  }

  private refreshAccounts() {
    return Promise.all([this.refreshWorthFollowing(), this.follows?.refresh()])
  }

  private async refreshWorthFollowing() {
    await this.worthFollowing.refresh()
    const { error } = this.worthFollowing
    if (error !== undefined) toastLoadFailure(error)
  }

  get #postsVisible() {
    return this.#moduleVisible && this.subTab !== 'follow'
  }

  /** Who isn't looking is told nothing: the feed is asked for again when it shows. */
  #postsFailed(posts: UserLists['posts'], error: unknown) {
    // A late failure from a former user's lists concerns nobody who is looking now.
    if (posts !== this.posts) return
    if (this.#postsVisible) toastLoadFailure(error)
    else this.#postsPending = true
  }

  #listsOf(uid: string) {
    // The callback reads lists only when a load fails, by which time it is assigned. It compares
    // the list itself and not the uid, so it still holds after a guest's lists pass to a user.
    const lists: UserLists = this.#byUser.get(uid) ?? {
      posts: new CreatorList(SelvoraHaoRepository.fetchArticles, [], (error) =>
        this.#postsFailed(lists.posts, error),
      ),
      discover: new Discover(),
    }
    this.#byUser.set(uid, lists)
    return lists
  }
}
