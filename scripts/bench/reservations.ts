/*
 * Compares a start without reservations with one that has 50 in localStorage, by the code fetched
 * and by the processor use of the resting Me tab. The sizes are read before the tab is opened, so
 * what the tap fetches stays out of them.
 */
import type { Page } from 'playwright-core'
import { busyShare } from './frame/costs.ts'
import { closePhones, newPhone } from './frame/phone.ts'
import { percent, report } from './frame/report.ts'

// Each on a phone of its own: a reloaded page would be charged for clearing up the one before it.
for (const count of [0, 50]) {
  const { page, address } = await newPhone()
  // The list is stringified here to cross into the page and again inside it, so the stored value
  // is a JSON string that itself holds JSON.
  if (count)
    await page.addInitScript(
      (list) => localStorage.setItem('tidewell.mine_appointments', JSON.stringify(list)),
      JSON.stringify(Array.from({ length: count }, (_, place) => reservation(place + 1))),
    )
  await page.goto(address)
  await page.waitForFunction(() => performance.getEntriesByName('home-interactive').length)
  await page.waitForTimeout(1000)
  report(`${count} reservations: code and styles that a start fetches`, await fetchedCode(page))
  await page.getByRole('button', { name: '我的', exact: true }).click()
  await page.waitForTimeout(3000)
  report(
    `${count} reservations: the resting Me tab keeps the processor busy`,
    percent(await busyShare(page)),
    '1 %',
  )
  await closePhones()
}

function reservation(inDays: number) {
  // Reservation 1 starts a day from now and number 50 in fifty days, each for half an hour, so
  // none has begun during the run.
  const start = Date.now() + inDays * 86_400_000
  const times = { startsAt: new Date(start), endsAt: new Date(start + 1_800_000) }
  return { id: `tv_${inDays}`, contentId: inDays, title: '晚间新闻', ...times }
}

async function fetchedCode(page: Page) {
  const sizes = await page.evaluate(() =>
    (performance.getEntriesByType('resource') as PerformanceResourceTiming[])
      .filter(({ name }) => name.includes('/code/'))
      .map(({ encodedBodySize }) => encodedBodySize),
  )
  // Bodies of 2048 and 1024 bytes give "3.0 KB"; no match gives "0.0 KB".
  return `${(sizes.reduce((sum, size) => sum + size, 0) / 1024).toFixed(1)} KB`
}
