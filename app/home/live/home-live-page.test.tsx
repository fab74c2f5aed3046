/*
 * Checks when the live channel's recommendations are kept and when they are removed, with the page
 * as the first of two pages in a real pager.
 */
import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { show } from '../../../tests/show.tsx'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { QvHttp } from '../../core/server/http.ts'
import { QvStorage } from '../../core/storage.ts'
import { QvTabsController } from '../../ui/tabs/tabs-controller.ts'
import { QvTabsView } from '../../ui/tabs/tabs-view.tsx'
import { HomeLivePage } from './home-live-page.tsx'

test('the recommendations outlast the slow lives above them, but not another channel or tab', async () => {
  await QvStorage.init()
  await QvHttp.init()
  const home = new QvTabsController()
  const app = await show(
    <QvTabsView controller={home} itemCount={2} itemBuilder={(i) => !i && <HomeLivePage />} />,
  )
  const hero = () => app.querySelector('[data-kind=slowLive]')
  const exists = (wanted: boolean) => vi.waitFor(() => expect(Boolean(hero())).toBe(wanted))
  await exists(true)

  // The element itself is kept, so the comparison after the pop fails if the recommendations were
  // removed and built again, even when they look the same.
  const before = hero()!
  before.closest('section')!.querySelector('button')!.click()
  await expect.element(page.getByRole('heading', { name: '慢直播', exact: true })).toBeVisible()
  QvNavigator.pop()
  expect(hero()).toBe(before)

  // Each way of leaving is tried alone: the first changes the pager's page, the second the main
  // tab. Both return to 0, so the second round starts from a visible page.
  for (const showOther of [(i: number) => home.select(i), (i: number) => QvNavigator.switchTab(i)]) {
    showOther(1)
    await exists(false)
    showOther(0)
    await exists(true)
  }
})
