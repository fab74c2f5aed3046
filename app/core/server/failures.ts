import type { NetworkFault } from '../../phone/network.ts'
import { text } from '../language.ts'
import { QvToast } from '../screen/toast.ts'
import { QvToken } from './token.ts'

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

/** What the user is told of a failure: the server's own words, that the network failed, or else the fallback. */
export function userText(error: unknown, fallback: string) {
  if (error instanceof HttpError) return text('网络异常，请稍后重试', 'Network error. Please try again later')
  return (error instanceof ApiFailure && error.message.trim()) || fallback
}

/**
 * Toasts why something failed that only a signed-in user can begin. If the session has ended under it,
 * that was reason enough, and has told of itself.
 */
export function toastUnlessExpired(words: string) {
  if (QvToken.getToken()) QvToast.show(words)
}
