import { beforeAll, expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { show } from '../../../tests/show.tsx'
import { touch } from '../../../tests/touch.ts'
import { QvHttp } from '../../core/server/http.ts'
import { QvStorage } from '../../core/storage.ts'
import { QvTabsController } from '../../ui/tabs/tabs-controller.ts'
import { QvTabsView } from '../../ui/tabs/tabs-view.tsx'
import { formatChannel } from '../channels/channel-map.ts'
import { HomeTouchPage } from './home-touch-page.tsx'

beforeAll(async () => {
  await QvStorage.init()
  await QvHttp.init()
})

const channel = formatChannel({ subId: 114, subNm: 'SELVORA TOUCH' }, 1)
const share = page.getByRole('button', { name: 'Share Selvora Touch' })

/** Between two other channels. */
async function showChannel() {
  const home = new QvTabsController()
  home.select(1)
  const app = await show(
    <QvTabsView
      controller={home}
      itemCount={3}
      itemBuilder={(i) => i === 1 && <HomeTouchPage channel={channel} />}
    />,
  )
  await expect.element(page.getByText('View all').first()).toBeVisible()
  return { home, pill: () => app.querySelector('[aria-pressed=true]')?.textContent }
}

async function swipe(dx: number) {
  const ended = new Promise((done) => addEventListener('scrollend', done, { capture: true, once: true }))
  const finger = await touch(187 - dx / 2, 600)
  await finger.move(dx, 0)
  await finger.lift()
  await ended
}

test('a swipe turns the pills, and past the first or last one the channels', async () => {
  const { home, pill } = await showChannel()
  await swipe(300)
  await vi.waitFor(() => expect([home.page, pill(), share.query()]).toEqual([0, 'Home', null]))
  home.select(1)
  await expect.element(share).toBeVisible()
  await swipe(-300)
  await vi.waitFor(() => expect([home.page, pill()]).toEqual([1, 'News']))
  await page.getByRole('button', { name: 'Nature', exact: true }).click()
  await swipe(-300)
  await vi.waitFor(() => expect([home.page, pill()]).toEqual([2, 'Nature']))
})

test('the share button makes way while a list scrolls, and comes back', async () => {
  await showChannel()
  const left = () => share.element().getBoundingClientRect().left
  const resting = left()
  const finger = await touch(180, 700)
  await vi.waitFor(async () => {
    await finger.move(0, -20, 2)
    expect(left()).toBeGreaterThan(innerWidth)
  })
  ;(share.element() as HTMLElement).click()
  await finger.lift()
  await vi.waitFor(() => expect(left()).toBe(resting))
  expect(page.getByRole('dialog').query()).toBeNull()
  await share.click()
  await expect.element(page.getByRole('dialog').getByText('Selvora Touch')).toBeVisible()
})
