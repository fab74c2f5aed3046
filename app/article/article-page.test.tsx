/*
 * Opens the article page in a browser, over an app whose root page is empty, and checks what a
 * reader finds there. One test opens an article that exists and then one that doesn't; the other
 * follows a half-written comment through a closed sheet, a sign-in and a change of accounts.
 */
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { showApp } from '../../tests/show.tsx'
import { become, signInAtStudio } from '../../tests/signed-in.ts'
import { openArticleDetail } from '../content/open-article-detail.ts'
import { QvNavigator } from '../core/navigator/navigator.ts'
import { QvHttp } from '../core/server/http.ts'
import { QvStorage } from '../core/storage.ts'
import { ArticleDetailPage } from './article-page.tsx'

const openApp = () =>
  showApp([
    { name: '/', page: () => null },
    { name: '/article-detail', page: ArticleDetailPage },
  ])

test('a creator’s article shows with its author, and one that is gone says so above it', async () => {
  await QvStorage.init()
  await QvHttp.init()
  await openApp()
  openArticleDetail({ id: '7100001', authorUid: 'hao-101' })
  await expect.element(page.getByText(/半山咖啡笔记 · 浏览量4821/)).toBeVisible()
  await expect.element(page.getByRole('heading', { name: '树也要歇一年' })).toBeVisible()
  openArticleDetail({ id: '7100999', authorUid: 'hao-101' })
  await expect.element(page.getByText('内容暂不可用')).toBeVisible()
})

test('a half-written comment outlasts its sheet and a guest’s sign-in, and shows to nobody but its writer', async () => {
  await become('')
  await openApp()
  openArticleDetail({ id: '7100001', authorUid: 'hao-101' })
  const write = () => page.getByRole('button', { name: '说两句…' }).click()
  // A locator is looked up anew at each use, so this one also finds the field of a sheet opened
  // later.
  const field = page.getByRole('textbox')
  await write()
  await field.fill('看海的人')
  QvNavigator.maybePop()
  // As a tapped reminder does.
  QvNavigator.home()
  await signInAtStudio('13971400001')
  await write()
  await expect.element(field).toHaveValue('看海的人')
  // The sheet is still open here: its field must change its words with the account, without being
  // opened again.
  await signInAtStudio('13971400002')
  await expect.element(field).toHaveValue('')
  await field.fill('看山的人')
  await signInAtStudio('13971400001')
  await expect.element(field).toHaveValue('看海的人')
})
