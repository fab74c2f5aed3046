import type { IncomingMessage } from 'node:http'

/** `receive` is the wait for the answer's head, and then for each next piece of its body. */
export type Phase = 'connect' | 'send' | 'receive'
export type Limits = Record<Phase, number>

export class LimitExceeded extends Error {
  phase: Phase
  constructor(phase: Phase) {
    super(`The ${phase} limit was exceeded`)
    this.phase = phase
  }
}

/** The limits in milliseconds that the page set for this request: `fetch` has none of its own. */
export function limitsOf({ headers }: IncomingMessage): Limits {
  const read = (phase: Phase) => {
    const asked = Number(headers[`x-limit-${phase}`] ?? 10_000)
    return Number.isFinite(asked) ? Math.min(Math.max(asked, 1000), 600_000) : 10_000
  }
  return { connect: read('connect'), send: read('send'), receive: read('receive') }
}
