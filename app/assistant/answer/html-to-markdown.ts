/** The attributes that stand without a value in what an answer may hold. */
const flags =
  'allowfullscreen|autoplay|border|checked|compact|controls|disabled|hidden|ismap|itemscope|loop|muted|noshade|nowrap|open|playsinline|reversed|selected'
/** After its "<", a tag has a Latin name and nothing but flags and `name=value`: "a<b，而c>d" compares. */
const restOfTag = String.raw`/?[a-z][a-z\d-]*(\s+(${flags}|[\w:.-]+\s*=\s*("[^"]*"|'[^']*'|[^\s"'<>]+)))*\s*/?>|!--[^]*?-->`
const tag = new RegExp(`<(${restOfTag})`, 'gi')
const comparison = new RegExp(`<(?!${restOfTag})`, 'gi')
/** Stands for the "<" of a comparison; no text holds it. */
const less = '\uFDD3'

const lineBreak = /<br\s*\/?>/gi
const knownTag =
  /<\/?(p|br|div|span|strong|b|em|i|h[1-6]|ul|ol|li|a|img|table|tr|td|th|blockquote|pre|code)\b/i

export const stripTags = (html: string) => html.replace(tag, '')
const textOf = (html: string) => stripTags(html).trim()

/** Text without HTML stays as it is. */
export function htmlToMarkdown(text: string) {
  const html = text.replace(comparison, less)
  return knownTag.test(html) ? markdownOf(html).replaceAll(less, '<') : text
}

const markdownOf = (html: string) =>
  stripTags(
    html
      .replace(/<pre\b[^>]*>([^]*?)<\/pre>/gi, (_, code) => `\n\`\`\`\n${textOf(code)}\n\`\`\`\n`)
      .replace(/<img\b[^>]*\bsrc\s*=\s*["']([^"']+)["'][^>]*>/gi, '\n![]($1)\n')
      .replace(/<tr\b[^>]*>([^]*?)<\/tr>/gi, (_, row) => tableRow(row.replace(lineBreak, '；')))
      // A row of a table can't go on in another line.
      .replace(/^[ \t]*\|.*\|/gm, (row) => row.replace(lineBreak, '；'))
      .replace(lineBreak, '\n')
      .replace(/<\/p\s*>/gi, '\n\n')
      .replace(/<p\b[^>]*>/gi, '')
      .replace(
        /<h([1-6])\b[^>]*>([^]*?)<\/h\1>/gi,
        (_, level, title) => `\n${'#'.repeat(level)} ${textOf(title)}\n`,
      )
      .replace(
        /<a\b[^>]*\bhref\s*=\s*["']([^"']+)["'][^>]*>([^]*?)<\/a>/gi,
        (_, address, words) => `[${stripTags(words)}](${address})`,
      )
      .replace(/<\/?(strong|b)\b[^>]*>/gi, '**')
      .replace(/<\/?(em|i)\b[^>]*>/gi, '*')
      .replace(/<li\b[^>]*>([^]*?)<\/li>/gi, (_, item) => `\n- ${textOf(item)}\n`)
      .replace(/<blockquote\b[^>]*>/gi, '\n> ')
      // Without an empty line, what follows would still belong to the quotation or to the last item.
      .replace(/<\/blockquote\s*>/gi, '\n\n')
      .replace(/<\/[uo]l\s*>/gi, '\n'),
  )

function tableRow(row: string) {
  const cells = [...row.matchAll(/<t[dh]\b[^>]*>([^]*?)<\/t[dh]>/gi)].flatMap(
    ([, cell]) => textOf(cell!) || [],
  )
  return cells.length ? `\n| ${cells.join(' | ')} |\n` : '\n'
}
