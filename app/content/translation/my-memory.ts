import { fieldsFrom, fieldText, isFields } from '../../core/server/fields.ts'
import { request } from '../../phone/network.ts'
import { besideStudio } from '../../phone/studio.ts'

/** Builds for a real server name the service's origin; otherwise the studio plays it. */
const endpoint = () =>
  String(import.meta.env.VITE_TRANSLATION_ORIGIN ?? (besideStudio() ? '/studio/translator' : ''))

const limits = { connect: 8000, receive: 8000 }
const chunkBytes = 450
const punctuation = '，。！？；、,.!?;'

/** The service's reply to one chunk; empty when it gave none. It learns nothing of the session. */
export async function translateChunk(chunk: string): Promise<string> {
  if (!endpoint()) return ''
  const query = new URLSearchParams({ q: chunk, langpair: 'zh-CN|en' })
  const answer = await request({ method: 'GET', url: `${endpoint()}/get?${query}`, limits })
  const { responseData } = fieldsFrom(await answer.text())
  return answer.status < 300 && isFields(responseData) ? fieldText(responseData.translatedText) : ''
}

/** The text in pieces that the service takes, cut after punctuation where there is some. */
export function chunksOf(text: string): string[] {
  const encoder = new TextEncoder()
  const room = new Uint8Array(chunkBytes)
  // The encoder stops before a code point that doesn't fit whole.
  const fitting = (rest: string) => encoder.encodeInto(rest, room).read
  if (fitting(text) === text.length) return [text]

  const chunks: string[] = []
  for (let rest = text; rest;) {
    const window = rest.slice(0, fitting(rest))
    const afterMark = Math.max(...Array.from(punctuation, (mark) => window.lastIndexOf(mark))) + 1
    const end = afterMark || window.length
    chunks.push(rest.slice(0, end))
    rest = rest.slice(end)
  }
  // A line break after the last full stop has no translation, and would cost the whole text its own.
  return chunks.filter((chunk) => chunk.trim())
}
