/*
 * Keeps one connection open and hands what arrives to listeners. `connect` closes the old socket,
 * opens a new one and gives it to `keep`, which wires its events and starts the heartbeat; from
 * there frames run through `receive` and `decode` to `messages`. A failed attempt or a lost
 * connection leads to `scheduleReconnect`, which calls `connect` again with the path asked for
 * last. All of this shares the variables of the module, and a number drawn from `generation` tells
 * an attempt that has waited whether it may still change them.
 */
import { openSocket, type PhoneSocket } from '../../phone/socket.ts'
import { DeviceIdService } from './device-id.ts'
import { readJson } from './fields.ts'
import { wbId } from './http.ts'
import { Listeners } from '../listeners.ts'
import { QvToken } from './token.ts'

export type QvSocketStatus = 'disconnected' | 'connecting' | 'connected' | 'error'

const heartbeatSeconds = 25

const messages = new Listeners<unknown>()
const statusChanges = new Listeners<QvSocketStatus>()
const errors = new Listeners<unknown>()

let socket: PhoneSocket | undefined
let connectedUrl: string | undefined
/**
 * The path as it was asked for, placeholders and all: a reconnect fills in the token and user of
 * its own moment. Only `disconnect` empties it, and without it no reconnect is planned.
 */
let requestedPath: string | undefined
let status: QvSocketStatus = 'disconnected'
/**
 * Reconnects planned since a connection last opened or `disconnect` was called; the next delay
 * follows from it.
 */
let attempts = 0
let reconnectTimer: ReturnType<typeof setTimeout> | undefined
let heartbeatTimer: ReturnType<typeof setInterval> | undefined
/** Grows with every connect and disconnect, so that an older one still under way gives up. */
let generation = 0
let currentUid = () => ''

const log = (line: string) => console.debug(`[QvWebSocket] ${line}`)

/** The app's one WebSocket: it keeps itself alive and comes back until it is told to disconnect. */
export const QvWebSocket = {
  messages,
  statusChanges,
  errors,

  get status() {
    return status
  },

  get isConnected() {
    return socket !== undefined && status === 'connected'
  },

  /** The sign-in plugs in here whose socket it is. */
  identify(uid: () => string) {
    currentUid = uid
  },

  /** Fails when the first attempt fails; the next ones follow all the same. */
  async connect(path: string) {
    const url = resolvePath(path)
    // Asking again for the open address keeps the connection; a changed token or user in the
    // address makes a new one.
    if (QvWebSocket.isConnected && connectedUrl === url) return
    const mine = ++generation
    cancelReconnect()
    requestedPath = path
    await closeSocket()
    if (mine !== generation) return
    setStatus('connecting')
    try {
      const headers: Record<string, string> = { wbId: String(wbId), deviceId: await DeviceIdService.getId() }
      const token = QvToken.getToken()
      if (token) headers.token = token
      log(`connecting ${redacted(url)}`)
      const opened = await openSocket(url, headers)
      // The socket opened after a newer `connect` or a `disconnect`: nothing else holds it, so it
      // is closed here.
      if (mine !== generation) return void opened.close()
      keep(opened, url)
    } catch (error) {
      // An overtaken attempt fails silently, or it would plan a reconnect against the newer call.
      if (mine !== generation) return
      log(`connect failed: ${error}`)
      setStatus('error')
      errors.notify(error)
      scheduleReconnect()
      throw error
    }
  },

  async disconnect() {
    generation++
    cancelReconnect()
    requestedPath = undefined
    attempts = 0
    await closeSocket()
    setStatus('disconnected')
  },

  send(message: unknown) {
    if (!socket || !QvWebSocket.isConnected) throw new Error('WebSocket 尚未连接')
    socket.send(JSON.stringify(message))
  },
}

function resolvePath(path: string) {
  const filled = path
    .replaceAll('{wbId}', String(wbId))
    .replaceAll('{uid}', currentUid())
    .replaceAll('{token}', QvToken.getToken())
  // `room/{wbId}` with the id 1 becomes `/room/1`; a full `ws:` or `wss:` address stays as it is.
  return /^(wss?:\/\/|\/)/.test(filled) ? filled : `/${filled}`
}

/** Addresses may carry the session; logs must not. */
const redacted = (url: string) => (QvToken.getToken() ? url.replaceAll(QvToken.getToken(), '…') : url)

function keep(opened: PhoneSocket, url: string) {
  socket = opened
  connectedUrl = url
  attempts = 0
  setStatus('connected')
  log(`connected ${redacted(url)} appHeartbeat=${heartbeatSeconds}s`)
  opened.onMessage = receive
  opened.onError = (error) => {
    log(`error: ${error}`)
    stopHeartbeat()
    errors.notify(error)
    setStatus('error')
  }
  opened.onClose = (code) => {
    // A socket closed on purpose was forgotten before, so only the loss of the current one brings
    // a reconnect.
    if (socket !== opened) return
    log(`closed code=${code}`)
    forgetSocket()
    setStatus('disconnected')
    scheduleReconnect()
  }
  beat()
  heartbeatTimer = setInterval(beat, heartbeatSeconds * 1000)
}

function receive(frame: string | Uint8Array) {
  const message = decode(frame)
  // Plain text and null have no `type` and count as the empty text here, so they go on to the
  // listeners.
  const type = String((message as { type?: unknown } | null)?.type ?? '')
  if (['ping', 'pong', 'heartbeat'].includes(type.trim().toLowerCase())) {
    log(`heartbeat ack: ${JSON.stringify(message)}`)
    return
  }
  log(`recv: ${typeof message === 'string' ? message : JSON.stringify(message)}`)
  messages.notify(message)
}

/** A frame that can't be read is passed on as it came. */
function decode(frame: string | Uint8Array): unknown {
  try {
    return readJson(
      typeof frame === 'string' ? frame : new TextDecoder('utf-8', { fatal: true }).decode(frame),
    )
  } catch {
    return frame
  }
}

function beat() {
  if (!QvWebSocket.isConnected) return
  try {
    QvWebSocket.send({ type: 'ping' })
    log('send: {"type":"ping"}')
  } catch (error) {
    log(`heartbeat send failed: ${error}`)
  }
}

/** After 1, 2, 4, 8 and 16 seconds, then every 30. */
function scheduleReconnect() {
  const path = requestedPath
  if (!path || reconnectTimer) return
  // With 0 attempts it is 2 ** 0 = 1 second, with 4 it is 16; from 5 on, 32 is cut to 30.
  const seconds = Math.min(2 ** Math.min(attempts, 5), 30)
  attempts++
  log(`reconnect in ${seconds}s attempt=${attempts}`)
  reconnectTimer = setTimeout(() => {
    reconnectTimer = undefined
    // `connect` has told the failure and planned the next attempt itself; the catch only keeps the
    // rejection from going unhandled.
    QvWebSocket.connect(path).catch(() => {})
  }, seconds * 1000)
}

function cancelReconnect() {
  clearTimeout(reconnectTimer)
  reconnectTimer = undefined
}

const stopHeartbeat = () => clearInterval(heartbeatTimer)

function forgetSocket() {
  stopHeartbeat()
  socket = undefined
  connectedUrl = undefined
}

async function closeSocket() {
  const closing = socket
  forgetSocket()
  await closing?.close().catch(() => {})
}

function setStatus(next: QvSocketStatus) {
  if (next === status) return
  status = next
  statusChanges.notify(next)
}
