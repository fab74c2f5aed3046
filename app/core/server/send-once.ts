import { digest } from '../digest.ts'
import { KeptMap } from '../kept-map.ts'
import { HttpError } from './failures.ts'

/** Between this phone's clock and the server's, which may tell only the minute. */
const tolerance = 2 * 60_000

/** When each message without an answer was first tried. The app may have been closed while it was on its way. */
const unanswered = new KeptMap<number>('unanswered_messages')

/**
 * Sends what a user wrote, but not twice: the server may have taken a message whose answer was lost. So what was
 * tried before is first looked for: `findArrived` answers as `send` would have, if the server has got the message
 * `since` the first try.
 */
export function sendOnce<Message, Answer>(
  send: (message: Message) => Promise<Answer>,
  findArrived: (message: Message, since: Date) => Promise<Answer | undefined>,
) {
  return async (message: Message): Promise<Answer> => {
    const written = digest(JSON.stringify(message))
    const tried = unanswered.get(written)
    const arrived = tried
      ? await findArrived(message, new Date(tried - tolerance)).catch(unlessUnheard)
      : undefined
    if (!tried) unanswered.set(written, Date.now())
    const answer = arrived ?? (await send(message))
    unanswered.delete(written)
    return answer
  }
}

/** While the network fails nobody can tell, though it may carry the message a moment later: the user tries again. */
function unlessUnheard(error: unknown): undefined {
  if (error instanceof HttpError && error.kind !== 'badResponse') throw error
}
