import { expect, test } from 'vitest'
import { Loaded } from './loaded.ts'

test('a failure is no empty answer, keeps what had loaded, and an overtaken answer changes nothing', async () => {
  let answer: Promise<string[]> = Promise.reject(new Error('down'))
  const rows = new Loaded(() => answer)
  expect([await rows.refresh(), rows.value, rows.failure]).toEqual(['failed', undefined, 'data'])

  answer = Promise.resolve(['a'])
  expect([await rows.refresh(), rows.value, rows.failure]).toEqual(['success', ['a'], undefined])

  const slow = Promise.withResolvers<string[]>()
  answer = slow.promise
  const overtaken = rows.refresh()
  answer = Promise.reject(new Error('down'))
  await rows.refresh()
  slow.resolve(['late'])
  expect([await overtaken, rows.value, rows.failure]).toEqual(['failed', ['a'], 'data'])
})
