/**
 * Sends what a user wrote, but not twice: the server may have taken a message whose answer was lost. So what was
 * tried before is first looked for among what `findArrived` knows, which answers as `send` would have.
 */
export function sendOnce<Message, Answer>(
  send: (message: Message) => Promise<Answer>,
  findArrived: (message: Message) => Promise<Answer | undefined>,
) {
  const unanswered = new Set<string>()
  return async (message: Message): Promise<Answer> => {
    const written = JSON.stringify(message)
    const arrived = unanswered.has(written) ? await findArrived(message).catch(() => undefined) : undefined
    unanswered.add(written)
    const answer = arrived ?? (await send(message))
    unanswered.delete(written)
    return answer
  }
}

/** Whether something is new enough to be what was just sent, and no older one with the same words. */
export const isJustSent = (time: Date) => Date.now() - +time < 30 * 60_000
