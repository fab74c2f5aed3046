import { reportGrowth, tapUntil } from './frame/costs.ts'
import { openHome } from './frame/phone.ts'
import { ms, report, reportSwipes } from './frame/report.ts'
import { measureSwipes } from './frame/swipes.ts'

const { page, studio } = await openHome()
const button = (name: string) => page.getByRole('button', { name, exact: true }).last()
const back = async (route: string) => {
  await button('返回').click()
  await page.locator(`[data-route="${route}"]`).waitFor({ state: 'detached' })
}

// No tap of the app leads to these pages, but a service may.
const pages = { 订单: '/mine-orders', 卡券: '/mine-coupons' }
const records = Object.entries(pages).map(([verTitle, url1]) => ({
  id: url1,
  verTitle,
  val1: 'app_app',
  url1,
}))
const body = JSON.stringify({ code: 200, result: { records } })
studio.settings.troubles.push({ path: '/vrk-web/app-config/getThirdApps', status: 200, body })

await button('服务').click()
await button('订单').click()
await button('账号密码').click()
await page.getByPlaceholder('请输入账号或手机号').fill('13800138000')
await page.getByPlaceholder('请输入密码').fill('Tide-2026')
await page.getByRole('checkbox').check({ force: true })
await button('登录').click()

const product = page.getByText('海岛风光帆布袋').first()
await product.waitFor()
await page.waitForTimeout(1000)
const frameOf = (route: string) => `[data-route="${route}"] header`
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
reportSwipes('scrolling 60 tickets', await measureSwipes(page, { x: 180, y: 650, dy: -400, times: 8 }))
