/*
 * Drives the search page in a browser, from typing to the route it opens. The other two routes
 * draw nothing, so a search is judged by the arguments the navigator was given. History lives in
 * storage, which is made ready before a test adds terms.
 */
import { beforeAll, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { showApp } from '../../../tests/show.tsx'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { QvHttp } from '../../core/server/http.ts'
import { QvStorage } from '../../core/storage.ts'
import { Keyboard } from '../../phone/keyboard.ts'
import { openSearch } from './open-search.ts'
import { HomeSearchStore } from './search-history.ts'
import { HomeSearchPage } from './search-page.tsx'

beforeAll(async () => {
  await QvStorage.init()
  await QvHttp.init()
})

const button = (name: string) => page.getByRole('button', { name, exact: true })

async function showSearch() {
  const app = await showApp([
    { name: '/', page: () => null },
    { name: '/home-search', page: HomeSearchPage },
    { name: '/home-search-results', page: () => null },
  ])
  void openSearch({ scope: 'selvora_touch' })
  await expect.element(page.getByPlaceholder('Discover Selvora')).toHaveFocus()
  return app
}

test('a long history folds to two rows, and goes only after a yes', async () => {
  // The texts begin at 4 characters and grow by two until the phrase runs out, so the chips differ
  // in width and need more than two rows.
  for (let i = 0; i < 12; i++) HomeSearchStore.add(`第${i}个很长很长很长很长很长很长的词`.slice(0, 4 + i * 2))
  const app = await showSearch()
  const chips = () => [...app.querySelectorAll('button')].filter((chip) => chip.textContent.startsWith('第'))
  // Folded chips stay in the document, so they are told apart by visibility and not by whether
  // they exist.
  const seen = () => chips().filter((chip) => chip.checkVisibility({ visibilityProperty: true }))
  expect(new Set(seen().map((chip) => chip.offsetTop)).size).toBe(2)
  await button('展开').click()
  expect(seen().length).toBe(12)

  await button('清空搜索历史').click()
  await button('取消').click()
  await button('清空搜索历史').click()
  expect(chips().length).toBe(12)
  await button('清空').click()
  await vi.waitFor(() => expect(chips()).toEqual([]))
})

test('neither blanks nor the Enter of a composition search, and back closes the keyboard first', async () => {
  const app = await showSearch()
  const field = app.querySelector('input')!
  const enter = (isComposing: boolean) =>
    field.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', isComposing, bubbles: true }))
  await page.getByRole('searchbox').fill('  ')
  enter(false)
  await expect.element(button('搜索')).toBeDisabled()
  await page.getByRole('searchbox').fill(' 海龟 ')
  enter(true)

  // The test browser has no phone keyboard, so a height of 300 makes one count as open for this
  // single back.
  const height = vi.spyOn(Keyboard, 'height', 'get').mockReturnValue(300)
  QvNavigator.maybePop()
  height.mockRestore()
  expect([QvNavigator.currentRoute, document.activeElement === field]).toEqual(['/home-search', false])

  // The field still holds spaces around the word; the arguments show that the term was trimmed.
  enter(false)
  expect(QvNavigator.top?.arguments).toEqual({ keyword: '海龟' })
})
