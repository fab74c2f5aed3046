import http, { type IncomingMessage } from 'node:http'
import https from 'node:https'
import type { LookupFunction } from 'node:net'
import type { Readable } from 'node:stream'
import type { Limits, Phase } from './limits.ts'
import { LimitExceeded } from './limits.ts'

export interface Question {
  method: string
  headers: Record<string, string>
  limits: Limits
  signal: AbortSignal
  body?: Readable
  /** Without them, the request gets a connection of its own. */
  agent?: ReturnType<typeof keptConnections>
  lookup?: LookupFunction
}

/** Connections for one request after the other. */
export function keptConnections() {
  // Idle ones go before a server would close them, so that no request runs into a closing one.
  const options = { keepAlive: true, timeout: 4000 }
  return { http: new http.Agent(options), https: new https.Agent(options) }
}

/** Sends one request to a server and resolves with the head of its answer, each phase under its own limit. */
export function ask(address: URL, { limits, body, agent, ...options }: Question): Promise<IncomingMessage> {
  return new Promise((done, fail) => {
    const secure = address.protocol === 'https:'
    const pool = agent?.[secure ? 'https' : 'http'] ?? false
    const outgoing = (secure ? https : http).request(address, { ...options, agent: pool })

    let timer: NodeJS.Timeout | undefined
    let answered = false
    const enter = (phase: Phase) => {
      clearTimeout(timer)
      if (!answered) timer = setTimeout(() => outgoing.destroy(new LimitExceeded(phase)), limits[phase])
    }
    const connected = () => {
      enter(outgoing.writableFinished ? 'receive' : 'send')
      // A film may take its time, as long as its pieces go on.
      body?.on('data', () => timer?.refresh())
    }

    enter('connect')
    outgoing.on('socket', (socket) => {
      if (outgoing.reusedSocket) connected()
      else socket.once(secure ? 'secureConnect' : 'connect', connected)
    })
    outgoing.on('finish', () => enter('receive'))
    outgoing.on('response', (answer) => {
      answered = true
      clearTimeout(timer)
      done(answer)
    })
    outgoing.on('error', (error) => {
      clearTimeout(timer)
      fail(error)
    })
    // A server that changes the protocol unasked leaves neither an answer nor an error.
    outgoing.on('upgrade', (_, socket) => {
      socket.destroy()
      outgoing.emit('error', new Error('The server changed the protocol'))
    })
    if (body) body.pipe(outgoing)
    else outgoing.end()
  })
}
