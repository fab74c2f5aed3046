import { readFile } from 'node:fs/promises'
import type { ServerResponse } from 'node:http'
import { join } from 'node:path'
import { setTimeout as wait } from 'node:timers/promises'
import type { Studio } from '../studio.ts'
import { testCard } from './films.ts'
import { mp3, music, narration } from './music.ts'
import { openToAll, sendMedia, sendNothing } from './send-media.ts'
import { hasFfmpeg } from './workshop.ts'

/** A listener who tunes in gets this much at once, as from a real station. */
const headStartSeconds = 12

/** The bytes of the whole frames in so many seconds. */
const bytesOf = (seconds: number) =>
  Math.round((seconds * mp3.bytesASecond) / mp3.frameBytes) * mp3.frameBytes

/** The radio streams, radio replays and voices that `addresses.ts` names. */
export function soundRoutes(studio: Studio) {
  studio.get('/sounds/:kind/:seed/:length.mp3', async (request) => {
    const { kind, seed = '', length } = request.params
    const make = kind === 'voice' ? narration : music
    const loop = await readFile(hasFfmpeg() ? join(await make(seed), 'sound.mp3') : testCard('.mp3'))
    await wait(Math.min(Number(request.query.get('late')) || 0, 60) * 1000)
    if (length === 'live') return broadcast(loop, request.response)
    const seconds = Math.min(Number(length), 7200)
    if (!(seconds > 0)) return sendNothing(request)
    sendMedia(studio, request, Buffer.alloc(bytesOf(seconds), loop), 'audio/mpeg')
  })
}

/** Sends the loop on and on, as fast as it is heard. */
function broadcast(loop: Buffer, response: ServerResponse) {
  if (response.destroyed) return
  response.writeHead(200, { ...openToAll, 'content-type': 'audio/mpeg', 'cache-control': 'no-store' })
  let sent = bytesOf(Date.now() / 1000 - headStartSeconds)
  const catchUp = () => {
    const due = bytesOf(Date.now() / 1000)
    while (sent < due && !response.writableNeedDrain) {
      const at = sent % loop.length
      const piece = loop.subarray(at, at + due - sent)
      response.write(piece)
      sent += piece.length
    }
  }
  catchUp()
  const timer = setInterval(catchUp, 250)
  response.on('close', () => clearInterval(timer))
}
