import { expect, test } from 'vitest'
import { WebViewRequest } from './web-view-request.ts'

test.each([
  ['HTTPS://news.test/a', true],
  ['ftp://news.test', false],
  ['javascript:alert(1)', false],
  ['news.test', false],
  ['http://', false],
  ['', false],
])('%s opens: %s', (url, opens) => {
  expect(Boolean(WebViewRequest.tryParseLoadUri(url))).toBe(opens)
})

const page = 'https://news.test/a?b=1'

test.each([
  ['海风集市', '海风集市'],
  ['  ', undefined],
  [`${page}#part`, undefined],
  ['http://other.test', undefined],
  ['report.pdf', 'report.pdf'],
])('a document titled “%s” is shown as %s', (title, shown) => {
  expect(WebViewRequest.documentTitle(title, page)).toBe(shown)
})
