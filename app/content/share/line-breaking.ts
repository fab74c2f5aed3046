import { charactersOf } from '../../core/formats/characters.ts'

const words = new Intl.Segmenter('zh', { granularity: 'word' })
const shortestLine = 3
const startsNoLine = /^[\s，。、！？；：）》〉】」』”’…·%,.!?;:)\]]/
const endsNoLine = /[（《〈【「『“‘([]$/

/** The text in lines that fit: broken between words, and within one only where it is longer than a line. */
export function breakLines(text: string, fits: (line: string) => boolean): string[] {
  const holds = (pieces: string[]) => fits(pieces.join('').trim())
  const lines: string[][] = []
  for (const piece of phrases(text).flatMap((each) => (holds([each]) ? each : charactersOf(each)))) {
    const line = lines.at(-1)
    if (line && holds([...line, piece])) line.push(piece)
    else lines.push([piece])
  }
  // A last line of a character or two looks lost: it gets company from the line above.
  const [above = [], last = []] = lines.length > 1 ? lines.slice(-2) : []
  while (above.length > 1 && last.join('').length < shortestLine && holds([above.at(-1)!, ...last]))
    last.unshift(above.pop()!)
  return lines.map((line) => line.join('').trim()).filter((line) => line)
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
