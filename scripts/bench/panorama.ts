/*
 * Measures a panorama from the tap that opens it to its rest while paused and while covered by
 * another page. The openings come first; after them drawArrays is wrapped so that each drawing
 * leaves a mark, and one panorama stays open for the swipes and both rests. drawings reads the
 * number of marks, and measureRest compares it before and after.
 */
import { setTimeout as wait } from 'node:timers/promises'
import { busyShare, reportGrowth, tapUntil } from './frame/costs.ts'
import { openHome } from './frame/phone.ts'
import { median, ms, percent, report, reportSwipes } from './frame/report.ts'
import { measureSwipes } from './frame/swipes.ts'

const { page } = await openHome()
const hero = page.getByRole('button', { name: '云端看海岛' })
const ready = () => page.waitForFunction(() => !!document.querySelector('[data-phase=ready]'))
/** By keyboard, which reaches the controls also when they have hidden themselves. */
const press = (name: string) => page.getByRole('button', { name, exact: true }).press('Enter')
/**
 * The marks come from the wrapped drawArrays below; before that there are none to count.
 */
const drawings = () => page.evaluate(() => performance.getEntriesByName('drawing').length)

await page.getByRole('button', { name: '打开看电视' }).click()
await page.getByRole('tab', { name: '全景VR' }).click()
await reportGrowth('opening a panorama', page, () => hero.click().then(ready).then(leave))

const answers: number[] = []
for (let i = 0; i < 5; i++) {
  // Any phase ends the time, so the tap is measured without the wait for the film; ready then lets
  // the page finish before it is left.
  answers.push(await tapUntil(hero, '[data-phase]'))
  await ready().then(leave)
}
report('a tap shows the panorama’s page', ms(median(answers)), '100 ms')

// The wrapper sits on the prototype, where each WebGL context of the page looks up its method. It
// still calls the original, so the picture is drawn as before.
await page.evaluate(() => {
  const { drawArrays } = WebGLRenderingContext.prototype
  WebGLRenderingContext.prototype.drawArrays = function (...args) {
    performance.mark('drawing')
    drawArrays.apply(this, args)
  }
})
await hero.click().then(ready)
const swipe = { x: 280, y: 300, dx: -220, times: 6 }
// Without a graphics chip, the processor also copies each of the film's pictures and draws the sphere.
reportSwipes('turning a playing panorama', await measureSwipes(page, swipe))
await press('暂停')
reportSwipes('turning a paused panorama', await measureSwipes(page, swipe))
await measureRest('paused')
// Playing again first, so that the second rest is that of a panorama which has only been covered,
// not paused.
await press('播放')
// The login page covers it.
await press('点赞')
await measureRest('covered')

async function leave() {
  await page.evaluate(() => history.back())
  // Without this wait, the next round's ready could find the page that is just leaving.
  await page.waitForFunction(() => !document.querySelector('[data-phase]'))
}

async function measureRest(state: string) {
  await wait(4000)
  const before = await drawings()
  report(`a ${state} panorama keeps the processor busy`, percent(await busyShare(page, 4)), '1 %')
  // Read after busyShare has ended, so the difference covers the whole time that it measured.
  report('… and draws in that time', String((await drawings()) - before), '0')
}
