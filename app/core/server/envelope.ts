import { ApiFailure } from './failures.ts'
import { isFields, parseJson } from './fields.ts'

/** An answer of the API server: `code`, a text, and the fields that its caller knows. */
export type Envelope = Record<string, any>

/** The answer when its code says success; else fails with the server's own words. */
export function readEnvelope(body: string, showRefusal?: (text: string) => void): Envelope {
  const envelope = parseJson(body)
  if (!isFields(envelope)) throw new ApiFailure('响应格式异常')
  const { code = -1 } = envelope
  if (typeof code !== 'number') throw new TypeError(`code is not a number: ${typeof code}`)
  if ([200, 0].includes(Math.trunc(code))) return envelope
  const words = [envelope.msg, envelope.message].find(
    (said) => said !== undefined && typeof said !== 'object',
  )
  const text = String(words ?? '请求失败')
  showRefusal?.(text)
  throw new ApiFailure(text)
}
