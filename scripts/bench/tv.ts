import { setTimeout as wait } from 'node:timers/promises'
import { busyShare, reportGrowth, tapUntil } from './frame/costs.ts'
import { openHome, slowly } from './frame/phone.ts'
import { median, ms, percent, report, reportSwipes } from './frame/report.ts'
import { measureSwipes } from './frame/swipes.ts'

const { page } = await openHome()
const button = (name: string) => page.getByRole('button', { name, exact: true })
const channels = ['新闻频道', '文旅频道', 'Selvora卫视']
let turn = 0

await button('打开看电视').click()
// The studio makes each film at its first request.
for (const _ of channels) await changeChannel()

// First: the garbage of sixty streams would be collected during its swipes.
await measureSchedule()
await measureChanges()
await measureStop()

/** The milliseconds from the tap on the next logo to that channel's first picture. */
function changeChannel() {
  return button(channels[turn++ % channels.length]!).evaluate(async (logo: HTMLElement) => {
    const start = performance.now()
    const picture = new Promise((shown) =>
      addEventListener('loadeddata', shown, { capture: true, once: true }),
    )
    logo.click()
    await picture
    await new Promise(requestAnimationFrame)
    return performance.now() - start
  })
}

async function measureChanges() {
  const times: number[] = []
  await slowly(page, async () => {
    for (let i = 0; i < 9; i++) {
      times.push(await changeChannel())
      await wait(500)
    }
  })
  report('a change of TV channel shows its picture', ms(median(times)), '500 ms')
  await reportGrowth('changing the TV channel', page, changeChannel, 51)
  report('… video elements afterwards', String(await page.locator('video').count()), '1')
}

async function measureSchedule() {
  const answers: number[] = []
  for (let i = 0; i < 5; i++) {
    answers.push(await tapUntil(button('节目单'), '[role=dialog]'))
    await button('关闭').click()
    await wait(600)
  }
  report('a tap shows the TV schedule', ms(median(answers)), '100 ms')
  await button('节目单').click()
  // The longest day, of nearly 400 programmes.
  await page.getByRole('dialog').getByRole('button', { name: '体育频道' }).click()
  await page.getByRole('dialog').locator('button:has(b:text-is("今日")) + button').click()
  await wait(4000)
  reportSwipes('scrolling a TV schedule', await measureSwipes(page, { x: 180, y: 750, dy: -300, times: 8 }))
  await button('关闭').click()
  await page.getByRole('dialog').waitFor({ state: 'detached' })
}

async function measureStop() {
  await button('我的').click()
  await wait(2000)
  let downloads = 0
  page.on('request', (request) => (downloads += Number(request.url().includes('/films/'))))
  // One of the spells holds the browser's sweep of the streams that have gone.
  const shares = [await busyShare(page, 4), await busyShare(page, 4), await busyShare(page, 4)]
  report('the stopped TV keeps the processor busy', percent(median(shares)), '1 %')
  report('… and downloads in that time', String(downloads), '0')
}
