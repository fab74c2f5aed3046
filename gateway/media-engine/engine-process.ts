import type { EngineNews, EngineOrder } from './engine-messages.ts'
import { loadLibmpv } from './libmpv.ts'
import { MpvPlayer } from './mpv-player.ts'
import { startPublicProxy } from './public-proxy.ts'

// The native engine runs in a process of its own: if it crashes, the gateway lives on.

const tell = (news: EngineNews) => void process.send?.(news)

/** Not `process.exit`: that waits for the engine's event thread, which sleeps until something happens. */
const end = () => process.kill(process.pid, 'SIGKILL')
process.on('disconnect', end)

try {
  const libmpv = loadLibmpv()
  process.env.http_proxy = await startPublicProxy(process.argv[2]!)
  const player = new MpvPlayer(libmpv, process.env.TIDEWELL_AUDIO, tell)
  process.on('message', async (text: string) => {
    const order: EngineOrder = JSON.parse(text)
    try {
      await player.obey(order)
      tell({ news: 'reply', id: order.id })
    } catch (error) {
      tell({ news: 'reply', id: order.id, failure: (error as Error).message })
    }
  })
  tell({ news: 'ready' })
} catch (error) {
  process.send!({ news: 'unavailable', reason: (error as Error).message } satisfies EngineNews, end)
}
