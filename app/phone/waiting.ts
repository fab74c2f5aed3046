export const pause = (ms: number) => new Promise<void>((done) => setTimeout(done, ms))

/** Settles once what has changed so far is on the screen; at once where there is none, or the app is hidden. */
export async function painted() {
  if (typeof document === 'undefined' || document.hidden) return
  await new Promise<void>((done) => requestAnimationFrame(() => setTimeout(done)))
}

export class TookTooLong extends Error {}

/** Settles like the work, or fails when the time is over; the work goes on by itself. */
export function withLimit<T>(work: Promise<T>, limit: number): Promise<T> {
  let timer: ReturnType<typeof setTimeout>
  const over = new Promise<never>((_, fail) => {
    timer = setTimeout(() => fail(new TookTooLong(`took longer than ${limit} ms`)), limit)
  })
  return Promise.race([work, over]).finally(() => clearTimeout(timer))
}
