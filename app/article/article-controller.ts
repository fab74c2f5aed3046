/*
 * Runs one open article: it loads the text, drives the narration, and lets the reader like and
 * collect. Loading sets the phase, and a shown article then starts its reports, score, history
 * entry and engagement request. Likes and favourites live in shared stores and are only read here,
 * so the engagement getter follows changes made elsewhere. Two abort controllers bound the work,
 * one for the current load and one for the life of the page. Actions of the reader pass through a
 * sign-in check first.
 */
import { makeAutoObservable, observableRef, reaction, when } from 'mobx'
import { LoginGuard } from '../account/login-guard.ts'
import { logArticle, type ArticleDetailArgs } from '../content/open-article-detail.ts'
import { text } from '../core/language.ts'
import type { Controller } from '../core/registry.ts'
import { QvToast } from '../core/screen/toast.ts'
import { toastUnlessExpired } from '../core/server/failures.ts'
import { fieldText } from '../core/server/fields.ts'
import { QvScore } from '../core/server/score.ts'
import { favoriteKey, favorites } from '../personal/favorites/favorites.ts'
import { BrowseHistoryRepository } from '../personal/history/browse-history-repository.ts'
import { articleLikes } from '../personal/likes/article-likes.ts'
import { ArticleEngagementHub } from '../personal/likes/engagement-hub.ts'
import { ArticleEngagementRepository } from '../personal/likes/engagement-repository.ts'
import { fetchArticleDetail, type ArticleDetail } from './article-detail.ts'
import { ArticleReports } from './article-reports.ts'
import { ArticleNarration } from './narration/narration.ts'

export type ArticleDetailPhase = 'loading' | 'ready' | 'empty' | 'unavailable' | 'error'

/** One open article: its text, what the reader does with it, and whom that is told. */
export class ArticleDetailController implements Controller {
  readonly args: ArticleDetailArgs
  readonly narration = new ArticleNarration()
  phase: ArticleDetailPhase = 'loading'
  /** There while the phase is `ready`. */
  detail?: ArticleDetail = undefined
  /** There once the article has arrived. */
  reports?: ArticleReports = undefined
  private commentCount = 0
  /** The reader has changed something that lists may show. */
  #touched = false
  /**
   * Belongs to the latest load; the engagement request for that article uses its signal too.
   */
  #loading?: AbortController
  /**
   * The history has been told, which should happen once however often the article loads.
   */
  #remembered = false
  #closing = new AbortController()

  constructor(given: Partial<ArticleDetailArgs>) {
    this.args = {
      id: fieldText(given.id),
      title: fieldText(given.title),
      shareUrl: fieldText(given.shareUrl),
      coverUrl: fieldText(given.coverUrl),
      authorUid: fieldText(given.authorUid),
    }
    // The detail and reports are tracked by reference, so they must be replaced and not changed in
    // place. The fields with # stay outside MobX, so changing them renders nothing.
    makeAutoObservable(
      this,
      { args: false, detail: observableRef, reports: observableRef },
      { autoBind: true },
    )
  }

