/*
 * Checks which links publicShareUrl lets out of the app: a link comes back trimmed or as
 * undefined.
 */
import { expect, test } from 'vitest'
import { publicShareUrl } from './share-link.ts'

// Hosts match by whole labels, so myexample.com passes although example.com does not; media
// endings count in the path, not in the query.
test.each([
  [' https://news.test/a ', 'https://news.test/a'],
  ['https://news.test/a?Token=1', undefined],
  ['http://127.0.0.1:8420/a', undefined],
  ['https://www.example.com/a', undefined],
  ['https://myexample.com/a', 'https://myexample.com/a'],
  ['https://news.test/live.M3U8?x=1', undefined],
  ['http://printer.local/a', undefined],
  ['http://[::1]:8420/a', undefined],
  ['https://h5.Demo.tidewell.test/a', undefined],
  ['https://news.test/play?file=a.mp4#top', 'https://news.test/play?file=a.mp4#top'],
  ['ftp://news.test/a', undefined],
  ['assets/a.png', undefined],
  [undefined, undefined],
])('%s leaves the app as %s', (link, shared) => {
  expect(publicShareUrl(link)).toBe(shared)
})
