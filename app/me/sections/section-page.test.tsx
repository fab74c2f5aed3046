/*
 * Opens the section, language and navigation pages as a guest and checks the text they show, where
 * they lead and what they store. The shared open function prepares storage, signs out and pushes
 * one route above a blank root.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { showApp } from '../../../tests/show.tsx'
import { AppLanguage } from '../../core/language.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { QvToken } from '../../core/server/token.ts'
import { QvStorage } from '../../core/storage.ts'
import { FavoritesNavPage } from '../favorites/favorites-nav-page.tsx'
import { MineLanguagePage } from '../settings/language-page.tsx'
import { MineSectionPage } from './section-page.tsx'

async function open(route: string, args?: unknown) {
  await QvStorage.init()
  // Signed out on purpose: the first case below expects the request to sign in.
  await QvToken.clearToken()
  const app = await showApp([
    { name: '/', page: () => null },
    { name: '/mine-favorites', page: () => null },
    { name: '/mine-section', page: MineSectionPage },
    { name: '/mine-language', page: MineLanguagePage },
    { name: '/favorites-nav', page: FavoritesNavPage },
  ])
  void QvNavigator.push(route, args)
  return app
}

// Title and body run together in textContent, hence the joined words. No argument means messages.
// 'constructor' is a name that plain objects inherit, and it must still count as an unknown key.
test.each([
  [undefined, '消息登录后查看消息去登录'],
  ['constructor', '消息暂无内容'],
  ['history', '浏览历史还没有浏览记录'],
  ['posts', '随手拍投稿还没有投稿'],
  ['coupons', '观影兑换券有效期至 2026-10-31可用'],
  ['selvora-pending', '我的Selvora号入驻申请审核中'],
])('the section %s reads %s', async (key, words) => {
  const app = await open('/mine-section', key)
  await vi.waitFor(() => expect(app.textContent).toContain(words))
})

test('a section with a page of its own gives way to it', async () => {
  await open('/mine-section', 'favorites')
  // Only two pages remain, so the section page was replaced and does not lie beneath the new one.
  await expect.poll(() => QvNavigator.pages.map(({ name }) => name)).toEqual(['/', '/mine-favorites'])
})

test('a language holds at once and is kept', async () => {
  // Registered before the change, so the language is set back even if the test fails.
  onTestFinished(() => AppLanguage.setMode('zh'))
  await open('/mine-language')
  await page.getByRole('button', { name: 'English' }).click()
  await expect.element(page.getByRole('heading', { name: 'Language' })).toBeVisible()
  await expect.element(page.getByRole('button', { pressed: true })).toHaveTextContent('English')
  await expect.poll(() => QvStorage.get('app_language_mode', 'text')).toBe('en')
})

test('the navigation page lists its arguments in order', async () => {
  const app = await open('/favorites-nav', { b: 2, c: undefined, a: 'x' })
  // The entries are sorted by name, a, b, c, and the undefined one reads as null.
  await vi.waitFor(() => expect(app.querySelector('dl')?.textContent).toBe('axb2cnull'))
})
