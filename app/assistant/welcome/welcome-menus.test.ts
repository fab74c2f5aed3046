import { expect, test } from 'vitest'
import { parseLumioChips, pickLumioSuggestBatch } from './welcome-menus.ts'

test('the chips are the named leaves of the menu, each once, with web icons only', () => {
  const children = [{ sname: ' ', lname: '天气', iconUrl: 'HTTPS://a.test/1' }, null, { label: '天气' }, {}]
  const menu = [{ sname: '组', children }, { verTitle: 7, children: [], iconUrl: '//a.test/2' }, '字']
  expect(parseLumioChips({ menu })).toEqual([
    { name: '天气', iconUrl: 'HTTPS://a.test/1' },
    { name: '7', iconUrl: '' },
  ])
  expect(parseLumioChips({ result: { menu } })).toEqual([])
})

test('a batch takes the questions that weren’t shown before it repeats one', () => {
  const batch = pickLumioSuggestBatch(['a', 'b', 'c', 'd', 'e'], ['a', 'b ', 'c'])
  expect(batch.toSorted().join('')).toMatch(/^[abc]de$/)
  expect(pickLumioSuggestBatch(['a', ' a', '', 'b']).toSorted()).toEqual(['a', 'b'])
})
