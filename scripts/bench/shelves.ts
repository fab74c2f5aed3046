/*
 * Measures a browsing history of 500 visits: opening it, scrolling it, and selecting everything in
 * manage mode. The visits go into the log before the page asks for them, and the added ones are
 * removed at the end.
 */
import { sample } from '../../studio/accounts/accounts.ts'
import { accessLog } from '../../studio/personal/access-log.ts'
import { signInAsSample } from '../../tests/sample-account.ts'
import { reportGrowth, tapUntil } from './frame/costs.ts'
import { openHome } from './frame/phone.ts'
import { ms, report, reportSwipes } from './frame/report.ts'
import { loadRows, measureSwipes } from './frame/swipes.ts'

const { page } = await openHome()
const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).last()

const visits = accessLog.of(sample)
// Tops the log up to 500: with 20 visits there, i runs from 20 to 499 and adds 480. At least one
// must exist to copy from.
for (let i = visits.length; i < 500; i++) {
  const { type, told } = visits[i % visits.length]!
  accessLog.put(sample, type, { ...told, id: `bench-${i}` }, 2000 + i * 3)
}

await button('我的').click()
await button('浏览历史').click()
await signInAsSample(page)

/**
 * Either heading will do, for a history without a visit today.
 */
const today = page.getByRole('heading', { level: 2, name: /今天|昨天/ }).first()
await today.waitFor()
await reportGrowth('opening the history', page, async () => {
  await page.evaluate(() => history.back())
  await today.waitFor({ state: 'detached' })
  await button('浏览历史').click()
  await today.waitFor()
})

// Takes the mouse out of the viewport, so that no row is hovered.
await page.mouse.move(-1, -1)
await loadRows(page.locator('section:has(h1:text("浏览历史")) [class*=_scroll_] button'), 500)
reportSwipes('scrolling 500 visits', await measureSwipes(page, { x: 180, y: 650, dy: -400, times: 12 }))

report(
  'a tap puts 500 visits in manage mode',
  ms(await tapUntil(button('管理'), 'footer [role=checkbox]')),
  '100 ms',
)
/**
 * Depends on the manage mode that the tap before has switched on.
 */
const all = page.locator('footer [role=checkbox]')
report('a tap selects them all', ms(await tapUntil(all, 'footer [aria-checked=true]')), '100 ms')

accessLog.remove(sample, ({ id }) => id.startsWith('bench-'))
