import { isApiAddress, NetworkError, piecesOf, request, UnreadableHost } from './network.ts'

export interface WebViewEvents {
  onPageStarted(): void
  /** 0 to 100. */
  onProgress(progress: number): void
  onPageFinished(): void
  /** The document's title is known now. */
  onTitle(title: string): void
  onHttpError(status: number): void
  /** The main document could not be had at all. */
  onResourceError(error: NetworkError): void
  /** The site allows nobody to show it inside a page. */
  onFramingRefused(): void
}

/** The frame itself waits for a slow site about as long. */
const limits = { connect: 30_000, receive: 60_000 }

const local = /^(localhost|127\.|10\.|192\.168\.|172\.(1[6-9]|2\d|3[01])\.|\[)/

/**
 * A frame for web pages from outside. They run with their own origin, can't lead the app away and get no
 * windows or dialogs. A page learns nothing of a frame's answer, so the same address is asked for beside it.
 */
export class PhoneWebView {
  #frame?: HTMLIFrameElement
  #asking?: AbortController
  readonly #place: HTMLElement
  readonly #events: WebViewEvents

  constructor(place: HTMLElement, events: WebViewEvents) {
    this.#place = place
    this.#events = events
  }

  load(url: string) {
    this.release()
    const frame = document.createElement('iframe')
    confineFrame(frame, url)
    frame.onload = () => {
      this.#events.onProgress(100)
      this.#events.onPageFinished()
    }
    this.#frame = frame
    this.#events.onPageStarted()
    this.#place.append(frame)
    void this.#ask(url)
  }

  release() {
    this.#asking?.abort()
    this.#frame?.remove()
    this.#frame = undefined
  }

  async #ask(url: string) {
    const asking = new AbortController()
    this.#asking = asking
    try {
      if (!isApiAddress(url) && local.test(new URL(url).hostname)) return await reach(url, asking.signal)
      const answer = await request({ method: 'GET', url, limits, signal: asking.signal }).catch((error) =>
        error instanceof UnreadableHost ? reach(url, asking.signal) : Promise.reject(error),
      )
      if (!answer) return
      const { status, headers, body } = answer
      if (status >= 400) return this.#events.onHttpError(status)
      if (headers.get('x-framing') === 'refused') return this.#events.onFramingRefused()
      this.#events.onProgress(50)
      // Later documents of the frame keep their titles to themselves.
      const title = await titleOf(body)
      if (this.#frame && title && !asking.signal.aborted) this.#frame.title = title
      this.#events.onTitle(title)
    } catch (error) {
      if (error instanceof NetworkError && error.kind !== 'cancelled') this.#events.onResourceError(error)
    } finally {
      asking.abort()
    }
  }
}

/** Points a frame at a page from outside, which gets no hold on the app. */
export function confineFrame(frame: HTMLIFrameElement, url: string) {
  frame.setAttribute(
    'sandbox',
    `allow-scripts allow-forms ${new URL(url).origin === location.origin ? '' : 'allow-same-origin'}`,
  )
  frame.allow = 'autoplay; fullscreen; encrypted-media'
  frame.referrerPolicy = 'no-referrer'
  frame.title ||= new URL(url).hostname
  frame.src = url
}

/** Where the gateway doesn't ask, as in the local network, the page itself only learns whether somebody answers. */
async function reach(url: string, signal: AbortSignal) {
  await fetch(url, { mode: 'no-cors', signal }).catch((error: unknown) => {
    throw new NetworkError(signal.aborted ? 'cancelled' : 'connection', error)
  })
}

/** Reads no further than to the document's title. */
async function titleOf(body: ReadableStream<Uint8Array> | null) {
  const decoder = new TextDecoder()
  let start = ''
  for await (const chunk of piecesOf(body)) {
    start += decoder.decode(chunk, { stream: true })
    if (/<\/title>/i.test(start) || start.length > 65_536) break
  }
  return new DOMParser().parseFromString(start, 'text/html').title
}
