/*
 * Checks the preferences through the browser's own storage, where a value lies as JSON under
 * `tidewell.` and its key. The first test begins with a store that is not open yet, so it has to
 * run before the others, which open it.
 */
import { expect, test, vi } from 'vitest'
import { AppLanguage, resolveDeviceList } from './language.ts'
import { QvStorage } from './storage.ts'
import { QvToken } from './server/token.ts'

test('a value comes back as it was written, and a damaged one costs no other', async () => {
  expect([QvStorage.get('token', 'text'), await QvStorage.set('a', 1)]).toEqual([undefined, false])
  await QvStorage.init()
  // The key is the value as text, so the list lies under `a,b` and the number under `3`.
  for (const value of [true, 3, '三', ['a', 'b']]) expect(await QvStorage.set(`${value}`, value)).toBe(true)
  expect(QvStorage.get('a,b', 'texts')).toEqual(['a', 'b'])
  expect(QvStorage.get('3', 'text')).toBeUndefined()
  await expect(QvStorage.set('half', 0.5)).rejects.toThrow('不支持存储该类型')

  localStorage.setItem('tidewell.三', '{"broken')
  expect([QvStorage.get('三', 'text'), QvStorage.get('true', 'boolean')]).toEqual([undefined, true])
})

test('a full storage is still read, and a token that it can’t keep is told without being shown', async () => {
  localStorage.setItem('tidewell.token', '"earlier"')
  vi.spyOn(localStorage, 'setItem').mockImplementation(() => {
    throw new DOMException('full', 'QuotaExceededError')
  })
  await QvStorage.init()
  expect(QvToken.getToken()).toBe('earlier')
  const failure = await QvToken.setToken('secret')
  vi.restoreAllMocks()
  // This wording means that the write answered false; one that threw would read `写入 token 异常`.
  expect(failure).toMatch(/^写入 token 失败/)
  expect(failure).not.toContain('secret')
})

test('the last language chosen is the one kept', async () => {
  await QvStorage.init()
  AppLanguage.setMode('en')
  AppLanguage.setMode('zh')
  expect(QvStorage.get('app_language_mode', 'text')).toBe('zh')
  // The second list gives `zh` though `en` stands in it, and so does the empty one.
  expect([['en-GB', 'zh-CN'], ['fr-FR', 'en'], []].map(resolveDeviceList)).toEqual(['en', 'zh', 'zh'])
})
