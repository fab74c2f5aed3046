import { fork } from 'node:child_process'
import { fileURLToPath } from 'node:url'
import type { SocketRoad } from '../roads.ts'
import type { EngineNews } from './engine-messages.ts'

const program = fileURLToPath(new URL('engine-process.ts', import.meta.url))

/** `/engine` lends the page one player of the native media engine, for as long as it stays connected. */
export const engineRoad = (api: URL): SocketRoad => ({
  path: '/engine',
  accept(page, { headers }) {
    const tell = (news: EngineNews) => page.send(JSON.stringify(news))
    // To a page that came through a public front, the sound would come out of the server.
    if (!/^(localhost|127\.0\.0\.1)(:|$)/.test(headers.host ?? '')) {
      tell({ news: 'unavailable', reason: 'the page runs on another device' })
      return page.close()
    }
    // The engine reads numbers as the process's locale writes them, and wants plain ones.
    const env = { ...process.env, LC_ALL: 'C', no_proxy: '' }
    // Sound systems fill the error output with complaints on a machine without sound.
    const stdio = ['ignore', 'inherit', 'ignore', 'ipc'] as const
    const engine = fork(program, [api.origin], { env, execArgv: [], stdio: [...stdio] })
    engine.on('message', tell)
    engine.on('error', (error) => console.error('media engine:', error.message))
    engine.on('exit', (code, signal) => {
      if (signal !== 'SIGKILL') console.error('media engine: ended unexpectedly,', signal ?? `code ${code}`)
      page.close()
    })
    page.on('message', (order) => engine.connected && engine.send(String(order)))
    page.on('close', () => engine.kill('SIGKILL'))
  },
})
