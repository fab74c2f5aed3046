/*
 * Keeps the state of one creator's page: the account, its paged articles and the follow button's
 * action. The account starts from the opener's arguments and is replaced once the details arrive,
 * while the id stays fixed. Articles and details are fetched side by side, each with its own
 * AbortController, so that one can be renewed without cancelling the other. Closing the page
 * aborts both.
 */
import { makeAutoObservable, observableRef } from 'mobx'
import { ArticleShareLinks } from '../../../content/share/article-share-links.ts'
import type { Controller } from '../../../core/registry.ts'
import { AppRuntimeConfig } from '../../../core/server/runtime-config.ts'
import { confirmUnfollow } from '../confirm-unfollow.ts'
import { CreatorList, toastLoadFailure } from '../store/creator-list.ts'
import { creatorFollows, withFollow } from '../store/follows.ts'
import { accountFromArguments, type SelvoraHaoAccount, type SelvoraHaoArticle } from '../store/records.ts'
import { SelvoraHaoRepository } from '../store/repository.ts'

/** An account and its articles. It begins with what its opener knew. */
export class AccountHome implements Controller {
  account: SelvoraHaoAccount
  readonly articles: CreatorList<SelvoraHaoArticle>
  /**
   * The explicit undefined creates the property before makeAutoObservable runs, which observes
   * only what exists by then.
   */
  private articleTotal?: number = undefined
  readonly #id: string
  #articleRequests = new AbortController()
  #detailRequest = new AbortController()

  constructor(args: unknown) {
    this.account = withFollow(accountFromArguments(args))
    this.#id = this.account.id
    this.articles = new CreatorList((page) => this.fetchArticles(page))
    // The account is swapped as a whole, so only its reference is watched.
    makeAutoObservable(this, { account: observableRef })
  }

  onInit() {
    void this.refresh()
  }

  /**
   * Only the details are asked for again; the list of articles and its position stay.
   */
  onUserChange() {
    void this.refreshDetail()
  }

  onClose() {
    this.articles.onClose()
    this.#articleRequests.abort()
    this.#detailRequest.abort()
  }

  /**
   * The account's own count comes first, even when it is 0. Until it is known, the total told by
   * the article list stands in.
   */
  get articleCount() {
    return this.account.articleCount ?? this.articleTotal
  }

  get shareUrl() {
    return ArticleShareLinks.joinConfiguredId(AppRuntimeConfig.get('media_homepage_h5_url'), this.#id)
  }

  /**
   * An arrow function, since the page hands it on as a bare callback. Without an id it fails at
   * once and sends nothing.
   */
  refresh = async () => {
    if (!this.#id) return 'failed'
    this.#articleRequests.abort()
    // The new controller must be in place before articles.refresh runs, because fetchArticles
    // takes its signal when called and would otherwise get the aborted one.
    this.#articleRequests = new AbortController()
    // The result is the articles' alone; refreshDetail catches its failures and reports them by a
    // toast.
    const [result] = await Promise.all([this.articles.refresh(), this.refreshDetail()])
    return result
  }

  /** Does what the button said when it was tapped, whatever a login then tells of the user. */
  async toggleFollow() {
    // Read before waiting. If the button said follow, the wish stays follow even if the account
    // changes meanwhile.
    const { isFollowed, name } = this.account
    // Only unfollowing asks for confirmation; declining leaves everything as it is.
    if (isFollowed && !(await confirmUnfollow(name))) return
    await creatorFollows.want({ id: this.#id }, !isFollowed, { source: '关注' })
  }

  private refreshDetail = async () => {
    if (!this.#id) return
    this.#detailRequest.abort()
    // The signal is kept locally, since a later call replaces the controller and this one must
    // still see that it was aborted.
    const { signal } = (this.#detailRequest = new AbortController())
    try {
      const account = await SelvoraHaoRepository.fetchSelfMediaDetail(this.#id, signal)
      // An answer that arrives after an abort is dropped, so it can't overwrite newer details or
      // touch a closed page.
      if (signal.aborted) return
      if (account) this.account = account
      else toastLoadFailure()
    } catch (error) {
      // An aborted request may end in an error too, but that is no failure to tell the user about.
      if (!signal.aborted) toastLoadFailure(error)
    }
  }

  private async fetchArticles(page: number) {
    const { signal } = this.#articleRequests
    const found = await SelvoraHaoRepository.fetchAccountArticles(this.#id, page, signal)
    // A page that tells no total keeps the one known before, and an outdated answer changes
    // nothing.
    if (!signal.aborted) this.articleTotal = found.total ?? this.articleTotal
    return found
  }
}
