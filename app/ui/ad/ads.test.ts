/*
 * Gives fetchAds one server answer for each row of the table and compares the pictures that are
 * left. A row holds its name, the raw list and the expected images in order.
 */
import { expect, test } from 'vitest'
import { serveApi } from '../../../tests/server.ts'
import { QvDate } from '../../core/date.ts'
import { QvHttp } from '../../core/http.ts'
import { fetchAds } from './ads.ts'

/**
 * A time relative to now: from(-2) lies 120,000 ms back. It is worked out when the table is built,
 * so the rows stay true for two minutes.
 */
const from = (minutes: number) => QvDate.formatDateTime(new Date(Date.now() + minutes * 60_000))

// The text 'null' counts as no picture, and a date that can't be read sets no limit.
test.each<[string, unknown, string[]]>([
  ['no list', undefined, []],
  ['a list that is none', { adMediaUrl: '/a.png' }, []],
  ['rows that are none', [null, 'ad', 7, { adMediaUrl: '/a.png' }], ['/a.png']],
  ['no picture', [{ adNm: 'a' }, { adMediaUrl: 'null' }], []],
  ['not begun', [{ adMediaUrl: '/a.png', adStartdate: from(2) }], []],
  ['over', [{ adMediaUrl: '/a.png', adEnddate: from(-2) }], []],
  ['running', [{ adMediaUrl: '/a.png', adStartdate: from(-2), adEnddate: from(2) }], ['/a.png']],
  ['dates that are none', [{ adMediaUrl: '/a.png', adStartdate: 'soon', adEnddate: null }], ['/a.png']],
])('an ad group with %s', async (_, list, pictures) => {
  await serveApi(() => ({ code: 200, list }))
  await QvHttp.init()
  const ads = await fetchAds('ad', new AbortController().signal)
  expect(ads.map((ad) => ad.image)).toEqual(pictures)
})
