import { charactersOf } from '../../core/formats/characters.ts'

const words = new Intl.Segmenter('zh', { granularity: 'word' })
const startsNoLine = /^[\s，。、！？；：）》〉】」』”’…·%,.!?;:)\]]/
const endsNoLine = /[（《〈【「『“‘([]$/

/** The text in lines that fit: broken between words, and within one only where it is longer than a line. */
export function breakLines(text: string, fits: (line: string) => boolean): string[] {
  const lines: string[] = []
  for (const piece of phrases(text).flatMap((each) => (fits(each.trim()) ? each : charactersOf(each)))) {
    const joins = lines.length > 0 && fits((lines.at(-1) + piece).trim())
    lines.push(joins ? lines.pop() + piece : piece)
  }
  return lines.map((line) => line.trim()).filter((line) => line)
}

/** The words, each with the punctuation that clings to it. */
function phrases(text: string) {
  const found: string[] = []
  for (const { segment } of words.segment(text)) {
    const clings = found.length > 0 && (startsNoLine.test(segment) || endsNoLine.test(found.at(-1)!))
    found.push(clings ? found.pop() + segment : segment)
  }
  return found
}
