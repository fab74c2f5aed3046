import { createHash } from 'node:crypto'
import type { Place } from './settings.ts'

/**
 * The Content-Security-Policy of the app: no script runs but its own files and those that stand in its page,
 * whatever HTML from outside gets into it. Players start their workers from blobs. A page that came by HTTPS may
 * load nothing by plain HTTP, which many a record still names: the browser then asks for the same by HTTPS.
 */
export function pagePolicy(html = '', place: Place = 'device') {
  const inline = [...html.matchAll(/<script\b[^>]*>([^]*?)<\/script>/gi)]
    .flatMap(([, script]) => script || [])
    .map((script) => ` 'sha256-${createHash('sha256').update(script).digest('base64')}'`)
  return [
    `script-src 'self'${inline.join('')}`,
    "worker-src 'self' blob:",
    "object-src 'none'",
    "base-uri 'none'",
    "frame-ancestors 'none'",
    ...(place === 'front' ? ['upgrade-insecure-requests'] : []),
  ].join('; ')
}

/** To the browser the roads are the app's own origin too: nothing that comes by them may run as its code. */
export const isCode = (destination = '') => /script|worker|worklet|style|xslt|object|embed/.test(destination)
