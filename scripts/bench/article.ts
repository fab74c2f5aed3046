/*
 * Measures a long article made for the purpose: how soon its text appears, what it fetches before
 * and after scrolling, and how it rests, scrolls and answers taps. The studio is told to serve the
 * made body first, and then the same row is opened again and again. The first opening is kept
 * apart from the later ones, which also show whether memory grows.
 */
import { setTimeout as wait } from 'node:timers/promises'
import { film } from '../../studio/films/addresses.ts'
import { picture } from '../../studio/news/article-record.ts'
import { busyShare, reportGrowth, tapUntil } from './frame/costs.ts'
import { openHome, slowly } from './frame/phone.ts'
import { median, ms, percent, report, reportSwipes } from './frame/report.ts'
import { measureSwipes } from './frame/swipes.ts'

const { page, studio } = await openHome()

// A long picture story: thirty pictures, and a video in each third.
const pictures = Array.from({ length: 30 }, (_, seed) => picture('harbour', seed, 690, 460))
const clip = film('ship', 2102003)
const paragraph = `<p>${'天还没亮，渔船已经一艘接一艘地回到了港口。'.repeat(4)}</p>`
/**
 * Places 5, 15 and 25 get a video. The place in the query gives each its own address, so that they
 * count as three.
 */
const miContent = pictures
  .map(
    (source, place) =>
      `${paragraph}<figure><img src="${source}"></figure>${place % 10 === 5 ? `<video src="${clip}?${place}"></video>` : ''}`,
  )
  .join('')
const body = JSON.stringify({ code: 200, mmInfo: { miLtitle: '渔港的一天', miContent } })
studio.settings.troubles.push({ path: '/vrk-web/tv_news/article/', body, delay: 100 })
// Asked from outside the page and before the listener is set, so these requests aren't counted
// below.
for (const path of [...pictures, clip]) await (await fetch(studio.address + path)).arrayBuffer()

const fetched = new Set<string>()
// A set of addresses: a video asked for in several ranges counts once.
page.on('request', (request) => void fetched.add(request.url()))
const count = (paths: string[]) =>
  [...fetched].filter((url) => paths.some((path) => url.includes(path))).length

const row = page.getByText('一船香蕉的四十八小时').last()
const route = '[data-route="/article-detail"]'

/** The milliseconds from the server's answer to the first frame with text. */
const open = () =>
  slowly(page, () =>
    row.evaluate(async (element: HTMLElement, route) => {
      // Otherwise `find` below would meet the request of an earlier opening and count from its
      // end.
      performance.clearResourceTimings()
      element.click()
      // A shadow root under the route is the sign that the text is there.
      const hasText = () => [...document.querySelectorAll(`${route} div`)].some((box) => box.shadowRoot)
      while (!hasText()) await new Promise(requestAnimationFrame)
      // The loop ends within a frame; the next callback comes once that frame is done.
      await new Promise(requestAnimationFrame)
      const asked = performance.getEntriesByType('resource') as PerformanceResourceTiming[]
      return performance.now() - asked.find(({ name }) => name.includes('/tv_news/article/'))!.responseEnd
    }, route),
  )

async function close() {
  await page.getByRole('button', { name: '返回' }).click()
  await page.locator(route).waitFor({ state: 'detached' })
  await wait(500)
}

const first = await open()
await wait(2000)
report(
  'fetched before scrolling: pictures of 30, videos of 3',
  `${count(pictures)}, ${count([clip])}`,
  'what is near',
)
report('a resting article keeps the processor busy', percent(await busyShare(page, 4)), 'idle')
report('a tap shows the composer', ms(await tapUntil(page.getByText('说两句…'), 'textarea')), '100 ms')
await wait(400)
report('… and its emoji', ms(await tapUntil(page.getByLabel('表情'), '[aria-label="删除"]')), '100 ms')
await page.mouse.click(180, 150)
await wait(400)
reportSwipes('scrolling a long article', await measureSwipes(page, { x: 180, y: 650, dy: -450, times: 14 }))
report('fetched by then: pictures, videos', `${count(pictures)}, ${count([clip])}`)
await close()

/**
 * Holds 23 times in the end, as `reportGrowth` runs three rounds to warm up before its twenty.
 */
const later: number[] = []
await reportGrowth('opening an article', page, async () => {
  later.push(await open())
  await close()
})
report(
  'from the answer to the first paragraph: first, usually',
  `${ms(first)}, ${ms(median(later))}`,
  '300 ms',
)
