import { decodeEntities } from '../../core/formats/entities.ts'
import { HttpError, userText } from '../../core/server/failures.ts'
import { fieldNumber } from '../../core/server/fields.ts'
import { expiredText } from '../../core/server/session-expiry.ts'

/**
 * Runs a call of an activity's client, which then only fails with its own kind of exception: that tells the
 * server's words, or that the network or the session failed. Its message is empty where there is nothing fit to tell.
 */
export async function failingAs<T>(
  Exception: new (message: string, options?: ErrorOptions) => Error,
  call: () => Promise<T>,
) {
  try {
    return await call()
  } catch (error) {
    throw error instanceof Exception ? error : new Exception(wordsOf(error), { cause: error })
  }
}

const wordsOf = (error: unknown) =>
  error instanceof HttpError && error.status === 401 ? expiredText : userText(error, '')

/** Which page the server says it has answered, and whether more follow. */
export function placeOfPage(current: unknown, count: unknown, asked: number) {
  const page = fieldNumber(current) ?? asked
  return { page, hasMore: page >= 1 && page < (fieldNumber(count) ?? page) }
}

export const oneLine = (html: unknown) => surveyVotePlainText(html, { singleLine: true })

/** The words in a piece of the server's HTML. They may hold a "<": show them as text only. */
export function surveyVotePlainText(html: unknown, { singleLine = false } = {}) {
  const marked = typeof html === 'object' ? '' : String(html ?? '')
  const plain = decodeEntities(marked.replace(/<br\s*\/?>|<\/p\s*>/gi, '\n').replace(/<[^>]*>/g, ''))
  if (singleLine) return plain.replace(/\s+/g, ' ').trim()
  return plain
    .replace(/[ \t]*\n[ \t]*/g, '\n')
    .replace(/\n{3,}/g, '\n\n')
    .trim()
}
