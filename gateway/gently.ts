import { setTimeout as wait } from 'node:timers/promises'

const portion = 64 << 10
/** So a film begins with some 4 MB a second. */
const pause = 16
const beginning = 2 << 20

/** A film that begins all at once, as from a near server or the disk, holds up a page that scrolls meanwhile. */
export async function* gently(film: AsyncIterable<Buffer>) {
  let sent = 0
  for await (const data of film) {
    for (let from = 0; from < data.length; from += portion) {
      if (sent && sent < beginning) await wait(pause)
      yield data.subarray(from, from + portion)
      sent += portion
    }
  }
}
