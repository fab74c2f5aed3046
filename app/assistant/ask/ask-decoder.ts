import { isFields, parseJson } from '../../core/server/fields.ts'

/** The answer carried no usable text. */
export class QaAskEmpty extends Error {}

type AskMode = 'json' | 'sse' | 'plain'

const looksLikeJson = (text: string) => /^\s*[{[]/.test(text)
/** What a proxy sends in place of its server; an answer holds no more than the tags of a text. */
const isWebPage = (text: string) => /^\s*<(!doctype|html)\b/i.test(text)

/** Turns the bytes of one answer into its text, as early as its format allows. */
export class QaAskDecoder {
  readonly #contentType: string
  #utf8 = new TextDecoder()
  #mode?: AskMode
  /** All of a JSON document, or the unfinished line of an event stream. */
  #buffer = ''
  #done = false

  constructor(contentType?: string) {
    this.#contentType = contentType?.toLowerCase() ?? ''
  }

  static textFromJson(json: string) {
    const text = answerIn(JSON.parse(json))
    if (text === undefined) throw new QaAskEmpty()
    return text
  }

  /** The text that this chunk completes. */
  addBytes(chunk: Uint8Array) {
    return this.addText(this.#utf8.decode(chunk, { stream: true }))
  }

  addText(text: string) {
    if (this.#done || !text) return ''
    this.#mode ??= this.#detect(text)
    if (this.#mode === 'plain') return text
    this.#buffer += text
    if (this.#mode === 'json') return ''
    const lines = this.#buffer.split('\n')
    this.#buffer = lines.pop()!
    return lines.map((line) => this.#consumeSseLine(line)).join('')
  }

  /** What is left after the last chunk. Fails for a JSON document that is broken or holds no answer. */
  finish() {
    const text = this.addText(this.#utf8.decode())
    if (this.#mode === 'json') return QaAskDecoder.textFromJson(this.#buffer)
    return text + this.#consumeSseLine(this.#buffer)
  }

  #detect(text: string): AskMode {
    if (this.#contentType.includes('event-stream')) return 'sse'
    if (this.#contentType.includes('json')) return 'json'
    if (text.trimStart().startsWith('data:')) return 'sse'
    if (isWebPage(text)) throw new QaAskEmpty()
    return looksLikeJson(text) ? 'json' : 'plain'
  }

  #consumeSseLine(line: string) {
    if (this.#done || !line.startsWith('data:')) return ''
    const data = line.replace(/^data: ?|\r$/g, '')
    this.#done = data.trim() === '[DONE]'
    if (this.#done) return ''
    const event = looksLikeJson(data) ? parseJson(data) : undefined
    return event === undefined ? data : (answerIn(event) ?? '')
  }
}

function answerIn(value: unknown): string | undefined {
  if (typeof value === 'string') return value
  if (!isFields(value)) return undefined
  const { code, result } = value
  if (typeof code === 'number' && code !== 200 && code !== 0) return undefined
  if (typeof result === 'string') return result || undefined
  return onlySiteConfig(result) ? undefined : (pickText(result) ?? pickText(value))
}

function pickText(fields: unknown): string | undefined {
  if (!isFields(fields)) return undefined
  return ['content', 'answer', 'text', 'delta', 'reply']
    .map((key) => fields[key])
    .map((value) => (typeof value === 'string' ? value : pickText(value)))
    .find((text) => text)
}

/** Such a result is the client profile, not an answer. */
const onlySiteConfig = (result: unknown) =>
  isFields(result) &&
  'profile' in result &&
  Object.keys(result).every((key) => key === 'profile' || key === 'serverTime')
