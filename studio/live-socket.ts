import { WebSocketServer, type WebSocket } from 'ws'
import type { Studio } from './studio.ts'

/** The live rooms' WebSocket: it answers heartbeats and passes messages to everybody in a room. */
export function liveSocket(studio: Studio, onJoin: (room: string) => void) {
  const server = new WebSocketServer({ noServer: true })
  const rooms = new Map<string, Set<WebSocket>>()

  studio.onUpgrade = (request, socket, head) => {
    const room = /^\/vrkWebAppsocket\/1\/([^/]+)\/[^/]*$/.exec(request.url ?? '')?.[1]
    if (!room || !request.headers.deviceid) return void socket.end('HTTP/1.1 404 Not Found\r\n\r\n')
    server.handleUpgrade(request, socket, head, (member) => {
      const members = rooms.get(room) ?? new Set()
      rooms.set(room, members.add(member))
      onJoin(room)
      member.on('close', () => members.delete(member))
      member.on('message', (frame) => {
        if (String(frame).includes('"ping"')) member.send('{"type":"pong"}')
      })
    })
  }

  return {
    listeners: (room: string) => rooms.get(room)?.size ?? 0,

    say(room: string, message: object) {
      for (const member of rooms.get(room) ?? []) member.send(JSON.stringify({ type: 'message', ...message }))
    },
  }
}
