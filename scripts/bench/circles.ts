/*
 * Measures the interest circles with 300 extra posts in one of them: opening and closing it,
 * resting, the tap that opens it and scrolling through its posts. The posts go into the studio's
 * own list before the phone starts and come out at the end.
 */
import { posts } from '../../studio/community/posts.ts'
import { busyShare, reportGrowth, tapUntil } from './frame/costs.ts'
import { openHome } from './frame/phone.ts'
import { ms, percent, report, reportSwipes } from './frame/report.ts'
import { loadRows, measureSwipes } from './frame/swipes.ts'

const grids = posts.filter(({ circleId, attachments }) => circleId && attachments.img.length > 2)
/**
 * Goes round the posts with three or more pictures; each copy needs an id of its own.
 */
const added = Array.from({ length: 300 }, (_, i) => ({
  ...grids[i % grids.length]!,
  id: `circle-${i}`,
  circleId: 'c_island',
}))
posts.push(...added)

const { page } = await openHome()
const island = page.getByRole('button', { name: /^海岛打卡/ })
const circle = '[data-route="/tavrin-interest-circle-detail"]'
const cards = page.locator(`${circle} article`)

await page.getByRole('button', { name: 'Tavrin圈', exact: true }).click()
await page.getByRole('tab', { name: '兴趣圈' }).click()
await reportGrowth('opening a circle', page, async () => {
  await island.click()
  await cards.first().waitFor()
  await page.evaluate(() => history.back())
  await page.locator(circle).waitFor({ state: 'detached' })
})
report('the resting circles keep the processor busy', percent(await busyShare(page, 3)), '1 %')
report('a tap on a circle shows its page', ms(await tapUntil(island, `${circle} [role=tablist]`)), '100 ms')

await loadRows(cards, 300)
reportSwipes(
  "scrolling a circle's 300 posts",
  await measureSwipes(page, { x: 180, y: 650, dy: -400, times: 12 }),
)

// Takes the last 300 off again, which holds only while nothing else is added behind them.
posts.splice(-added.length)
