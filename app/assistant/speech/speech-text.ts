import { decodeEntities } from '../../core/formats/entities.ts'
import { timesSign } from '../answer/answer-blocks.ts'
import { stripTags } from '../answer/html-to-markdown.ts'
import { normalizeLumioAnswer } from '../answer/normalize-answer.ts'
import { Verbatim, type Piece } from '../answer/verbatim.ts'

export interface LumioSpeechScript {
  language: 'zh-CN' | 'en-US'
  /** One utterance each. */
  chunks: string[]
}

const longestChunk = 160
const earliestBreak = 20
/** Stands for a star that multiplies, while those that are marks go; no text holds it. */
const times = '\uFDD3'

export function prepareLumioSpeech(answer: string): LumioSpeechScript {
  const text = cleanLumioSpeechText(answer)
  return { language: lumioSpeechLanguage(text), chunks: segmentLumioSpeech(text) }
}

/** The words of an answer, without its marks, addresses and code. */
function cleanLumioSpeechText(answer: string) {
  const verbatim = new Verbatim()
  const text = verbatim.restore(verbatim.hide(normalizeLumioAnswer(answer)), withoutTex)
  const prose = stripTags(text.replace(/```[^]*?(```|$)/g, '\n'))
    .replace(/!\[[^\]]*\]\([^)]*\)/g, '')
    .replace(/\[([^\]]*)\]\([^)]*\)/g, '$1')
    .replace(/<https?:[^>\s]+>/gi, '')
  return decodeEntities(prose, ['&nbsp;', '&amp;', '&lt;', '&gt;', '&quot;'])
    .replace(timesSign, times)
    .replace(/\*\*([^*]+)\*\*/g, '$1')
    .replace(/__([^_]+)__/g, '$1')
    .replace(/(?<!\*)\*(?!\s)([^*\n]+)\*(?!\*)/g, '$1')
    .replace(/`([^`]+)`/g, '$1')
    .split('\n')
    .map(withoutLineMarks)
    .filter((line) => !/^\s*https?:\/\/\S+$/.test(line))
    .join('\n')
    .replace(/[ \t]{2,}/g, ' ')
    .replace(/\n{3,}/g, '\n\n')
    .replaceAll(times, '*')
    .trim()
}

/** A formula on lines of its own is passed over, as code is; one within a sentence loses its marks. */
function withoutTex({ source, tex, isBlock }: Piece) {
  if (tex === undefined) return source
  return isBlock ? '' : tex.replace(/[\\{}]+/g, ' ')
}

const withoutLineMarks = (line: string) =>
  line
    .replace(/^\s{0,3}#{1,6}\s*/, '')
    .replace(/^\s{0,3}>\s?/, '')
    .replace(/^\s*[-*+]\s+/, '')
    .replace(/^\s*\d+[.)]\s+/, '')
    .trimEnd()

function lumioSpeechLanguage(text: string): LumioSpeechScript['language'] {
  const ideographs = text.match(/[\u4E00-\u9FFF]/g)?.length ?? 0
  const letters = text.match(/[A-Za-z]/g)?.length ?? 0
  return letters > 2 * ideographs && (!ideographs || letters >= 12) ? 'en-US' : 'zh-CN'
}

const segmentLumioSpeech = (text: string) =>
  text
    .split(/\n|(?<=[。！？!?])/)
    .flatMap((sentence) => cap(sentence.trim()))
    .flatMap((piece) => piece.trim() || [])

/** Cuts a sentence that is too long for one breath, after a comma or a space where there is one. */
function cap(sentence: string) {
  const rest = [...sentence]
  const pieces: string[] = []
  while (rest.length > longestChunk) {
    const lastBreak = rest.slice(0, longestChunk).findLastIndex((sign) => '，、,;； '.includes(sign))
    pieces.push(rest.splice(0, lastBreak < earliestBreak ? longestChunk : lastBreak + 1).join(''))
  }
  return [...pieces, rest.join('')]
}
