import { Files } from '../../phone/files.ts'
import { isApiAddress, NetworkError, request, type NetworkRequest } from '../../phone/network.ts'
import { DeviceIdService } from './device-id.ts'
import { readEnvelope, type Envelope } from './envelope.ts'
import { HttpError } from './failures.ts'
import type { Fields } from './fields.ts'
import { SessionExpiry } from './session-expiry.ts'
import { showPlainToast } from '../screen/toast.ts'

/** The one tenant of this app. */
export const wbId = 1

type Body = Fields | unknown[] | string | FormData

interface Call {
  method: 'GET' | 'POST'
  path: string
  query?: Fields
  body?: Body
  headers?: Record<string, string>
  limits?: NetworkRequest['limits']
  cancelToken?: AbortSignal
  showErrorMsg?: boolean
}

interface GetOptions {
  data?: Fields
  headers?: Record<string, string>
  cancelToken?: AbortSignal
  /** For what only an account may read, and for a GET that changes something: no guest asks it again. */
  needsAccount?: boolean
}

/** What the client works with from one `init` to the next. */
interface Client {
  deviceId: string
  closed: AbortController
}

let client: Client | undefined
let suspended = false

/** The one road to the API server. */
export const QvHttp = {
  /** Builds the client, unless a working one exists. */
  async init() {
    if (client && !suspended) return
    const deviceId = await DeviceIdService.getId()
    client?.closed.abort()
    client = { deviceId, closed: new AbortController() }
    suspended = false
  },

  /** Ends every request and refuses new ones until the next `init`. */
  suspend() {
    suspended = true
    client?.closed.abort()
  },

  /** A session that has run out keeps nobody from what guests may read: it is asked for once more without it. */
  async get(path: string, options: GetOptions = {}): Promise<Envelope> {
    const { data: query, headers, cancelToken, needsAccount } = options
    const call: Call = { method: 'GET', path, query, headers, cancelToken }
    const token = SessionExpiry.livingToken
    try {
      return await answerOf(call)
    } catch (error) {
      const isRefused = error instanceof HttpError && error.status === 401
      if (!isRefused || needsAccount || token === SessionExpiry.livingToken) throw error
      return answerOf(call)
    }
  },

  post(
    path: string,
    options: { data?: Fields | unknown[]; cancelToken?: AbortSignal; showErrorMsg?: boolean } = {},
  ): Promise<Envelope> {
    const { data: body, cancelToken, showErrorMsg } = options
    return answerOf({ method: 'POST', path, body, cancelToken, showErrorMsg })
  },

  /** Sends one file of the phone; the answer tells its address on the server. */
  async upload(
    localPath: string,
    options: { cancelToken?: AbortSignal; showErrorMsg?: boolean } = {},
  ): Promise<Envelope> {
    const name = localPath.replaceAll('\\', '/').split('/').slice(1).pop() || 'file'
    const body = new FormData()
    body.append('file', await Files.read(localPath), name)
    const limits = { send: 60_000, receive: 60_000 }
    return answerOf({ method: 'POST', path: '/vrk-web/webuser/upload', body, limits, ...options })
  },

  /** Asks the assistant; its answer comes as a stream. */
  postStream(cancelToken: AbortSignal | undefined, body: Fields, headers: Record<string, string>) {
    const limits = { receive: 120_000 }
    return send({ method: 'POST', path: '/vrk-web/qa/ask', body, headers, limits, cancelToken })
  },
}

async function answerOf(call: Call): Promise<Envelope> {
  const answer = await send(call)
  const body = await answer.text().catch((error: unknown) => fail(call, toHttpError(call, error)))
  return readEnvelope(body, call.showErrorMsg ? showPlainToast : undefined)
}

async function send(call: Call) {
  if (!client) throw new Error('QvHttp 尚未初始化')
  if (suspended) throw new HttpError('connection')
  const { closed, deviceId } = client
  const filled = fillMissingAuth(call, deviceId)
  const signal = AbortSignal.any([closed.signal, ...(call.cancelToken ? [call.cancelToken] : [])])
  const answer = await request({ ...filled, limits: call.limits, signal }).catch((error: unknown) =>
    fail(call, toHttpError(call, error)),
  )
  if (answer.status >= 200 && answer.status < 300) return answer
  if (answer.status === 401 && !suspended) SessionExpiry.refused(filled.headers.token)
  return fail(call, new HttpError('badResponse', { status: answer.status }))
}

/** Adds the session, the device and the tenant where the caller left them out. */
function fillMissingAuth(call: Call, deviceId: string) {
  const headers: Record<string, string> = { wbId: String(wbId), ...call.headers }
  // A form's own type names its boundary.
  if (!(call.body instanceof FormData)) headers['Content-Type'] = 'application/json; charset=utf-8'
  // "{token}" is for the gateway to fill in: no address that leaves the page tells it.
  const url = call.path.replaceAll('{wbId}', String(wbId))
  // Whoever else is called learns neither the session nor the device.
  if (isApiAddress(call.path)) {
    headers.token ||= SessionExpiry.livingToken
    headers.deviceId ||= deviceId
  }
  if (!headers.token) delete headers.token
  if (call.method === 'GET') return { method: 'GET', url: withQuery(url, { wbId, ...call.query }), headers }
  return { method: call.method, url, headers, body: withTenant(call.body) }
}

function withQuery(url: string, query: Fields) {
  const pairs = new URLSearchParams()
  for (const [name, value] of Object.entries(query)) {
    for (const each of [value].flat())
      if (each !== undefined && each !== null) pairs.append(name, String(each))
  }
  return `${url}${url.includes('?') ? '&' : '?'}${pairs}`
}

function withTenant(body: Body = {}) {
  if (body instanceof FormData) {
    if (!body.has('wbId')) body.append('wbId', String(wbId))
    return body
  }
  const isMap = typeof body === 'object' && !Array.isArray(body)
  return JSON.stringify(isMap && !('wbId' in body) ? { ...body, wbId } : body)
}

function toHttpError({ cancelToken }: Call, error: unknown) {
  const kind = error instanceof NetworkError ? error.kind : 'unknown'
  // Closing the client cuts the connection; only the caller cancels.
  const isCut = kind === 'cancelled' && !cancelToken?.aborted
  return new HttpError(isCut ? 'connection' : kind, { cause: error })
}

function fail(call: Call, error: HttpError): never {
  if (call.showErrorMsg && error.kind !== 'cancelled' && error.status !== 401) showPlainToast(toastFor(error))
  throw error
}

function toastFor({ kind, status }: HttpError) {
  if (kind === 'connectTimeout') return '连接超时'
  if (kind === 'receiveTimeout') return '响应超时'
  return kind === 'badResponse' ? `服务器错误 ${status}` : '请检查网络连接'
}
