/*
 * Turns the frames of a page's socket into calls on one block cache that all sockets share. Each
 * socket has its own map from the page's numbers to sources, so two pages may use the same number.
 */
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import type { SocketRoad } from '../roads.ts'
import { BlockCache, type VideoSource } from './block-cache.ts'
import type { CacheOrder, CacheQuestion, CacheReply } from './cache-messages.ts'

const ownTemporary = join(tmpdir(), `tidewell-${process.getuid?.() ?? 'files'}`)

/** `/video-cache` lends the page the block cache. Its sources end with its socket. */
export function videoCacheRoad(api: URL, temporary = ownTemporary): SocketRoad {
  const cache = new BlockCache(api, temporary)
  return {
    path: '/video-cache',
    accept(page) {
      const sources = new Map<number, VideoSource>()

      async function obey(message: CacheOrder | CacheQuestion): Promise<CacheReply['answer'] | void> {
        if (message.order === 'measure') return cache.measure()
        if (message.order === 'clear') return cache.clear().then(() => true)
        const source = sources.get(message.source)
        if (message.order === 'address') return source?.playbackUrl()
        if (message.order === 'hold') return source?.holdDownloads(message.held)
        // Both `release` and `acquire` come here: a number that is taken again first gives up its
        // old source.
        source?.release()
        sources.delete(message.source)
        if (message.order === 'acquire')
          sources.set(
            message.source,
            cache.acquire(encodeURIComponent(message.id), new URL(message.url).href),
          )
      }

      page.on('message', async (frame) => {
        try {
          const { question, ...message } = JSON.parse(String(frame))
          // A failed question is still answered, as `JSON.stringify` leaves out an undefined
          // `answer`. Only a frame that can't be read, or a reply that can't be sent, closes the
          // socket.
          const answer = await obey(message).catch(() => undefined)
          if (question) page.send(JSON.stringify({ question, answer }))
        } catch {
          page.close()
        }
      })
      page.on('close', () => sources.forEach((source) => source.release()))
    },
  }
}
