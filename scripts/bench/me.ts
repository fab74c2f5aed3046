/*
 * Times the tap on the Me tab, once on the first visit and then over five later ones, and measures
 * what opening the settings leaves behind. The first visit must be complete before the others
 * start, as they are to show the tab with its code and data at hand.
 */
import { reportGrowth, tapUntil } from './frame/costs.ts'
import { closePhones, openHome } from './frame/phone.ts'
import { median, ms, report } from './frame/report.ts'

const { page } = await openHome()
const button = (name: string) => page.getByRole('button', { name, exact: true })
/**
 * Leaves out a tab that is inert, so a settings button that waits in the background doesn't count
 * as shown.
 */
const shown = 'main:not([inert]) [aria-label="设置"]'

/**
 * Either the finished tab or its busy placeholder ends the first measurement, whichever comes
 * first.
 */
const frame = `${shown}, main:not([inert]) > [aria-busy]`
report('the Me tab’s frame, with its code still to come', ms(await tapUntil(button('我的'), frame)), '100 ms')
await page.locator(shown).waitFor()
const visits: number[] = []
for (let i = 0; i < 5; i++) {
  await button('首页').click()
  await page.waitForTimeout(500)
  visits.push(await tapUntil(button('我的'), shown))
}
report('the Me tab, with what it knew', ms(median(visits)), '100 ms')

await reportGrowth('opening the settings', page, async () => {
  await button('设置').click()
  await button('返回').click()
  await page.locator('[data-route="/mine-settings"]').waitFor({ state: 'detached' })
})
await closePhones()
