import { decodeEntities } from '../../core/formats/entities.ts'
import { htmlToMarkdown, looksLikeHtml } from './html-to-markdown.ts'
import { isCjk, isTokenLine, joinTokenLines } from './token-lines.ts'
import { isVerbatimBlock, Verbatim } from './verbatim.ts'

/**
 * Tidy Markdown for whatever a model sends, and for any beginning of it: escaped or full-width marks, HTML,
 * a token a line. Code and formulas stay as they came.
 */
export function normalizeLumioAnswer(answer: string) {
  const verbatim = new Verbatim()
  let text = unescape(verbatim.hide(answer.replace(/\r\n?/g, '\n').replace(/^\uFEFF|[\uFDD0-\uFDD2]/g, '')))
  if (looksLikeHtml(text)) text = htmlToMarkdown(text)
  // Escaped line ends and HTML may have brought further code to light.
  text = verbatim.hide(text)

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
      .replace(/\uFEFF|\u200B|\u200C|\u200D/g, '')
      .replaceAll('＊', '*')
      .replaceAll('＃', '#')
      .replace(/\\([*#_])/g, '$1'),
  )

/** A heading starts a line; "C#" and "#tag" are none. */
const breakInlineHeadings = (text: string) =>
  text.replace(/([^\n#])(#{1,6})([ \t]*)(\S)/g, (all, before, marks, gap, next) => {
    const opensTitle = gap || isCjk(next) || /\d/.test(next)
    const stays = marks === '#' && (/[A-Za-z0-9]/.test(before) || !opensTitle)
    return stays ? all : `${before}\n${marks}${gap}${next}`
  })

function finishMarkdown(text: string) {
  const spaced = text.replace(/^(#{1,6}(?=[^#\s])|[-*+](?=[\d\u4E00-\u9FFF]))/gm, '$1 ')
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
