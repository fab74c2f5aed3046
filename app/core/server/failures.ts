import type { NetworkFault } from '../../phone/network.ts'
import { text } from '../language.ts'

/** A request that brought no usable answer: the network's fault, or a status outside 200–299. */
export class HttpError extends Error {
  readonly kind: NetworkFault | 'badResponse'
  readonly status?: number

  constructor(kind: HttpError['kind'], options: { status?: number; cause?: unknown } = {}) {
    super(options.status ? `HTTP ${options.status}` : kind, { cause: options.cause })
    this.kind = kind
    this.status = options.status
  }
}

/** An answer in which the server said no. The message is meant for the user. */
export class ApiFailure extends Error {}

/** How a page shows a failed load. */
export type QvRequestFailure = 'network' | 'data'

/** Nothing for a cancelled or expired request: the user is not told of those. */
export function classifyRequestFailure(error: unknown): QvRequestFailure | undefined {
  if (!(error instanceof HttpError)) return 'data'
  if (error.kind === 'cancelled' || error.status === 401) return undefined
  return error.kind === 'connection' ? 'network' : 'data'
}

/** A 401 has ended the session: the second call goes without a token, which is enough for most lists. */
export const askAgainAsGuest = <T>(ask: () => Promise<T>) =>
  ask().catch((error: unknown) => {
    if (error instanceof HttpError && error.status === 401) return ask()
    throw error
  })

/** What the user is told of a failure: the server's own words, that the network failed, or else the fallback. */
export function userText(error: unknown, fallback: string) {
  if (error instanceof HttpError) return text('网络异常，请稍后重试', 'Network error. Please try again later')
  return (error instanceof ApiFailure && error.message.trim()) || fallback
}
