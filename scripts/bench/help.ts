/*
 * Measures three served pages: how evenly the first scrolls, how soon a tap shows the frame of
 * each, and what repeated openings of the first leave behind. All of it starts from the tab that
 * holds the three buttons, so each step ends with back.
 */
import { reportGrowth, tapUntil } from './frame/costs.ts'
import { ms, report, reportSwipes } from './frame/report.ts'
import { frameOf, openServedPages } from './frame/served-pages.ts'
import { measureSwipes } from './frame/swipes.ts'

/**
 * The order counts: openServedPages opens the first entry, and the wait for firstRecord and the
 * first back rely on that.
 */
const pages = { 记录: '/mine-feedback-records', 帮助: '/mine-help', 反馈: '/mine-feedback' }
const { page, button, back } = await openServedPages(pages)
const firstRecord = page.getByText('新闻频道全屏后黑屏')
await firstRecord.waitFor()
await page.waitForTimeout(2000)
reportSwipes('scrolling the feedback', await measureSwipes(page, { x: 180, y: 650, dy: -400, times: 10 }))
await back(pages.记录)

for (const [name, route] of Object.entries(pages)) {
  report(`a tap shows the frame of ${route}`, ms(await tapUntil(button(name), frameOf(route))), '100 ms')
  await back(route)
}
await reportGrowth('opening the feedback records', page, async () => {
  await button('记录').click()
  await firstRecord.waitFor()
  await back(pages.记录)
})
