/*
 * Times a cold start and the one after it, three times over, and weighs the scripts fetched until
 * the first article shows. Each round has a phone of its own, so its first start finds nothing
 * cached. The medians go into the report; the list of scripts comes from the first cold start.
 */
import { readFileSync } from 'node:fs'
import type { Page } from 'playwright-core'
import { compressedSize, firstLoadBudget } from '../build/first-load.ts'
import { builtApp, newPhone, slowly } from './frame/phone.ts'
import { median, ms, report } from './frame/report.ts'

// The start on an ordinary line, from the navigation to the first article; 2500 ms of it are the launch's own waits.

const line = { offline: false, latency: 100, downloadThroughput: 9e6 / 8, uploadThroughput: 1.5e6 / 8 }

const rounds = []
for (let i = 0; i < 3; i++) rounds.push(await startTwice())

const { scripts } = rounds[0]!.cold
const bytes = scripts.reduce((sum, path) => sum + compressedSize(readFileSync(builtApp + path, 'utf8')), 0)
report('cold start: the first article shows', ms(median(rounds.map(({ cold }) => cold.time))), '2800 ms')
report(
  `compressed script until then, in ${scripts.length} files`,
  `${Math.round(bytes / 1024)} KB`,
  `${firstLoadBudget} KB`,
)
report('the next start', ms(median(rounds.map(({ next }) => next.time))), '2800 ms')

async function startTwice() {
  const { page, address } = await newPhone({ serviceWorkers: 'allow' })
  // Runs before the line is slowed and fetches from Node, so the browser's own cache stays empty.
  await warmGateway(address)
  const session = await page.context().newCDPSession(page)
  await session.send('Network.enable')
  // Throughput counts bytes per second: 9e6 / 8 is 1,125,000, a line of 9 Mbit/s.
  await session.send('Network.emulateNetworkConditions', line)
  const cold = await start(page, address)
  // Unloads the app but keeps the browser context, so the next start can use what the first one
  // stored.
  await page.goto('about:blank')
  const next = await start(page, address)
  await page.close()
  return { cold, next }
}

/** A gateway in use has compressed its files long ago. */
async function warmGateway(address: string) {
  const html = await (await fetch(address)).text()
  for (const [path] of html.matchAll(/\/code\/[^"]+/g))
    await (await fetch(address + path, { headers: { 'accept-encoding': 'br' } })).arrayBuffer()
}

function start(page: Page, address: string) {
  return slowly(page, async () => {
    // Returns as soon as the navigation is committed, so polling starts early; the page's clock
    // has been running since the navigation began.
    await page.goto(address, { waitUntil: 'commit' })
    return page.evaluate(untilFirstArticle)
  })
}

/**
 * Sent to the page as source text, so it must not use anything from outside its own body.
 */
async function untilFirstArticle() {
  const article = () => document.querySelector('[class*=_article_] button')
  while (!article()?.checkVisibility({ visibilityProperty: true }))
    await new Promise((again) => setTimeout(again, 15))
  // The timeout set within the frame callback fires after that frame's work, so the time includes
  // drawing the article.
  await new Promise((drawn) => requestAnimationFrame(() => setTimeout(drawn)))
  const paths = performance.getEntriesByType('resource').map(({ name }) => new URL(name).pathname)
  return { time: performance.now(), scripts: paths.filter((path) => /^\/code\/.*\.js$/.test(path)) }
}
