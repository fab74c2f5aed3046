import { apiOrigin, NetworkError } from './network.ts'

export interface PhoneSocket {
  send(text: string): void
  /** Resolves once the connection has ended. */
  close(): Promise<void>
  onMessage?: (frame: string | Uint8Array) => void
  onError?: (error: unknown) => void
  onClose?: (code: number) => void
}

/**
 * Opens a WebSocket of the API server with headers of our own. A page can't set those: it tells them to the
 * gateway in its first frame, and the gateway answers with one frame when the server's socket is open.
 */
export function openSocket(url: string, headers: Record<string, string>): Promise<PhoneSocket> {
  const byGateway = typeof document !== 'undefined'
  return new Promise((done, fail) => {
    const socket = byGateway
      ? new WebSocket(`${location.origin.replace(/^http/, 'ws')}/socket`)
      : new WebSocket(new URL(url, apiOrigin().replace(/^http/, 'ws')), { headers } as never)
    socket.binaryType = 'arraybuffer'

    socket.onopen = () => {
      if (byGateway) socket.send(JSON.stringify({ url, headers }))
      else done(wrap(socket))
    }
    socket.onmessage = () => done(wrap(socket))
    socket.onclose = ({ reason }) => fail(new NetworkError('connection', reason))
  })
}

function wrap(socket: WebSocket): PhoneSocket {
  const phone: PhoneSocket = {
    send: (text) => socket.send(text),
    close: () => {
      socket.close()
      return closed
    },
  }
  const closed = new Promise<void>((done) => {
    socket.onclose = ({ code }) => {
      done()
      phone.onClose?.(code)
    }
  })
  socket.onerror = () => phone.onError?.(new NetworkError('connection'))
  socket.onmessage = ({ data }) => phone.onMessage?.(typeof data === 'string' ? data : new Uint8Array(data))
  return phone
}
