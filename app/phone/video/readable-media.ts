import { mediaLane } from '../lanes.ts'
import { isApiAddress } from '../network.ts'

/**
 * Finds the addresses under which the page may read a film's pixels, not only show them: its own where the host
 * allows that (CORS), else the gateway's. Each host is asked once, until the signal ends the film.
 */
export function readableMedia(signal: AbortSignal) {
  const hosts = new Map<string, Promise<boolean>>()
  return async (address: string) => {
    const { origin, href } = new URL(address, location.href)
    if (origin === location.origin || isApiAddress(href)) return address
    if (!hosts.has(origin)) hosts.set(origin, allowsReading(href, signal))
    return (await hosts.get(origin)) ? href : `${mediaLane(href)}/download?url=${encodeURIComponent(href)}`
  }
}

async function allowsReading(url: string, signal: AbortSignal) {
  try {
    // Not HEAD: a signed address may hold for GET alone.
    const { body } = await fetch(url, { signal, credentials: 'omit', cache: 'no-store' })
    await body?.cancel()
    return true
  } catch {
    return false
  }
}
