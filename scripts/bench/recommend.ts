/*
 * Measures the recommend page with a playing preview, at rest and while it scrolls, and then
 * hidden behind the Me tab, where it should neither work nor download. Each kind of preview is
 * played once beforehand. The last step goes back and forth between the two tabs, and it needs the
 * Me tab in front when it starts.
 */
import { setTimeout as wait } from 'node:timers/promises'
import { busyShare, reportGrowth } from './frame/costs.ts'
import { openHome } from './frame/phone.ts'
import { median, percent, report, reportSwipes } from './frame/report.ts'
import { measureSwipes } from './frame/swipes.ts'

const { page } = await openHome()
const button = (name: string) => page.getByRole('button', { name, exact: true })
/**
 * Both attributes must be on the same element, so a preview of another kind doesn't end the wait.
 */
const previews = (kind: string) => page.locator(`[data-kind=${kind}][data-playing]`).waitFor()

await button('Watch').click()
// The studio makes each film at its first request.
for (const kind of ['replay', 'slowLive', 'featured']) {
  await page.locator(`[data-kind=${kind}]`).first().scrollIntoViewIfNeeded()
  await previews(kind)
}

report('a playing preview keeps the processor busy', percent(await busyShare(page, 6)))
reportSwipes(
  'scrolling the recommend page with its preview',
  await measureSwipes(page, { x: 180, y: 650, dy: -200, times: 8 }),
)

await button('我的').click()
await wait(2000)
let downloads = 0
// The listener comes two seconds after the change of tab, so requests begun before then are not
// counted. Each address with “/films/” in it adds 1, others 0.
page.on('request', (request) => (downloads += Number(request.url().includes('/films/'))))
/**
 * Three measurements one after the other, so that a single burst of work doesn't decide the
 * result.
 */
const shares = [await busyShare(page, 3), await busyShare(page, 3), await busyShare(page, 3)]
report('the hidden recommend page keeps the processor busy', percent(median(shares)), '1 %')
report('… and downloads in that time', String(downloads), '0')

await reportGrowth('leaving the recommend page and coming back', page, async () => {
  await button('Watch').click()
  // Leaving before a preview plays would measure a page that has not yet started its player.
  await page.locator('[data-playing]').waitFor()
  await button('我的').click()
})
