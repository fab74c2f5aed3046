import { randomBytes } from 'node:crypto'
import type { IncomingMessage } from 'node:http'

/** Tells the page that this gateway served from everyone else who can reach the port. */
export class Guard {
  /** Each name that the gateway answers to, with the origin that its page then has. */
  #origins = new Map<string, string>()
  #pass: string

  /** `fronts` are the hosts under which a HTTPS server passes requests on to this gateway. */
  constructor(port: number, fronts: string[]) {
    for (const name of ['127.0.0.1', 'localhost']) {
      const { host, origin } = new URL(`http://${name}:${port}`)
      this.#origins.set(host, origin)
    }
    for (const host of fronts) this.#origins.set(host, `https://${host}`)
    // Cookies ignore ports: the name keeps two gateways on one device apart.
    this.#pass = `tidewell-${port}=${randomBytes(18).toString('base64url')}`
  }

  /** Whether the request comes from our own page, or from the person; a link elsewhere may open a page. */
  trusts({ headers }: IncomingMessage, opensPage = false) {
    const own = this.#origins.get(headers.host ?? '')
    if (!own || (headers.origin ?? own) !== own) return false
    const site = headers['sec-fetch-site'] ?? 'none'
    if (site === 'same-origin' || site === 'none') return true
    return opensPage && headers['sec-fetch-mode'] === 'navigate' && headers['sec-fetch-dest'] === 'document'
  }

  /** Whether the request carries the cookie that came with the page. */
  hasPass({ headers }: IncomingMessage) {
    return headers.cookie?.split('; ').includes(this.#pass) ?? false
  }

  passCookie({ headers }: IncomingMessage) {
    const secure = this.#origins.get(headers.host ?? '')?.startsWith('https:')
    return `${this.#pass}; Path=/; HttpOnly; SameSite=Strict${secure ? '; Secure' : ''}`
  }
}
