/*
 * Feeds raw server items to `articleRow` and compares only the fields that a case names. The cases
 * show how it chooses between rival fields, when one type gives way to another, and what becomes
 * of values of the wrong kind.
 */
import { expect, test } from 'vitest'
import { articleRow } from './article-row.ts'

/**
 * Null and the text null drop out and the number 7 becomes '7', so three pictures remain of five
 * entries.
 */
const maps = '[{"url":"","picUrl":"a.jpg"},{"img":"b.jpg"},null,"null",{"src":7}]'

test.for<[string, Record<string, unknown>, Partial<ReturnType<typeof articleRow>>]>([
  ['an id of 0 gives way', { fkId: 0, miId: 12 }, { id: '12' }],
  ['the text null too', { fkId: ' NULL ', miId: '12' }, { id: '12' }],
  ['the first id counts', { fkId: 'a7', miId: 12 }, { id: 'a7' }],
  ['no cover called null', { mmNewCover: 'null', miCover: 'a.jpg' }, { thumb: 'a.jpg' }],
  ['no source called null', { miOrigin: 'null' }, { origin: '' }],
  ['a text with a cover', { miType: 4, miCover43: 'a.jpg' }, { type: 'cover' }],
  ['a text without one', { miType: '4', miCover: null }, { type: 'text' }],
  ['an unknown kind', { miType: 5 }, { type: undefined }],
  ['views', { miViewCnt: '1200', baseViewCnt: 8800.7 }, { hits: 10000 }],
  ['views that are none', { miViewCnt: '12.5', baseViewCnt: Infinity }, { hits: 0 }],
  ['on top by a number', { isTop: 1 }, { isTop: true }],
  ['not by a text', { isTop: '1' }, { isTop: false }],
  ['a moment as a number', { pubDate: Date.UTC(2020, 5, 5, 12) }, { datetime: '2020-06-05 20:00:00' }],
  [
    'wrong kinds',
    { miLtitle: {}, miOrigin: ['a'], miType: {}, pubDate: [] },
    { title: '', origin: '', datetime: '' },
  ],
  [
    'a gallery of its covers',
    { miType: 12, miCover43: 'a', miCover11: 'b', miCover169: 'c', pictures: 'd' },
    { type: 'multi_cover', imgs: ['a', 'b', 'c'] },
  ],
  [
    'a gallery of its pictures',
    { miType: '12', miCover43: 'a', miCover11: 'b', pictures: 'a.jpg, b.jpg,,c.jpg,d.jpg' },
    { type: 'multi_cover', imgs: ['a.jpg', 'b.jpg', 'c.jpg'] },
  ],
  ['pictures in JSON', { miType: 12, pictures: maps }, { imgs: ['a.jpg', 'b.jpg', '7'] }],
  ['broken JSON', { miType: 12, pictures: '[{"url":' }, { type: 'cover', imgs: [] }],
])('%s', ([, item, row]) => {
  expect(articleRow(item)).toMatchObject(row)
})
