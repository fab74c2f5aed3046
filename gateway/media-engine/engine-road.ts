import { fork } from 'node:child_process'
import { fileURLToPath } from 'node:url'
import type { WebSocket } from 'ws'
import type { SocketRoad } from '../roads.ts'
import type { EngineNews } from './engine-messages.ts'

const program = fileURLToPath(new URL('engine-process.ts', import.meta.url))

/** Each is a process of some 50 MB. A page needs one, and a second while the first ends. */
export const mostPlayers = 4

/** `/engine` lends the page one player of the native media engine, for as long as it stays connected. */
export function engineRoad(api: URL): SocketRoad {
  const players = new Set<WebSocket>()
  return {
    path: '/engine',
    accept(page) {
      if (players.size >= mostPlayers) {
        tell(page, { news: 'unavailable', reason: 'too many players are open' })
        return page.close()
      }
      players.add(page)
      page.once('close', () => players.delete(page))
      lendPlayer(page, api)
    },
  }
}

const tell = (page: WebSocket, news: EngineNews) => page.send(JSON.stringify(news))

function lendPlayer(page: WebSocket, api: URL) {
  // The engine reads numbers as the process's locale writes them, and wants plain ones.
  const env = { ...process.env, LC_ALL: 'C', no_proxy: '' }
  // Sound systems fill the error output with complaints on a machine without sound.
  const stdio = ['ignore', 'inherit', 'ignore', 'ipc'] as const
  const engine = fork(program, [api.origin], { env, execArgv: [], stdio: [...stdio] })
  engine.on('message', (news: EngineNews) => tell(page, news))
  engine.on('error', (error) => console.error('media engine:', error.message))
  engine.on('exit', (code, signal) => {
    if (signal !== 'SIGKILL') console.error('media engine: ended unexpectedly,', signal ?? `code ${code}`)
    page.close()
  })
  page.on('message', (order) => engine.connected && engine.send(String(order)))
  page.on('close', () => engine.kill('SIGKILL'))
}
