import { makeAutoObservable } from 'mobx'
import { coverFrame } from '../../core/navigator/system-back.ts'
import { AppRuntimeConfig } from '../../core/server/runtime-config.ts'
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
  url: string
  readonly #configKey?: string
  readonly #routeTitle: string
  #view?: PhoneWebView

  constructor(title: string, url: string, configKey?: string) {
    this.url = url
    this.#configKey = configKey
    this.#routeTitle = title
    this.title = WebViewRequest.initialTitle(title)
    makeAutoObservable(this)
  }

  get shareTitle() {
    return WebViewRequest.shareTitle(this.title, this.#routeTitle)
  }

  /** Shows the page in this place. */
  open(place: HTMLElement) {
    this.#view = new PhoneWebView(place, {
      onPageStarted: () => this.#start(),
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
    if (this.url || !this.#configKey) this.#load()
    else void this.#findAddress(this.#configKey)
  }

  async #findAddress(configKey: string) {
    this.#start()
    await AppRuntimeConfig.retry('重试网页')
    this.url = AppRuntimeConfig.get(configKey) ?? ''
    this.#load()
  }

  #start() {
    this.fault = undefined
    this.loading = true
    this.progress = 0
  }

  #load() {
    const address = WebViewRequest.tryParseLoadUri(this.url)
    if (address) this.#view?.load(address.href)
    else this.#fail('failed')
  }

  release() {
    this.#view?.release()
    this.#view = undefined
  }

  #fail(fault: WebViewFault) {
    // Nobody would see it step back behind the notice.
    coverFrame()
    this.#view?.release()
    this.fault = fault
    this.loading = false
    this.progress = 100
  }
}
