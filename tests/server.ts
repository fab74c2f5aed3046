import { createServer, type IncomingMessage, type ServerResponse } from 'node:http'
import type { AddressInfo } from 'node:net'
import { onTestFinished } from 'vitest'
import { setApiRoad } from '../app/phone/network.ts'

export interface SeenRequest {
  method: string
  url: string
  headers: IncomingMessage['headers']
  body: string
}

type Answer = (request: SeenRequest, response: ServerResponse) => unknown

/** An API server for one test, with answers of its own: what `answer` returns is sent as JSON, a text as it is. */
export async function serveApi(answer: Answer) {
  const seen: SeenRequest[] = []
  const server = createServer(async (incoming, response) => {
    let body = ''
    for await (const chunk of incoming) body += chunk
    const request = { method: incoming.method!, url: incoming.url!, headers: incoming.headers, body }
    seen.push(request)
    const value = await answer(request, response)
    if (!response.writableEnded && value !== undefined)
      response.end(typeof value === 'string' ? value : JSON.stringify(value))
  })
  await new Promise<void>((done) => server.listen(0, '127.0.0.1', done))
  const address = `http://127.0.0.1:${(server.address() as AddressInfo).port}`
  setApiRoad(address)
  onTestFinished(() => {
    server.closeAllConnections()
    server.close()
  })
  return { seen, address }
}
