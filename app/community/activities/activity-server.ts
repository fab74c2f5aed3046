import { decodeEntities } from '../../core/formats/entities.ts'
import { userText } from '../../core/server/failures.ts'

/**
 * Runs a call of an activity's client, which then only fails with its own kind of exception: that tells the
 * server's words, or that the network failed. Its message is empty where there is nothing fit to tell.
 */
export async function failingAs<T>(Exception: new (message: string) => Error, call: () => Promise<T>) {
  try {
    return await call()
  } catch (error) {
    throw error instanceof Exception ? error : new Exception(userText(error, ''))
  }
}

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
