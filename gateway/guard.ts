import type { IncomingMessage } from 'node:http'

/**
 * Tells the page that this gateway serves from the other pages in a browser, by what the browser says of a
 * request. It keeps nothing of a run, so that any instance answers any page.
 */
export class Guard {
  /** Each name that the gateway answers to, with the origin that its page then has. */
  #origins = new Map<string, string>()

  /** `fronts` are the hosts under which a HTTPS server passes requests on to this gateway. */
  constructor(port: number, fronts: string[] = []) {
    for (const name of ['127.0.0.1', 'localhost']) {
      const { host, origin } = new URL(`http://${name}:${port}`)
      this.#origins.set(host, origin)
    }
    for (const host of fronts) this.#origins.set(host, `https://${host}`)
  }

  /** Whether the request comes from our own page, or from the person; a link elsewhere may open a page. */
  trusts({ headers }: IncomingMessage, opensPage = false) {
    const own = this.#origins.get(headers.host ?? '')
    if (!own || (headers.origin ?? own) !== own) return false
    const site = headers['sec-fetch-site'] ?? 'none'
    if (site === 'same-origin' || site === 'none') return true
    return opensPage && headers['sec-fetch-mode'] === 'navigate' && headers['sec-fetch-dest'] === 'document'
  }

  /**
   * On a lane our page is another site too, and is known by its origin. Pictures and films name none: any page
   * can show them, as it could from the API server's own address, and none can read them.
   */
  trustsOnLane({ headers, method, url }: IncomingMessage) {
    if (headers.origin) return [...this.#origins.values()].includes(headers.origin)
    const isShown = /^(image|video|audio)$/.test(headers['sec-fetch-dest'] ?? 'image')
    return isShown && method === 'GET' && !!url?.startsWith('/api/')
  }
}
