/** A "<" followed by a blank is a comparison. */
const knownTag =
  /<(\/\s*)?(p|br|div|span|strong|b|em|i|h[1-6]|ul|ol|li|a|img|table|tr|td|th|blockquote|pre|code)\b/i

export const looksLikeHtml = (text: string) => knownTag.test(text)

const stripTags = (html: string) => html.replace(/<(?!\s)[^>]+>/g, '')
const textOf = (html: string) => stripTags(html).trim()

export function htmlToMarkdown(html: string) {
  return stripTags(
    html
      .replace(/<pre\b[^>]*>([^]*?)<\/pre>/gi, (_, code) => `\n\`\`\`\n${textOf(code)}\n\`\`\`\n`)
      .replace(/<img\b[^>]*\bsrc\s*=\s*["']([^"']+)["'][^>]*>/gi, '\n![]($1)\n')
      .replace(/<tr\b[^>]*>([^]*?)<\/tr>/gi, (_, row) => tableRow(row))
      .replace(/<br\s*\/?>/gi, '\n')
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
}

function tableRow(row: string) {
  const cells = [...row.matchAll(/<t[dh]\b[^>]*>([^]*?)<\/t[dh]>/gi)].flatMap(
    ([, cell]) => textOf(cell!) || [],
  )
  return cells.length ? `\n| ${cells.join(' | ')} |\n` : '\n'
}
