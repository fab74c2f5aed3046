import type { Page, Request } from 'playwright-core'
import { firstLoadBudget } from '../build/first-load.ts'
import { newPhone, slowly } from './frame/phone.ts'
import { median, ms, report } from './frame/report.ts'

// The start on an ordinary line, from the navigation to the first article; 2500 ms of it are the launch's own waits.

const line = { offline: false, latency: 100, downloadThroughput: 9e6 / 8, uploadThroughput: 1.5e6 / 8 }
const rounds = 3

const cold: number[] = []
const again: number[] = []
let code = { files: 0, bytes: 0 }
for (let round = 0; round < rounds; round++) {
  const { page, address } = await newPhone({ serviceWorkers: 'allow' })
  await warmServers(address)
  const session = await page.context().newCDPSession(page)
  await session.send('Network.enable')
  await session.send('Network.emulateNetworkConditions', line)
  const scripts: Request[] = []
  page.on('request', (request) => /\/code\/.*\.js$/.test(request.url()) && scripts.push(request))
  cold.push(await timeStart(page, address))
  const sizes = await Promise.all([...scripts].map((request) => request.sizes()))
  code = { files: sizes.length, bytes: sizes.reduce((sum, size) => sum + size.responseBodySize, 0) }
  await page.goto('about:blank')
  again.push(await timeStart(page, address))
  await page.close()
}
report('cold start: the first article shows', ms(median(cold)), '2800 ms')
report(
  `compressed script until then, in ${code.files} files`,
  `${Math.round(code.bytes / 1024)} KB`,
  `${firstLoadBudget} KB`,
)
report('the next start', ms(median(again)), '2800 ms')

/** A gateway in use has compressed its files long ago. */
async function warmServers(address: string) {
  const html = await (await fetch(address)).text()
  for (const [path] of html.matchAll(/\/code\/[^"]+/g))
    await (await fetch(address + path, { headers: { 'accept-encoding': 'br' } })).arrayBuffer()
}

function timeStart(page: Page, address: string) {
  return slowly(page, async () => {
    await page.goto(address, { waitUntil: 'commit' })
    return page.evaluate(async () => {
      const shows = () =>
        document.querySelector('[class*=_article_] button')?.checkVisibility({ visibilityProperty: true })
      while (!shows()) await new Promise((again) => setTimeout(again, 15))
      await new Promise((drawn) => requestAnimationFrame(() => setTimeout(drawn)))
      return performance.now()
    })
  })
}
