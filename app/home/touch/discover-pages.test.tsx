import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { showApp } from '../../../tests/show.tsx'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { demoSets } from '../sample/demo-sets.ts'
import { HomeDiscoverMock } from './discover-mock.ts'
import { HomeDiscoverDetailPage, HomeDiscoverListPage } from './discover-pages.tsx'

const showList = async (categoryId: string) => {
  await showApp([
    { name: '/', page: () => null },
    { name: '/selvora-touch-list', page: HomeDiscoverListPage },
    { name: '/selvora-touch-detail', page: HomeDiscoverDetailPage },
  ])
  void QvNavigator.push('/selvora-touch-list', { categoryId })
}

test('a list opens a list', async () => {
  await showList('food')
  await page.getByRole('button', { name: 'Seafood' }).click()
  await expect.element(page.getByRole('heading', { name: 'Seafood' })).toBeVisible()
})

test('a list opens a story', async () => {
  await showList('ecology')
  await page.getByRole('button', { name: /wildlife/ }).click()
  await expect.element(page.getByText('9,000 species')).toBeVisible()
})

test('every picture that the catalogue and the demo sets name has been drawn', async () => {
  const covers = demoSets.flatMap((set) => set.articles().map(({ cover }) => cover))
  for (const path of [...covers, ...HomeDiscoverMock.all.flatMap(({ image }) => image ?? [])]) {
    expect((await fetch(`/${path}`)).headers.get('content-type'), path).toMatch(/^image/)
  }
})
