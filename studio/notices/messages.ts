/*
 * Reads the system messages once, at import, and serves them in pages; ages count from that
 * moment, not from the request.
 */
import { readFileSync } from 'node:fs'
import { forUser } from '../accounts/accounts.ts'
import { hour, stamp } from '../clock.ts'
import { success, type Studio } from '../studio.ts'

const readStates: Record<string, number> = { unread: 0, read: 1 }

const messages = readFileSync(new URL('messages.txt', import.meta.url), 'utf8')
  .split('\n')
  .filter((line) => line && !line.startsWith('#'))
  .map((line, i) => {
    // All five parts are needed: without a content, `replaceAll` throws while loading.
    const [age, sender, state, title, content] = line.split('|').map((part) => part.trim())
    // Ids fall from 9100 and each row is another 433 seconds older, so rows of equal age keep the
    // file's order.
    return {
      id: 9100 - i,
      msgTitle: title,
      msgContent: content.replaceAll('\\n', '\n'),
      msgFromUname: sender || 'Tidewell',
      msgType: sender ? 2 : 1,
      msgRead: readStates[state] ?? null,
      createTime: stamp(Date.now() - Number(age) * hour - i * 433_000),
    }
  })

/** Every account has the same system messages. */
export function messageRoutes(studio: Studio) {
  studio.get(
    '/vrk-web/message/system_message',
    forUser(({ query }) => {
      // Missing, zero or unreadable numbers fall back to the defaults. Page 2 of 10 takes rows 10
      // to 19.
      const current = Number(query.get('page')) || 1
      const size = Number(query.get('limit')) || 10
      const records = messages.slice((current - 1) * size, current * size)
      const total = messages.length
      return success({ page: { records, current, size, total, pages: Math.ceil(total / size) } })
    }),
  )
}
