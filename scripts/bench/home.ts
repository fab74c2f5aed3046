/*
 * Measures the home page at rest, in its feed, between its channels and on the way to the search
 * page. The four functions share one page and run in the order of their calls, so each has to
 * leave the home tab in front for the next. Their results go to the report as they come.
 */
import { setTimeout as wait } from 'node:timers/promises'
import { busyShare, reportGrowth, tapUntil } from './frame/costs.ts'
import { openHome } from './frame/phone.ts'
import { median, ms, percent, report, reportSwipes } from './frame/report.ts'
import { measureSwipes } from './frame/swipes.ts'

const { page } = await openHome()
const button = (name: string) => page.getByRole('button', { name, exact: true })

await measureRest()
await measureFeed()
await measureChannels()
await measurePages()

async function measureRest() {
  // The start's garbage is collected some seconds after it.
  await wait(8000)
  report('the resting home page keeps the processor busy', percent(await busyShare(page, 20)), '5 %')
  await button('我的').tap()
  await wait(1500)
  report('… and behind another tab', percent(await busyShare(page)), '1 %')
  // The feed, the channels and the search button are all looked for on this tab.
  await button('首页').tap()
}

async function measureFeed() {
  // Down to some 300 rows first, so that they are all there.
  // Not by the wheel: a mouse that rests on the page costs every frame what no phone pays.
  const list = page.locator('[class*=_scroll_]').first()
  for (let i = 0; i < 60; i++) {
    await list.evaluate((list) => list.scrollBy(0, 2500))
    await wait(120)
  }
  // The finger moves down, from y 250 to 650, so the list runs back up through rows that the loop
  // has already brought in.
  reportSwipes('scrolling the feed', await measureSwipes(page, { x: 180, y: 250, dy: 400, times: 12 }))
}

async function measureChannels() {
  const onward = { x: 300, y: 600, dx: -250, times: 2 }
  // Onward goes from x 300 to 50, back from 60 to 310.
  const back = { ...onward, x: 60, dx: 250 }
  // Two swipes on and two back, unreported, so that the third run meets only channels that have
  // been shown before.
  await measureSwipes(page, onward)
  await measureSwipes(page, back)
  reportSwipes('swiping to a visited channel', await measureSwipes(page, onward))
  await reportGrowth('visiting five channels', page, async () => {
    // Counting down ends each round on the first channel, where the next one can begin again.
    for (let i = 4; i >= 0; i--) {
      await page.getByRole('tab').nth(i).tap()
      await wait(60)
    }
  })
}

async function measurePages() {
  // Filled on the side: each round that reportGrowth runs also times its tap, so no further
  // openings are needed for the median.
  const answers: number[] = []
  await reportGrowth('opening a page', page, async () => {
    answers.push(await tapUntil(button('搜索'), '[data-route="/home-search"]'))
    await wait(400)
    await page.evaluate(() => history.back())
    await wait(500)
  })
  report('a tap shows its page', ms(median(answers)), '100 ms')
}