  onInit() {
    // Fires when the status turns to error, so one failure gives one toast. The closing signal
    // ends it.
    reaction(
      () => this.narration.status === 'error',
      (failed) =>
        failed && QvToast.show(text('播报失败，请重试', "It couldn't be read aloud. Please try again")),
      { signal: this.#closing.signal },
    )
    void this.load()
  }

  onUserChange() {
    // The text is the same for every user, so only the engagement is asked for again.
    void this.loadEngagement()
  }

  onClose() {
    this.reports?.end()
    const { liked, likeCount, favorited } = this.engagement
    // Lists hear of the article only if the reader tried to change something, and they get what
    // stands at closing.
    if (this.#touched) ArticleEngagementHub.publish({ id: this.args.id, liked, likeCount, favorited })
    this.#closing.abort()
    this.#loading?.abort()
    this.narration.dispose()
  }

  /** Takes the place of a load that still runs. */
  async load() {
    if (!this.args.id) return void (this.phase = 'empty')
    this.#loading?.abort()
    // Each run keeps its own signal, so an overtaken run still sees its own abort after a newer
    // one has replaced the field.
    const { signal } = (this.#loading = new AbortController())
    this.phase = 'loading'
    this.detail = undefined
    this.narration.bindVoiceUrl('')
    try {
      const article = await fetchArticleDetail(this.args, signal)
      // An answer can arrive although its load was overtaken; it must not replace the newer one.
      if (signal.aborted) return
      if (article) this.show(article)
      else this.phase = 'unavailable'
    } catch (error) {
      // An aborted request isn't a failure of the page, and the phase now belongs to the newer
      // load.
      if (signal.aborted) return
      logArticle(`失败 id=${this.args.id} ${error}`)
      this.phase = 'error'
    }
  }

  /** Under another page the voice pauses. Back from there, an article that has no text yet is asked for again. */
  setCovered(covered: boolean) {
    // No detail at all counts as no text, so coming back also retries after an error or an
    // unavailable article.
    if (covered) this.narration.pause()
    else if (this.phase !== 'loading' && !this.detail?.html) void this.load()
  }

  get engagement() {
    const { id } = this.args
    // A known count of 0 stays 0; only a missing one falls back to the reader's own like, giving 1
    // or 0.
    const liked = articleLikes.has(id)
    return {
      liked,
      // Where the server hasn't told, at least the reader's own.
      likeCount: articleLikes.count(id) ?? Number(liked),
      favorited: favorites.has(favoriteKey({ kind: 'news', id })),
      commentCount: this.commentCount,
    }
  }

  async toggleLike() {
    // The wish is fixed before the sign-in. If the account that signs in has already liked the
    // article, a tap on like still asks for a like and doesn't undo it.
    const liked = !this.engagement.liked
    await this.asUser('article-like', async ({ id }) => {
      this.reports?.tapped('点赞')
      const stands = await articleLikes.want({ id }, liked, {
        onFailure: () => this.tell(text('点赞失败，请重试', "Your like wasn't saved. Please try again")),
      })
      // The like is reported only once it stands and while the page is open; the tap was reported
      // before that.
      if (stands && !this.#closing.signal.aborted) this.reports?.liked(liked)
    })
  }

  async toggleCollect() {
    const favorited = !this.engagement.favorited
    await this.asUser('article-favorite', ({ id, title, source, coverUrl: cover }) =>
      favorites.want({ kind: 'news', id, title, source, cover }, favorited, {
        onFailure: () => this.tell(text('收藏失败，请重试', "Your favourite wasn't saved. Please try again")),
      }),
    )
  }

  /** Comments are accepted and go nowhere: the app has no road for them. */
  async addComment(comment: string) {
    return comment.trim() !== ''
  }

  private show(article: ArticleDetail) {
    const { id, title, source, coverUrl: cover } = article
    this.detail = article
    this.phase = 'ready'
    this.narration.bindVoiceUrl(article.voiceUrl)
    // Kept across reloads, so one open page has one set of reports.
    this.reports ??= new ArticleReports(article.tracked)
    void QvScore.set('阅读文章积分')
    if (title && !this.#remembered)
      void BrowseHistoryRepository.record({ kind: 'news', id, title, source, cover })
    // An article without a title leaves this unset, so a later load that brings one can still be
    // recorded.
    this.#remembered ||= Boolean(title)
    void this.loadEngagement()
  }

  /** For each user anew. What gets no answer stays as it is. */
  private async loadEngagement() {
    if (!this.detail) return
    // The detail is set only by a load, so a signal exists here. A newer load or closing the page
    // aborts this request as well.
    const { signal } = this.#loading!
    const answer = await ArticleEngagementRepository.load('news', this.args.id, signal).catch(() => {})
    // Failed counts keep the old number. The likes and favourites aren't taken from the answer, as
    // the engagement getter reads them from their stores.
    if (answer && !answer.failed.counts) this.commentCount = answer.discussCount
  }

  private async asUser(source: string, act: (article: ArticleDetail) => Promise<unknown>) {
    if (!this.detail || !(await LoginGuard.ensureLoggedIn(source))) return
    // The way back from the sign-in may have asked for the article again.
    await when(() => this.phase !== 'loading')
    // The reload may have failed or the page may have closed during the wait, so both are checked
    // again, and the action gets the current detail.
    if (!this.detail || this.#closing.signal.aborted) return
    // Set before the outcome is known, so closing also publishes after a failure, with the marks
    // that were restored.
    this.#touched = true
    await act(this.detail)
  }

  /**
   * A failure that comes after the page has closed stays silent.
   */
  private tell(words: string) {
    if (!this.#closing.signal.aborted) toastUnlessExpired(words)
  }
}
