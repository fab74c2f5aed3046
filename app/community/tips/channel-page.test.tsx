/*
 * Runs the whole community tab in a browser and works the tips page as a user would: a search that
 * finds nothing is cleared from the empty state, and the report button has to vanish while a
 * keyboard height is set.
 */
import { expect, onTestFinished, test } from 'vitest'
import { page } from 'vitest/browser'
import { show } from '../../../tests/show.tsx'
import { QvSize } from '../../core/screen/size.ts'
import { QvHttp } from '../../core/server/http.ts'
import { QvStorage } from '../../core/storage.ts'
import { TavrinTab } from '../tavrin-tab.tsx'

test('a search without hits can be cleared; the button makes way for the keyboard', async () => {
  await QvStorage.init()
  await QvHttp.init()
  await show(<TavrinTab />)
  await page.getByRole('tab', { name: '爆料' }).click()
  const search = page.getByPlaceholder('搜索爆料内容')
  await search.fill('火星')
  await page.getByRole('button', { name: '清除搜索条件' }).click()
  await expect.element(page.getByText('接娃的老陈')).toBeVisible()
  await expect.element(search).toHaveValue('')

  const report = page.getByText('我要爆料')
  await expect.element(report).toBeVisible()
  // The height lives in shared state, so the callback below sets it back to 0 when the test ends,
  // even by a failed expectation.
  QvSize.keyboard = 300
  onTestFinished(() => void (QvSize.keyboard = 0))
  await expect.element(report).not.toBeVisible()
})
