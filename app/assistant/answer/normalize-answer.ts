import { decodeEntities } from '../../core/formats/entities.ts'
import { htmlToMarkdown } from './html-to-markdown.ts'
import { isCjk, isTokenLine, joinTokenLines } from './token-lines.ts'
import { isVerbatimBlock, Verbatim } from './verbatim.ts'

/**
 * Tidy Markdown for whatever a model sends, and for any beginning of it: escaped or full-width marks, HTML,
 * a token a line. Code and formulas stay as they came.
 */
export function normalizeLumioAnswer(answer: string) {
  const verbatim = new Verbatim()
  const plain = answer.replace(/\r\n?/g, '\n').replace(/^\uFEFF|[\uFDD0-\uFDD3]/g, '')
  // Escaped line ends and HTML may bring further code to light.
  let text = verbatim.hide(htmlToMarkdown(unescape(verbatim.hide(plain))))

  const lines = text.split('\n')
  const tokens = lines.filter((line) => isTokenLine(line.trim())).length
  const isTokenStream = tokens > 0 && tokens >= 0.6 * verbatim.restore(text).match(/\S.*/g)!.length
  if (isTokenStream) text = joinTokenLines(lines)
  return verbatim.restore(finishMarkdown(breakInlineHeadings(text))).trim()
}

const unescape = (text: string) =>
  decodeEntities(
    text
      .replaceAll('\\n', '\n')
      // A joiner holds the people of a family emoji together.
      .replace(/\uFEFF|\u200B|\u200C|\u200D(?!\p{Extended_Pictographic})/gu, '')
      .replaceAll('＊', '*')
      .replaceAll('＃', '#')
      .replace(/\\([*#_])/g, '$1'),
  )

/** A heading starts a line; "C#", "#tag" and "#1 号线" are none. */
const breakInlineHeadings = (text: string) =>
  text.replace(/([^\n#])(#{1,6})([ \t]*)(\d+[.、]|\S)/g, (all, before, marks, gap, next) => {
    const opensTitle = gap || isCjk(next) || /\d./.test(next)
    const stays = marks === '#' && (/[A-Za-z0-9]/.test(before) || !opensTitle)
    return stays ? all : `${before}\n${marks}${gap}${next}`
  })

/** The mark of a heading or an item that lacks its blank. "#1 号线" is no heading, and "*一句话*" no item. */
const crampedMark =
  /^(#(?=\d+[.、]|[^\d#\s])|#{2,6}(?=[^#\s])|[-+](?=[\d\u4E00-\u9FFF])|\*(?=[\d\u4E00-\u9FFF])(?!([^*\n]|\*\*)*\*(?!\*)))/gm

function finishMarkdown(text: string) {
  const spaced = text.replace(crampedMark, '$& ')
  return glueListMarkers(spaced)
    .replace(/\*\*([^*\n]+)\*\*/g, '<<B>>$1<<E>>')
    .replaceAll('**', '')
    .replace(/<<[BE]>>/g, '**')
}

/** A marker alone on its line takes the next text as its item. */
const glueListMarkers = (text: string) =>
  text.replace(/^([-*+]|\d+\.)[^\S\n]*\n\s*(?=(\S.*))/gm, (all, marker, next) =>
    /^(([-*+]|\d+\.)(\s|$)|#)/.test(next) || isVerbatimBlock(next) ? all : `${marker} `,
  )
