import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { showApp } from '../../tests/show.tsx'
import { openArticleDetail } from '../content/open-article-detail.ts'
import { QvHttp } from '../core/server/http.ts'
import { QvStorage } from '../core/storage.ts'
import { ArticleDetailPage } from './article-page.tsx'

test('a creator’s article shows with its author, and one that is gone says so above it', async () => {
  await QvStorage.init()
  await QvHttp.init()
  await showApp([
    { name: '/', page: () => null },
    { name: '/article-detail', page: ArticleDetailPage },
  ])
  openArticleDetail({ id: '7100001', authorUid: 'hao-101' })
  await expect.element(page.getByText(/半山咖啡笔记 · 浏览量4821/)).toBeVisible()
  await expect.element(page.getByRole('heading', { name: '树也要歇一年' })).toBeVisible()
  openArticleDetail({ id: '7100999', authorUid: 'hao-101' })
  await expect.element(page.getByText('内容暂不可用')).toBeVisible()
})
