/*
 * Holds the state of an open share sheet and runs its actions. A tap enters through onChannel or
 * onCopyLink, passes the one-at-a-time gate in #alone and ends in a result that is shown as a
 * toast and, for shares and saved posters, reported to the listener. Making a poster moves the
 * phase from channels through generating to poster, after which channels share the picture instead
 * of the link. dispose() aborts the signal that is checked after each wait.
 */
import { makeAutoObservable, observableRef } from 'mobx'
import { QvScore } from '../../core/server/score.ts'
import { pause, withLimit } from '../../phone/waiting.ts'
import {
  ArticleShareService,
  type ArticleShareChannelAction,
  type ArticleShareResult,
} from './article-share-service.ts'
import type { Poster } from './poster.ts'
import {
  resolveSharePosterImage,
  resolveSharePreviewCover,
  resolveShareSummary,
  sharePlainText,
  type AppShareData,
} from './share-data.ts'
import { publicShareUrl } from './share-link.ts'
import { toastCopyResult, toastPosterNotReady, toastSaveResult, toastShareResult } from './share-toasts.ts'

/** Told of every share and every saved poster that ran to its end; never of a copied link. */
export type OnShareFinished = (action: ArticleShareChannelAction, result: ArticleShareResult) => void

/** Long enough to be read as a step, and for most covers to arrive. */
const generatingTime = 180

/** One open share sheet. It does one thing at a time, and nothing more once it is closed. */
export class ShareSheetController {
  /** What runs now. */
  busyWith?: ArticleShareChannelAction | 'copy' = undefined
  poster?: Poster = undefined
  readonly data: AppShareData
  #onFinished?: OnShareFinished
  #life = new AbortController()

  constructor(data: AppShareData, onFinished?: OnShareFinished) {
    this.data = data
    this.#onFinished = onFinished
    // The data stays as the page gave it, and the poster is tracked only as a whole: replacing it
    // is noticed, changes inside it are not.
    makeAutoObservable(this, { data: false, poster: observableRef })
  }

  /**
   * Derived, not stored: a poster that fails clears busyWith without setting poster, and the sheet
   * falls back to the channels.
   */
  get phase() {
    if (this.poster) return 'poster'
    return this.busyWith === 'poster' ? 'generating' : 'channels'
  }

  get link() {
    return publicShareUrl(this.data.url) ?? ''
  }

  get title() {
    return sharePlainText(this.data.title)
  }

  get summary() {
    return resolveShareSummary(sharePlainText(this.data.intro ?? ''), this.title)
  }

  get cover() {
    return resolveSharePreviewCover(this.data.cover)
  }

  onChannel(action: ArticleShareChannelAction) {
    return this.#alone(action, () => {
      if (this.poster) return this.#shareOrSavePoster(this.poster, action)
      return action === 'poster' ? this.#generate() : this.#shareLink(action)
    })
  }

  onCopyLink(close: () => void) {
    return this.#alone('copy', async () => {
      const result = await ArticleShareService.copyLink(this.link)
      // Checked before close(), not after, so that a successful copy still gets its toast once the
      // sheet is gone.
      if (this.#isClosed) return
      if (result === 'success') close()
      toastCopyResult(result)
    })
  }

  dispose() {
    this.#life.abort()
  }

  get #isClosed() {
    return this.#life.signal.aborted
  }

  /**
   * A second tap while something runs is dropped, not queued. The finally frees the sheet even if
   * the work throws.
   */
  async #alone(task: ArticleShareChannelAction | 'copy', work: () => Promise<void>) {
    if (this.busyWith || this.#isClosed) return
    this.busyWith = task
    try {
      await work()
    } finally {
      this.busyWith = undefined
    }
  }

  async #shareLink(action: ArticleShareChannelAction) {
    const { link, title, summary, cover } = this
    awardPoints()
    const shared = { link, title, summary, cover }
    // Nothing is awaited between the tap and this call, so a share sheet of the phone can still
    // open as the tap's answer.
    this.#finish(action, await ArticleShareService.shareLink(action, shared, this.#life.signal))
  }

  async #generate() {
    const { link, title, data } = this
    if (!link) return toastShareResult('noLink')
    const content = { link, title, meta: data.posterMeta ?? '', image: resolveSharePosterImage(data.cover) }
    // The drawing code is loaded on first use; a failed import ends like a failed poster, in the
    // toast below.
    const making = import('./poster.ts').then(({ Poster }) => Poster.make(content, this.#life.signal))
    // Bounds the wait on both sides: a poster ready after 50 ms shows at 180, and one not there
    // after 8000 is given up.
    const [poster] = await Promise.all([
      withLimit(making, 8000).catch(() => undefined),
      pause(generatingTime),
    ])
    if (this.#isClosed) return
    if (poster) this.poster = poster
    else toastPosterNotReady()
  }

  async #shareOrSavePoster(poster: Poster, action: ArticleShareChannelAction) {
    // Usually encoded already, since the poster captures itself ahead of the tap.
    const png = await poster.png()
    if (this.#isClosed) return
    if (!png) return toastPosterNotReady()
    if (action === 'saveImage')
      return this.#finish(action, await ArticleShareService.savePosterToGallery(png))
    awardPoints()
    this.#finish(action, await ArticleShareService.sharePosterImage(png, action, this.#life.signal))
  }

  #finish(action: ArticleShareChannelAction, result: ArticleShareResult) {
    // A result that arrives after closing is neither reported nor shown.
    if (this.#isClosed) return
    this.#onFinished?.(action, result)
    if (action === 'saveImage') toastSaveResult(result)
    else toastShareResult(result)
  }
}

/** The attempt earns them, however it ends. */
const awardPoints = () => void QvScore.set('转发文章积分')
