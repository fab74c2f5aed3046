/*
 * Scrolls 300 rows of text and pictures with the same swipes as the long lists of the app, which
 * gives their numbers something to be held against. The route answers for the page itself, under
 * the studio's address, and the studio supplies only the pictures.
 */
import { newPhone } from './frame/phone.ts'
import { reportSwipes } from './frame/report.ts'
import { measureSwipes } from './frame/swipes.ts'

// Not the app: a page without a line of script. What it misses, the machine misses.

const { page, studio } = await newPhone()
const row = (i: number) => `
  <div style="display: flex; padding: 12px">
    <p style="flex: 1">今天夜间沿海海面有七级东北风，第 ${i + 1} 班轮渡可能调整</p>
    <img loading="lazy" width="120" height="90" src="${studio.address}/pictures/harbour/${i}/400x300.jpg">
  </div>`
await page.route('**/plain', (route) =>
  route.fulfill({
    contentType: 'text/html; charset=utf-8',
    body: `<meta name="viewport" content="width=device-width">
      <div style="position: fixed; inset: 0; overflow: auto">${Array.from({ length: 300 }, (_, i) => row(i)).join('')}</div>`,
  }),
)
await page.goto(`${studio.address}/plain`)
// As long as a route stands, each request passes through Playwright first, and the lazy pictures
// would do so during the swipes.
await page.unrouteAll()
await page.waitForTimeout(2000)
reportSwipes('scrolling a plain list', await measureSwipes(page, { x: 180, y: 650, dy: -400, times: 12 }))
