/*
 * Builds the stage with the two players and serves it to a phone, then measures how soon each
 * shows a picture, what a waiting one costs and what closed ones leave behind. openAndClose is the
 * round that both the times and the growth are taken from. The listeners on the page keep count of
 * its requests throughout, and measureLeftovers reads that count at the end.
 */
import { join } from 'node:path'
import { setTimeout as wait } from 'node:timers/promises'
import react from '@vitejs/plugin-react'
import type { Request } from 'playwright-core'
import { build } from 'vite'
import { busyShare, reportGrowth } from './frame/costs.ts'
import { newPhone, slowly } from './frame/phone.ts'
import { median, ms, percent, report } from './frame/report.ts'

// The players stand on a stage of their own, so that no page's work counts as theirs.
const root = join(import.meta.dirname, '../../dist/players')
// The output lies outside Vite's root, where Vite clears a folder only when told to; without
// emptyOutDir, the files of earlier builds would stay.
await build({
  configFile: false,
  logLevel: 'error',
  root: join(import.meta.dirname, 'players'),
  plugins: [react()],
  build: { outDir: root, emptyOutDir: true, assetsDir: 'code' },
})

const { page, studio, address } = await newPhone({ root })
// The studio makes a film at the first request for it.
await (await fetch(`${studio.address}/media/news/clip-1.mp4`)).blob()
const downloads = new Set<Request>()
let asked = 0
// asked counts each request ever begun, while downloads holds only those that have neither
// finished nor failed.
page.on('request', (request) => (asked++, downloads.add(request)))
page.on('requestfinished', (request) => downloads.delete(request))
page.on('requestfailed', (request) => downloads.delete(request))
await page.goto(address)
const button = (name: string) => page.getByRole('button', { name, exact: true })

await measureFirstPicture('clip', 'a clip', '300 ms')
await measureFirstPicture('live', 'a live stream', '500 ms')
await measureRest()
await measureLeftovers('clip', 'the on-demand player')
await measureLeftovers('live', 'the live player')

/** The time from the tap until the browser shows a frame of the video. */
async function openAndClose(name: string) {
  // Takes down whatever player is there, so that the next tap has to build one from the start.
  await button('nothing').tap()
  const time = await button(name).evaluate(async (element: HTMLElement) => {
    const start = performance.now()
    element.click()
    // React has rendered the click by the end of this step, and only then is there a video element
    // to ask for its frame.
    await Promise.resolve()
    await new Promise((shown) => document.querySelector('video')!.requestVideoFrameCallback(shown))
    return performance.now() - start
  })
  await button('nothing').tap()
  return time
}

async function measureFirstPicture(name: string, what: string, budget: string) {
  const times: number[] = []
  // Ten rounds: the first is reported by itself, and the other nine have a true middle value.
  for (let i = 0; i < 10; i++) times.push(await slowly(page, () => openAndClose(name)))
  report(`first picture of ${what}`, ms(median(times.slice(1))), budget)
  report('… the first time after a start', ms(times[0]!))
}

async function measureRest() {
  await button('waiting clip').tap()
  await wait(1000)
  report('a waiting player keeps the processor busy', percent(await busyShare(page)), '1 %')
}

async function measureLeftovers(name: string, what: string) {
  await reportGrowth(`opening and closing ${what}`, page, () => openAndClose(name))
  const before = asked
  await wait(3000)
  // Downloads still running, plus requests begun during the three seconds. With none running and
  // asked gone from 40 to 42, that makes 2.
  const left = `${await page.locator('video').count()} elements, ${downloads.size + asked - before} downloads`
  report('… leaves behind', left, 'none')
}
