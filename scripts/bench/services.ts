/*
 * Measures the Services tab: anchors that follow the scroll, jumps between them, the answer to a
 * tap, opening a service, and the tab at rest. All steps share one page and run in order.
 */
import { busyShare, reportGrowth, tapUntil } from './frame/costs.ts'
import { openHome } from './frame/phone.ts'
import { ms, percent, report, reportSwipes } from './frame/report.ts'
import { measureFrames, measureSwipes } from './frame/swipes.ts'

const { page } = await openHome()
const button = (name: string) => page.getByRole('button', { name, exact: true }).last()
const anchor = (name: string) => page.getByRole('tab', { name, exact: true }).last()

await button('服务').click()
await button('垃圾分类').waitFor()
await page.waitForTimeout(2000)

reportSwipes(
  'the anchors following the scroll',
  await measureSwipes(page, { x: 180, y: 650, dy: -120, times: 8 }),
)
/**
 * A dispatched click skips the scrolling into view that a real one would do first, so the movement
 * measured is the page's own. The last jump goes to 推荐, which leaves another anchor than 政务
 * current for the tap below.
 */
const jumps = async () => {
  for (const name of ['推荐', '文旅', '政务', '健康', '推荐']) {
    await anchor(name).dispatchEvent('click')
    await page.waitForTimeout(500)
  }
}
reportSwipes('jumping between anchors', await measureFrames(page, jumps))
const second = 'header [role=tab]:nth-child(2)[aria-selected=true]'
report('a tap on an anchor highlights it', ms(await tapUntil(anchor('政务'), second)), '100 ms')

await reportGrowth('opening a service', page, async () => {
  await button('图书续借').click()
  await button('返回').click()
  await page.getByText('服务详情').waitFor({ state: 'detached' })
})
report('the Services tab at rest', percent(await busyShare(page, 5)), 'idle')
