/*
 * Measures a live room: how soon a tap shows it, how smooth it stays while quiet and while busy,
 * and what repeated visits leave behind. Session and studio settings are in place before the page
 * loads. A first visit goes unmeasured, and each visit ends with leave(), which brings the banner
 * back for the next tap.
 */
import { setTimeout as wait } from 'node:timers/promises'
import { openSession, sample } from '../../studio/accounts/accounts.ts'
import { onlyLiveBanner } from '../../tests/live-banner.ts'
import { reportGrowth, tapUntil } from './frame/costs.ts'
import { newPhone } from './frame/phone.ts'
import { ms, report, reportSwipes } from './frame/report.ts'
import { measureFrames, measureSwipes } from './frame/swipes.ts'

const { page, studio, address } = await newPhone()
const banner = page.getByText('进入直播间').first()
/**
 * Without a video, or at time 0, the condition is falsy and polling goes on.
 */
const plays = () => page.waitForFunction(() => document.querySelector('video')?.currentTime)
/**
 * Waiting until the video is gone keeps the next plays() from being satisfied by the old one.
 */
const leave = async () => {
  await page.getByRole('button', { name: '返回' }).tap()
  await page.locator('video').waitFor({ state: 'detached' })
}

studio.settings.troubles.push(onlyLiveBanner('7002'))
studio.settings.likesAllowed = Infinity
// Only who is signed in hears the audience.
await page.addInitScript(
  ([token, uid]) => Object.assign(localStorage, { 'tidewell.token': token, 'tidewell.login_uid': uid }),
  [openSession(sample), String(sample.uid)].map((value) => JSON.stringify(value)),
)
await page.goto(address)
await banner.tap()
await plays()
await leave()

report('a tap shows the live room', ms(await tapUntil(banner, '[data-route="/live-program"]')), '100 ms')
await plays()
reportSwipes('a quiet live room', await measureFrames(page, () => wait(10_000)))
await measureBusyRoom()
await leave()
await reportGrowth('entering and leaving a live room', page, () => banner.tap().then(plays).then(leave))

async function measureBusyRoom() {
  const like = await page.getByRole('button', { name: '点赞' }).elementHandle()
  const tapForAMinute = () =>
    like!.evaluate(async (button: HTMLElement) => {
      // A click every 200 ms makes 5 a second, about 300 in the minute.
      const timer = setInterval(() => button.click(), 200)
      await new Promise((done) => setTimeout(done, 60_000))
      clearInterval(timer)
    })
  // One line every 49 ms comes to about 20 a second.
  studio.settings.chatInterval = 49
  reportSwipes('a minute of 20 lines and 5 likes a second', await measureFrames(page, tapForAMinute))
  report('… lines in the chat afterwards', String(await page.locator('[role=log] bdi').count()))
  reportSwipes(
    'scrolling back in that chat',
    await measureSwipes(page, { x: 180, y: 380, dy: 300, times: 8 }),
  )
  // The setting belongs to the studio, not to the page, so it would otherwise last into the visits
  // that follow.
  studio.settings.chatInterval = 0
  await like!.dispose()
}
