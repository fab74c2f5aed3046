import { makeAutoObservable } from 'mobx'
import { coverFrameHistory } from '../../core/navigator/system-back.ts'
import { PhoneWebView } from '../../phone/web-view.ts'
import { WebViewRequest } from './web-view-request.ts'

/** Why there is no page to see. */
export type WebViewFault = 'failed' | 'framingRefused'

/** One web address shown in the app: its title, its way to be loaded, its own history. */
export class WebViewPageController {
  title: string
  progress = 0
  loading = true
  fault?: WebViewFault
  readonly url: string
  readonly #routeTitle: string
  #view?: PhoneWebView

  constructor(title: string, url: string) {
    this.url = url
    this.#routeTitle = title
    this.title = WebViewRequest.initialTitle(title)
    makeAutoObservable(this)
  }

  get shareTitle() {
    return WebViewRequest.shareTitle(this.title, this.#routeTitle)
  }

  get canGoBack() {
    return this.#view?.canGoBack ?? false
  }

  /** Shows the page in this place. */
  open(place: HTMLElement) {
    this.#view = new PhoneWebView(place, {
      onPageStarted: () => {
        this.fault = undefined
        this.loading = true
        this.progress = 0
      },
      onProgress: (progress) => {
        if (!this.fault) this.progress = progress
      },
      onPageFinished: () => (this.loading = false),
      onTitle: (title) => (this.title = WebViewRequest.documentTitle(title, this.url) ?? this.title),
      onHttpError: () => this.#fail('failed'),
      onResourceError: () => this.#fail('failed'),
      onFramingRefused: () => this.#fail('framingRefused'),
    })
    this.retry()
  }

  retry = () => {
    const address = WebViewRequest.tryParseLoadUri(this.url)
    if (address) this.#view?.load(address.href)
    else this.#fail('failed')
  }

  goBackInPage() {
    this.#view?.goBack()
  }

  release() {
    if (this.canGoBack) coverFrameHistory()
    this.#view?.release()
    this.#view = undefined
  }

  #fail(fault: WebViewFault) {
    this.fault = fault
    this.loading = false
    this.progress = 100
  }
}
