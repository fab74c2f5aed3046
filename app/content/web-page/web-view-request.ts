/** What the in-app web page decides about addresses and titles. */
export const WebViewRequest = {
  initialTitle: (title: string) => title.trim() || '详情',

  shareTitle: (pageTitle: string, routeTitle: string) => routeTitle.trim() || pageTitle.trim() || '详情',

  /** The address, if it is one of the web. */
  tryParseLoadUri: (url: string) => (/^https?:/i.test(url) && URL.canParse(url) ? new URL(url) : undefined),

  /** The document's title, unless it only repeats an address. */
  documentTitle(title: string, pageUrl: string) {
    const trimmed = title.trim()
    const isAddress =
      sameDocument(trimmed, pageUrl) || (/^https?:\/\/[^/]/i.test(trimmed) && URL.canParse(trimmed))
    return trimmed && !isAddress ? trimmed : undefined
  },
}

/** Whether two addresses differ in their fragment at the most. */
function sameDocument(a: string, b: string) {
  const document = (url: string) => (URL.canParse(url) ? new URL(url).href.split('#')[0] : undefined)
  return a === b || (document(a) !== undefined && document(a) === document(b))
}
