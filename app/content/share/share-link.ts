import { isWebAddress } from '../../core/server/server-link.ts'

/** The product's service site, which shows its content to people without the app. */
export const serviceSite = String(import.meta.env.VITE_SERVICE_SITE ?? 'https://www.tidewell.test')

/** The domains of demo installations, separated by commas: their links are for nobody outside. */
const demoDomains = String(import.meta.env.VITE_DEMO_DOMAINS ?? 'demo.tidewell.test').split(',')
const neverPublic = ['localhost', 'local', '127.0.0.1', '[::1]', 'example', 'example.com', ...demoDomains]
const secrets = ['token', 'access_token', 'auth', 'authorization', 'session', 'sid']
const media = /\.(m3u8|mp4|flv|mpd|ts)$/i

/** The link as it may leave the app; nothing for one that only works here or that carries a session. */
export function publicShareUrl(link?: string): string | undefined {
  const trimmed = link?.trim() ?? ''
  if (!isWebAddress(trimmed) || !URL.canParse(trimmed)) return undefined
  const { hostname, searchParams, pathname } = new URL(trimmed)
  const isSecret = [...searchParams.keys()].some((name) => secrets.includes(name.toLowerCase()))
  const isHere = neverPublic.some((domain) => `.${hostname}`.endsWith(`.${domain.trim().toLowerCase()}`))
  return isHere || isSecret || media.test(pathname) ? undefined : trimmed
}
