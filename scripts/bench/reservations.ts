import { busyShare } from './frame/costs.ts'
import { newPhone } from './frame/phone.ts'
import { percent, report } from './frame/report.ts'

const reservations = Array.from({ length: 50 }, (_, days) => {
  const start = Date.now() + (days + 1) * 86_400_000
  const times = { startsAt: new Date(start), endsAt: new Date(start + 1_800_000) }
  return { id: `tv_${days}`, contentId: days, title: '晚间新闻', ...times }
})

const { page, address } = await newPhone()

await start()
report('code of push and reminders in a start without reservations', await ownCode(), 'push only')
report('the Me tab at rest keeps the processor busy', await busyAtRest())
await page.evaluate(
  (list) => localStorage.setItem('tidewell.mine_appointments', JSON.stringify(list)),
  JSON.stringify(reservations),
)
await start()
report('that code in a start with fifty', await ownCode())
report('the Me tab at rest with fifty waiting reminders', await busyAtRest(), 'no more')

async function busyAtRest() {
  await page.getByRole('button', { name: '我的', exact: true }).click()
  await page.waitForTimeout(3000)
  return percent(await busyShare(page))
}

async function start() {
  await page.goto(address)
  await page.waitForFunction(() => performance.getEntriesByName('home-interactive').length)
  await page.waitForTimeout(1000)
}

async function ownCode() {
  const sizes = await page.evaluate(() =>
    (performance.getEntriesByType('resource') as PerformanceResourceTiming[])
      .filter(({ name }) => /\/code\/.*(push|appointment|notifi|notice)/.test(name))
      .map(({ encodedBodySize }) => encodedBodySize),
  )
  return `${(sizes.reduce((sum, size) => sum + size, 0) / 1024).toFixed(1)} KB`
}
