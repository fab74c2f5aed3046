/*
 * Measures scrolling through search hits, the growth over repeated searches, and the international
 * channel in motion and at rest. Every search() is paired with a leave(), so that each round
 * starts from the home page again.
 */
import { busyShare, reportGrowth } from './frame/costs.ts'
import { openHome } from './frame/phone.ts'
import { percent, report, reportSwipes } from './frame/report.ts'
import { measureSwipes } from './frame/swipes.ts'

const { page } = await openHome()
/**
 * Looked up anew at each use, so one button name finds the button of whichever screen is on top by
 * then.
 */
const top = page.locator('[data-route][data-top=true]')
const button = (name: string) => top.getByRole('button', { name, exact: true })
const down = { x: 180, y: 650, dy: -400, times: 12 }

async function search() {
  await button('搜索').click()
  await top.getByRole('searchbox').fill('的')
  await page.keyboard.press('Enter')
  await top.locator('mark').first().waitFor()
}

async function leave() {
  // The results lie over the search page and must go first; waiting for each to detach keeps the
  // second click off a leaving screen.
  for (const route of ['/home-search-results', '/home-search']) {
    await button('返回').click()
    await page.locator(`[data-route="${route}"]`).waitFor({ state: 'detached' })
  }
}

await search()
reportSwipes('scrolling the hits of a search', await measureSwipes(page, down))
await leave()
await reportGrowth('searching and going back', page, () => search().then(leave))

await page.getByRole('tab', { name: 'SELVORA TOUCH' }).click()
await page.getByText('View all').first().waitFor()
// The studio draws each picture at its first request.
await measureSwipes(page, { ...down, times: 4 })
// Swipes the other way, back over pictures already requested.
reportSwipes(
  'scrolling the international channel',
  await measureSwipes(page, { ...down, y: 250, dy: 400, times: 3 }),
)
report('… at rest, with its share button, keeps the processor busy', percent(await busyShare(page, 4)))
