/*
 * Measures the video channel and its watch page: rest, scrolling, opening and closing, the answer
 * to a tap, and the wait for the next clip. The films are fetched once beforehand, so that making
 * them is not timed. The last two measures share one open watch page, and the second starts from
 * the clip where the first has stopped.
 */
import { busyShare, reportGrowth, tapUntil } from './frame/costs.ts'
import { openHome, slowly } from './frame/phone.ts'
import { median, ms, percent, report, reportSwipes } from './frame/report.ts'
import { measureSwipes } from './frame/swipes.ts'

const { page, studio } = await openHome()
/**
 * The pager marks the screens out of view as inert, so this finds the current one.
 */
const onScreen = 'div:not([inert]) > article'
const firstCard = page.locator('[data-cover]').first()

// The studio makes a film when it is first asked for it.
const answer = await fetch(`${studio.address}/vrk-web/tv_news/get_articles?subId=104&limit=12`)
// Reading the whole body waits until the film is complete; articles without videos are passed
// over.
for (const { videos = [] } of (await answer.json()).page.list)
  for (const film of videos) await (await fetch(new URL(film, studio.address))).blob()

async function back() {
  await page.getByRole('button', { name: '返回' }).click()
  await page.locator(onScreen).waitFor({ state: 'detached' })
  // A card takes no second tap within 700 ms.
  await page.waitForTimeout(400)
}

/** One screen on, as a wheel or a key moves it: quicker than a finger, for the many rounds. */
const step = (way: number) =>
  page.locator(onScreen).evaluate(async (screen, way) => {
    // The old screen turns inert once the pager has moved on. There must be a screen in that
    // direction, or the wait would not end.
    const pager = screen.parentElement!.parentElement!
    pager.scrollTop += way * pager.clientHeight
    while (!screen.parentElement!.inert) await new Promise(requestAnimationFrame)
  }, way)

/** From the moment when the next screen is in its place until its film moves and is heard. */
async function swipeUntilHeard() {
  // Index 1 is undefined until two videos have data to play on, so the swipe starts with a second
  // film buffered.
  await page.waitForFunction(() => [...document.querySelectorAll('video')].filter((v) => v.readyState > 2)[1])
  return slowly(page, () =>
    page.locator(onScreen).evaluate(async (screen) => {
      const next = screen.parentElement!.nextElementSibling!
      const video = next.querySelector('video')!
      // Taken before the swipe, so that any later change shows that the film has moved.
      const from = video.currentTime
      next.parentElement!.scrollBy({ top: next.clientHeight, behavior: 'smooth' })
      // A remainder below one pixel counts as arrived, since scroll positions can be fractional.
      while (next.getBoundingClientRect().top >= 1) await new Promise(requestAnimationFrame)
      const end = performance.now()
      // A film that already plays with sound on arrival gives a wait of about 0.
      while (video.paused || video.muted || video.currentTime === from)
        await new Promise(requestAnimationFrame)
      return performance.now() - end
    }),
  )
}

await page.getByRole('tab', { name: '视频', exact: true }).click()
await firstCard.waitFor()
await page.waitForTimeout(2000)
report('the video channel at rest keeps the processor busy', percent(await busyShare(page, 3)), '1 %')
reportSwipes(
  'scrolling the video channel',
  await measureSwipes(page, { x: 180, y: 650, dy: -400, times: 10 }),
)
// Brings the first card back after the ten swipes, for the taps that follow.
await firstCard.evaluate((card) => card.closest('[class*=_scroll_]')!.scrollTo(0, 0))
await page.waitForTimeout(1000)
await reportGrowth('opening and closing the watch page', page, async () => {
  await firstCard.click()
  await page.locator(`${onScreen} video`).waitFor()
  await back()
})
const taps: number[] = []
for (let i = 0; i < 5; i++) {
  taps.push(await tapUntil(firstCard, `${onScreen} video`))
  await back()
}
report('a tap on a card shows its film', ms(median(taps)), '100 ms')

await firstCard.click()
await page.locator(`${onScreen} video`).waitFor()
const waits: number[] = []
for (let i = 0; i < 5; i++) waits.push(await swipeUntilHeard())
report("the next clip moves after the swipe's end", ms(median(waits)), '100 ms')

let swipes = 0
// The five swipes above end on the sixth clip. Calls 0 to 4 step back to the first one, 5 to 9
// forward again, and so on, which never runs past either end.
await reportGrowth('swiping to another clip', page, () => step(Math.floor(swipes++ / 5) % 2 ? 1 : -1), 100)
report('players after that', String(await page.locator('video').count()), '2')
