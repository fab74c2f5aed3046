/*
 * Times a small request and the opening of the login page in two rounds, each on a newly opened
 * home page. The second round calls hangForty before it measures and names the first as its
 * budget, so the two pairs of rows are to be read against each other. Both measurements run inside
 * slowly.
 */
import { hangForty, lendRoad, type WithRoad } from '../../tests/hanging.ts'
import { openHome, slowly } from './frame/phone.ts'
import { median, ms, report } from './frame/report.ts'

// A call and a page on a quiet line, and while twenty calls and twenty pictures hang.

declare const network: WithRoad['network']

for (const hanging of [false, true]) {
  const { page, studio } = await openHome()
  await page.getByRole('button', { name: '我的', exact: true }).click()
  await lendRoad(page)
  if (hanging) await hangForty(page, studio)
  await page.waitForTimeout(1000)
  const [when, budget] = hanging ? ['while forty hang', 'as without'] : ['on a quiet line', '']

  await slowly(page, async () => {
    const calls = await page.evaluate(async () => {
      const times: number[] = []
      for (let i = 0; i < 9; i++) {
        const start = performance.now()
        // The number gives each request an address of its own, and text() keeps the clock running
        // until the body has been read.
        await (await network.request({ method: 'GET', url: `/studio/settings?${i}` })).text()
        times.push(performance.now() - start)
      }
      return times
    })
    report(`a call ${when}`, ms(median(calls)), budget)

    const start = performance.now()
    // A dispatched event skips the checks of a real click, which waits for the button to be
    // visible and to stand still.
    await page.getByText('登录 / 注册').dispatchEvent('click')
    await page.waitForFunction(() => document.querySelector('[data-route="/login"] input'))
    report(`the login page ${when}`, ms(performance.now() - start), budget)
  })
  await page.close()
}
