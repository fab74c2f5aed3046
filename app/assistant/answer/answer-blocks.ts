import { Verbatim, type Piece } from './verbatim.ts'

/** After an empty line, unless what follows is indented and so belongs to a list's item. */
const paragraphEnd = /\n\s*\n(?=\S)/
/** Before a list's item whose number, if any, doesn't depend on the items above it. */
const itemEnd = /\n(?=(?:[-*+]|(?!1\.)\d+\.) )/
const longList = 400
/** Chinese has no blank after an address, and the renderer would take the rest of the sentence for a part of it. */
const linkOrBareAddress =
  /\[[^[\]\n]*\]\([^()\n]*\)|(https?:\/\/[\w!#$%&+,./:;=?@~-]+)(?=\**[，。！？、；：（）“”「」】》])/gi
/** "2*15*1.2" and "3人*2天*(1+5%)" multiply, and have no italics. An address stays as it is. */
export const timesSign = /(?<=\d([a-z]{1,2}|\p{L}|%)?[)）]?)\*(?=[(（]?\d)(?<!:\/\/[!-~]*)/giu

/** What an HTML table leaves: rows without the line that makes a table of them. */
const looseRows = /(?:^\|.+\|[ \t]*(?:\n+|$(?![^]))){2,}/gm

/**
 * Cuts Markdown into blocks that can be rendered each by itself, so that a growing answer costs only its last
 * one. Formulas come out between the double dollars that the renderer knows.
 */
export function answerBlocks(markdown: string) {
  const verbatim = new Verbatim()
  const text = verbatim
    .hide(markdown)
    .replace(linkOrBareAddress, (link, address) => (address ? `<${address}>` : link))
    .replace(timesSign, '\\*')
    .replace(looseRows, tableOf)
  // Footnotes and links by reference reach across blocks.
  const blocks = /^\[[^\]\n]+\]:/m.test(text) ? [text] : text.split(paragraphEnd).flatMap(cutList)
  return blocks.filter((block) => block).map((block) => verbatim.restore(block, withDollars))
}

function tableOf(rows: string) {
  const [head = '', ...rest] = rows.trim().split(/\s*\n\s*/)
  if (/^[|:\s-]+$/.test(rest[0]!)) return rows
  return `\n${[head, head.replace(/[^|]+/g, ' --- '), ...rest].join('\n')}\n\n`
}

function cutList(block: string) {
  const parts: string[] = []
  for (const item of block.split(itemEnd)) {
    if (parts.length && parts.at(-1)!.length < longList) parts.push(`${parts.pop()}\n${item}`)
    else parts.push(item)
  }
  return parts
}

function withDollars({ source, tex, isBlock }: Piece, indent: string) {
  if (tex === undefined) return source
  const lines = tex.trim().split(/\s*\n\s*/)
  return isBlock ? ['$$', ...lines, '$$'].join(`\n${indent}`) : `$$ ${lines.join(' ')} $$`
}
