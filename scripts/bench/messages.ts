/*
 * Times the taps on four served pages, measures what repeated openings of the messages leave
 * behind, and then scrolls a list of 200 messages. The long list is an answer laid over the
 * studio's own, and it is put in place last because the earlier steps wait for a message that the
 * studio itself sends.
 */
import { reportGrowth, tapUntil } from './frame/costs.ts'
import { ms, report, reportSwipes } from './frame/report.ts'
import { frameOf, openServedPages } from './frame/served-pages.ts'
import { measureSwipes } from './frame/swipes.ts'

/**
 * The first entry is the page that openServedPages opens, which is why firstMessage is awaited
 * before any tap here.
 */
const pages = {
  消息: '/mine-messages',
  预约: '/mine-appointments',
  积分: '/mine-points',
  通知: '/mine-message-notice',
}
const { page, studio, button, back } = await openServedPages(pages)
const firstMessage = page.getByRole('button', { name: /大风蓝色预警/ })
await firstMessage.waitFor()
await back(pages.消息)

for (const [name, route] of Object.entries(pages)) {
  report(`a tap shows the frame of ${route}`, ms(await tapUntil(button(name), frameOf(route))), '100 ms')
  await back(route)
}
await reportGrowth('opening the messages', page, async () => {
  await button('消息').click()
  await firstMessage.waitFor()
  await back(pages.消息)
})

/**
 * The remainders mix the rows: type 0 or 1 and read state 0, 1 or 2, a pattern that repeats after
 * six messages.
 */
const records = Array.from({ length: 200 }, (_, i) => ({
  id: i + 1,
  msgType: i % 2,
  msgRead: i % 3,
  msgTitle: `第 ${i + 1} 条消息`,
  msgContent: '今天夜间到明天白天，沿海海面将有七至八级东北风，出海船只请及时回港，轮渡班次可能调整。',
  createTime: '2026-12-26 09:30:00',
}))
/**
 * One page of one, so the list has all 200 rows from a single answer.
 */
const body = JSON.stringify({ code: 200, page: { records, current: 1, pages: 1 } })
studio.settings.troubles.push({ path: '/vrk-web/message/system_message', status: 200, body })
await button('消息').click()
// The spaces make this text unique: “第 11 条消息” doesn't contain “第 1 条消息”.
await page.getByText('第 1 条消息').waitFor()
await page.waitForTimeout(2000)
// The twenty openings' garbage would be collected during the swipes.
await page.requestGC()
reportSwipes('scrolling 200 messages', await measureSwipes(page, { x: 180, y: 650, dy: -400, times: 12 }))
