/*
 * Draws once in the lottery and measures its light, then the page at rest and what repeated
 * openings leave behind, and at last scrolls the candidates of a vote. The steps build on one
 * another: the first tap on the draw button leads to the sign-in, and only the tap after it starts
 * the light that is measured. The lottery has to be left before reportGrowth, which opens it anew
 * in each round.
 */
import { signInAsSample } from '../../tests/sample-account.ts'
import { busyShare, reportGrowth } from './frame/costs.ts'
import { openHome } from './frame/phone.ts'
import { ms, percent, report, reportSwipes } from './frame/report.ts'
import { measureFrames, measureSwipes } from './frame/swipes.ts'

const { page } = await openHome()
/**
 * Pages lie over one another in the document, and the last match belongs to the one opened last.
 */
const button = (name: string) => page.getByRole('button', { name, exact: true }).last()
const leave = async (route: string) => {
  await page.evaluate(() => history.back())
  await page.locator(`[data-route="${route}"]`).waitFor({ state: 'detached' })
}

await button('Tavrin圈').click()
await page.getByText('幸运抽奖').click()
await button('立即抽奖').click()
await signInAsSample(page)
await button('知道了').click()

await button('立即抽奖').click()
// No locator meanwhile: it would search the page in every frame. The light runs for 4.9 seconds.
const light = await measureFrames(page, () => page.waitForTimeout(4500))
// Frames are 16.7 ms apart, so 17 ms leaves no room for a single one that is missed.
report("the lottery's light: longest frame", ms(light.worst), '17 ms')
report(`the lottery's light: late frames of ${light.frames}`, percent(light.late), '0 %')
await button('知道了').click()
await page.waitForTimeout(1500)
report('the lottery at rest', percent(await busyShare(page, 3)), 'idle')
await leave('/tavrin-lottery')

await reportGrowth('opening the lottery', page, async () => {
  await page.getByText('幸运抽奖').click()
  // A trial waits until the button could be clicked but doesn't click it, so no round starts a
  // draw.
  await button('立即抽奖').click({ trial: true })
  await leave('/tavrin-lottery')
})

await page.getByText('文明投票').click()
await page.getByText('寻找身边的文明榜样').click()
await page.getByText('林海燕').waitFor()
await page.waitForTimeout(1500)
reportSwipes('scrolling 25 candidates', await measureSwipes(page, { x: 180, y: 680, dy: -250, times: 5 }))
