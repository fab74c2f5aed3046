import { createHash } from 'node:crypto'

/**
 * The Content-Security-Policy of the app: no script runs but its own files and those that stand in its page,
 * whatever HTML from outside gets into it. Players start their workers from blobs.
 */
export function pagePolicy(html = '') {
  const inline = [...html.matchAll(/<script\b[^>]*>([^]*?)<\/script>/gi)]
    .flatMap(([, script]) => script || [])
    .map((script) => ` 'sha256-${createHash('sha256').update(script).digest('base64')}'`)
  return [
    `script-src 'self'${inline.join('')}`,
    "worker-src 'self' blob:",
    "object-src 'none'",
    "base-uri 'none'",
    "frame-ancestors 'none'",
  ].join('; ')
}

/** To the browser the roads are the app's own origin too: nothing that comes by them may run as its code. */
export const isCode = (destination = '') => /script|worker|worklet|style|xslt|object|embed/.test(destination)
