import { reportGrowth, tapUntil } from './frame/costs.ts'
import { ms, report, reportSwipes } from './frame/report.ts'
import { frameOf, openServedPages } from './frame/served-pages.ts'
import { measureSwipes } from './frame/swipes.ts'

// No tap of the app leads to these pages, but a service may.
const pages = { 订单: '/mine-orders', 卡券: '/mine-coupons' }
const { page, button, back } = await openServedPages(pages)

const product = page.getByText('海岛风光帆布袋').first()
await product.waitFor()
await page.waitForTimeout(1000)
report(
  'a tap on an order shows its page',
  ms(await tapUntil(product, frameOf('/mine-order-detail'))),
  '100 ms',
)
await back('/mine-order-detail')
reportSwipes('scrolling the orders', await measureSwipes(page, { x: 180, y: 650, dy: -150, times: 4 }))
await back('/mine-orders')

for (const [name, route] of Object.entries(pages)) {
  report(`a tap shows the frame of ${route}`, ms(await tapUntil(button(name), frameOf(route))), '100 ms')
  await back(route)
}
const openCoupons = () =>
  button('卡券')
    .click()
    .then(() => button('去使用').waitFor())
await reportGrowth('opening the coupons', page, () => openCoupons().then(() => back('/mine-coupons')))

// The wallet holds three usable coupons: copies of one make it long enough to scroll.
await openCoupons()
await button('去使用').evaluate((use) => {
  const row = use.closest('article')!.parentElement!
  row.after(...Array.from({ length: 60 }, () => row.cloneNode(true)))
})
await page.waitForTimeout(1000)
// The twenty openings' garbage would be collected during the swipes.
await page.requestGC()
reportSwipes('scrolling 60 tickets', await measureSwipes(page, { x: 180, y: 650, dy: -400, times: 8 }))
