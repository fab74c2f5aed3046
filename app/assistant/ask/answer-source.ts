import { QvHttp, wbId } from '../../core/server/http.ts'
import { QaAskDecoder, QaAskEmpty } from './ask-decoder.ts'
import type { QaPayloadCipher } from './payload-crypto.ts'
import { QaPayloadSession, realToken } from './payload-session.ts'

interface QaAskStream {
  contentType?: string
  body: ReadableStream<Uint8Array>
}

const QvQaAskTransport = {
  async open(cancelToken: AbortSignal, cipher: QaPayloadCipher, token: string): Promise<QaAskStream> {
    const { headers, body } = await QvHttp.postStream(
      cancelToken,
      { wbId, payload: cipher.base64 },
      { token, 'X-Ts': String(cipher.seconds) },
    )
    if (!body) throw new QaAskEmpty()
    return { contentType: headers.get('content-type') ?? undefined, body }
  },
}

export const LumioRemoteSource = {
  /** The pieces of the server's answer as they arrive, none of them empty. The token ends the request. */
  async *answer(question: string, cancelToken: AbortSignal): AsyncGenerator<string> {
    const cipher = await QaPayloadSession.encryptQuery(question)
    cancelToken.throwIfAborted()
    if (!cipher) throw new QaAskEmpty()
    const { contentType, body } = await QvQaAskTransport.open(cancelToken, cipher, realToken())
    const decoder = new QaAskDecoder(contentType)
    const chunks = body.getReader()
    let hasText = false
    for (let isOver = false; !isOver;) {
      const { done, value } = await chunks.read()
      const text = done ? decoder.finish() : decoder.addBytes(value)
      isOver = done
      hasText ||= text.trim() !== ''
      if (text) yield text
    }
    if (!hasText) throw new QaAskEmpty()
  },
}
