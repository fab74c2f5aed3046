/*
 * Measures the creators' part: what opening and closing an account leaves behind, how soon its
 * page appears, how it rests, and how the feed scrolls.
 */
import { busyShare, reportGrowth, tapUntil } from './frame/costs.ts'
import { openHome } from './frame/phone.ts'
import { ms, percent, report, reportSwipes } from './frame/report.ts'
import { loadRows, measureSwipes } from './frame/swipes.ts'

const { page } = await openHome()
const accountPage = '[data-route="/selvora-hao-account"]'
const account = page.getByRole('button', { name: '半山咖啡笔记', exact: true }).last()

await page.getByRole('tab', { name: 'Selvora号', exact: true }).click()
await page.getByText('在灯塔住了十一年').waitFor()
// Each round waits for a post of the account and then for its page to be gone, so rounds don't
// overlap.
await reportGrowth('opening and closing an account', page, async () => {
  await account.click()
  await page.locator(accountPage).getByText('那些没结果的树').waitFor()
  await page.evaluate(() => history.back())
  await page.locator(accountPage).waitFor({ state: 'detached' })
})
report('a tap on an account shows its page', ms(await tapUntil(account, `${accountPage} h1`)), '100 ms')
await page.waitForTimeout(1500)
report('an account at rest keeps the processor busy', percent(await busyShare(page, 3)), '1 %')
// The measured tap has left the account open for the resting measurement; the feed is needed again
// from here.
await page.evaluate(() => history.back())
await page.waitForTimeout(1500)

await loadRows(page.locator('button[class*=_tile_]:has([class*=_author_])'), 60)
reportSwipes(
  "scrolling the creators' feed",
  await measureSwipes(page, { x: 180, y: 650, dy: -400, times: 12 }),
)
