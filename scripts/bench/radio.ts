/*
 * Plays two radio stations in turn and measures the page while it plays, while stations change,
 * while it scrolls and while it is hidden behind another tab. Both stations are played once before
 * anything is measured. The radio goes on playing from one step to the next, so the hidden page is
 * measured last, with a station still on.
 */
import { setTimeout as wait } from 'node:timers/promises'
import { busyShare, reportGrowth, tapUntil } from './frame/costs.ts'
import { openHome, slowly } from './frame/phone.ts'
import { median, ms, percent, report, reportSwipes } from './frame/report.ts'
import { measureSwipes } from './frame/swipes.ts'

const { page } = await openHome()
const button = (name: string) => page.getByRole('button', { name, exact: true })
const stations = ['音乐广播', '新闻广播']
/**
 * Shared by all callers, so the stations alternate across them: 0 is the first, 1 the second, 2
 * the first again. No tap falls on the station that already plays.
 */
let turn = 0

await button('打开看电视').click()
await page.getByRole('tab', { name: '听广播' }).click()
// The studio makes each tune at its first request.
for (const _ of stations) await changeStation()

// The browser tidies its memory some seconds after a page has been built.
await wait(10_000)
report('the playing radio keeps the page’s thread busy', percent(await busyShare(page)), '5 %')
await measureChanges()
await measureSchedule()
await button('我的').click()
await wait(10_000)
report('the hidden radio keeps the processor busy', percent(await busyShare(page)), '1 %')

/** The milliseconds from the tap on the next station to its sound. */
function changeStation() {
  return button(stations[turn++ % stations.length]!).evaluate(async (tile: HTMLElement) => {
    const start = performance.now()
    tile.click()
    // Looks once a frame, so the time is exact to about a frame. The first look comes a frame
    // after the tap, not at once, when the mark of the station before could still be there.
    do await new Promise(requestAnimationFrame)
    while (!document.querySelector('[data-spinning=true]'))
    return performance.now() - start
  })
}

async function measureChanges() {
  const times: number[] = []
  await slowly(page, async () => {
    for (let i = 0; i < 9; i++) times.push(await changeStation())
  })
  report('a change of radio station sounds', ms(median(times)), '500 ms')
  // The rounds carry on from the same turn, so each of them is a change too.
  await reportGrowth('changing the radio station', page, changeStation)
}

async function measureSchedule() {
  reportSwipes('scrolling the radio page', await measureSwipes(page, { x: 180, y: 400, dy: -200, times: 2 }))
  report(
    'a tap shows the radio schedule',
    ms(await tapUntil(button('完整节目单'), '[role=dialog]')),
    '100 ms',
  )
  // Closes the schedule, which would otherwise lie over the tab that is tapped next.
  await page.goBack()
}
