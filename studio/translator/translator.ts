import { readdirSync, readFileSync } from 'node:fs'
import type { Studio } from '../studio.ts'

const folder = new URL('./texts/', import.meta.url)

/** What the translator knows. Every feature has its file under `texts/`, with lines of "中文 | English". */
const known = new Map(
  readdirSync(folder)
    .flatMap((name) => readFileSync(new URL(name, folder), 'utf8').split('\n'))
    .filter((line) => line.includes(' | '))
    .map((line) => line.split(' | ') as [string, string]),
)

/** The whole text, else sentence by sentence. What it doesn't know comes back as it was. */
function translate(text: string) {
  const [, episode, title] = /^第(\d+)期 (.+)/.exec(text) ?? []
  if (known.has(title)) return `Ep. ${episode}: ${known.get(title)}`
  const sentences = text.split(/(?<=[。！？\n])/).map((sentence) => sentence.trim())
  const parts = known.has(text.trim()) ? [text.trim()] : sentences.filter((sentence) => sentence)
  return parts.every((part) => known.has(part)) ? parts.map((part) => known.get(part)).join(' ') : text
}

/** Plays the translation service. With the setting `translator` at "exhausted" it only answers its warning. */
export function translatorRoutes(studio: Studio) {
  studio.settings.translator = 'working'

  const reply = (text: string, pair: string | null) => {
    if (studio.settings.translator === 'exhausted')
      return 'MYMEMORY WARNING: YOU USED ALL AVAILABLE FREE TRANSLATIONS FOR TODAY'
    if (pair !== 'zh-CN|en') return 'INVALID LANGUAGE PAIR SPECIFIED'
    return Buffer.byteLength(text) > 500 ? 'QUERY LENGTH LIMIT EXCEEDED' : translate(text)
  }
  studio.get('/studio/translator/get', ({ query }) => ({
    responseData: { translatedText: reply(query.get('q') ?? '', query.get('langpair')) },
  }))
}
