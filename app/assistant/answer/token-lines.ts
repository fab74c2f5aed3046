import { hasVerbatim, isVerbatimBlock } from './verbatim.ts'

export const isCjk = (character = '') => /^[\u4E00-\u9FFF]/.test(character)

const isHeadingMark = (token: string) => /^#{1,6}$/.test(token)

/** Whether a trimmed line is one token of a model that sends each on a line of its own. */
export function isTokenLine(line: string) {
  if (/\s/.test(line) || isStructural(line) || hasVerbatim(line)) return false
  return /^(#{1,6}|\*{1,3}|_{1,3}|.{1,2}|[A-Za-z0-9'’"“”.,!?;:，。！？、；：—–-]+)$/u.test(line)
}

const isStructural = (line: string) =>
  isVerbatimBlock(line) || (!isHeadingMark(line) && /^(#|>|```|!\[|[-*+]\s|\d+\.\s|\|.*\|)/.test(line))

export function joinTokenLines(lines: string[]) {
  const parts: string[] = []
  /** All decisions look only at the end of what stands, so that a long answer costs no more for each token. */
  let end = ''
  for (const line of lines) {
    const part = nextPart(end, line)
    parts.push(part)
    end = (end + part).slice(-8)
  }
  return parts.join('').trim()
}

function nextPart(end: string, line: string) {
  const token = line.trim()
  const newLine = !end || end.endsWith('\n') ? '' : '\n'
  if (!token) return !end || /([-*+]|\d\.)\s*$|\n\n$/.test(end) ? '' : `${newLine}\n`
  if (isStructural(token)) return `${newLine}${token}\n`
  if (!end) return token
  const last = end.at(-1)!
  const startsLine =
    (isHeadingMark(token) && last !== '#') ||
    (token === '-' && (isCjk(last) || '。！？.!?'.includes(last))) ||
    (/^\d{1,2}$/.test(token) && '。！？'.includes(last))
  if (startsLine) return newLine + token
  const isGlued =
    sticks(token) || (isCjk(last) && isCjk(token)) || followsOpen(end) || mdGlue(last) || mdGlue(token[0]!)
  return !isGlued && last !== ' ' && (/^\s/.test(line) || !isCjk(token)) ? ` ${token}` : token
}

const mdGlue = (character: string) => '#*_`[]()'.includes(character)

/** Punctuation, and the end of an English contraction. */
const sticks = (token: string) => /^(['’](ve|re|ll|m|d|s|t)|[!?,.:;，。！？、；：]+["”’]?)$/i.test(token)

const followsOpen = (end: string) => /(^|[ "“„«‘'([])["“„«‘'([]$/.test(end)
