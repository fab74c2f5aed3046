/** A fence that stands on lines of its own; one that is still open reaches to the end. */
const fence = /^[ \t>]*(?<fence>`{3,}|~{3,})[^`\\\n]*$(?:[^]*?\n[ \t>]*\k<fence>[`~]*[ \t]*$|[^]*)/
const inlineCode = /(?<![`\\])(?<ticks>``?)(?!`).+?(?<!`)\k<ticks>(?!`)/
/** No formula reaches over an empty line. A single dollar is a price. */
const formula =
  /\$\$(?<dollars>(?:.|\n(?!\n))+?)\$\$|\\\[(?<brackets>(?:.|\n(?!\n))+?)\\\]|\\\((?<round>.+?)\\\)/
/** One whose end hasn't arrived yet. */
const openFormula = /(?<=^[ \t]*)(?:\$\$|\\\[)(?<open>(?:.|\n(?!\n))*)(?![^])/

/** Most answers have none, and are spared the search. */
const openers = ['`', '~~~', '$$', '\\[', '\\(']
const pieces = new RegExp(
  [fence, inlineCode, formula, openFormula].map(({ source }) => source).join('|'),
  'gm',
)

export interface Piece {
  source: string
  /** The TeX between a formula's delimiters. */
  tex?: string
  /** It has its lines to itself. */
  isBlock: boolean
}

/** Marks are made of code points that are set aside for a program's own use, and stand in no text. */
const marks = /[\uFDD0\uFDD1](\d+)\uFDD2/g
export const hasVerbatim = (line: string) => line.includes('\uFDD2')
export const isVerbatimBlock = (line: string) => line.trimStart().startsWith('\uFDD1')

/** Keeps the code and the formulas of a text out of harm's way while the prose around them is worked on. */
export class Verbatim {
  #pieces: Piece[] = []

  /** The text with a mark in place of each piece. */
  hide(text: string) {
    if (!openers.some((opener) => text.includes(opener))) return text
    return text.replace(pieces, (source: string, ...found) => {
      const { fence, dollars, brackets, round, open } = found.at(-1) as Record<string, string | undefined>
      const start = found.at(-3) as number
      const display = dollars ?? brackets ?? open
      const isBlock = !!fence || (display !== undefined && standsAlone(text, start, start + source.length))
      this.#pieces.push({ source, tex: display ?? round, isBlock })
      return `${isBlock ? '\uFDD1' : '\uFDD0'}${this.#pieces.length - 1}\uFDD2`
    })
  }

  /** Puts the pieces back: as they were, or as `write` has them, which is told what precedes them on their line. */
  restore(text: string, write = (piece: Piece, _before: string) => piece.source): string {
    return text.replace(marks, (_, place: string, start: number) => {
      const before = text.slice(text.lastIndexOf('\n', start) + 1, start)
      return this.restore(write(this.#pieces[Number(place)]!, before))
    })
  }
}

function standsAlone(text: string, start: number, end: number) {
  const before = text.slice(text.lastIndexOf('\n', start) + 1, start)
  return !before.trim() && /^[ \t]*(\n|$)/.test(text.slice(end))
}
