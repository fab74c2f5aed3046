/*
 * Measures the list of lives: changing its category, resting, the answer to a tap and scrolling.
 */
import { busyShare, reportGrowth, tapUntil } from './frame/costs.ts'
import { openHome } from './frame/phone.ts'
import { ms, percent, report, reportSwipes } from './frame/report.ts'
import { measureSwipes } from './frame/swipes.ts'

const { page } = await openHome()
const button = (name: string) => page.getByRole('button', { name, exact: true })
const tab = (name: string) => page.getByRole('tab', { name, exact: true })

/**
 * Returns once no progress bar is visible, which is also so when none has appeared.
 */
async function choose(chip: string) {
  await button(chip).tap()
  await page.getByRole('progressbar').waitFor({ state: 'hidden' })
}

// By finger: a mouse that rests on the list would be looked under at every frame.
await button('Watch').tap()
await tab('直播').tap()
await button('正在直播').waitFor()

// Each round ends on 直播回放, so the next one changes the category twice again.
await reportGrowth('changing the category of the lives', page, async () => {
  await choose('正在直播')
  await choose('直播回放')
})
report('the list of ended lives keeps the processor busy', percent(await busyShare(page, 3)), '1 %')
report('a tap on a category answers', ms(await tapUntil(button('全部'), '[role=progressbar]')), '100 ms')
// The tap above only waited for the progress bar; scrolling needs the list itself.
await page.getByText('23.5万次观看').waitFor()
reportSwipes('scrolling the lives', await measureSwipes(page, { x: 180, y: 650, dy: -400, times: 5 }))
