/*
 * Measures the way to the application form: the script loaded before anybody asks for it, the time
 * until the page and the form appear, and what repeated opening leaves in memory. The steps share
 * one page, and each starts where the one before has ended.
 */
import { reportGrowth, tapUntil } from './frame/costs.ts'
import { openHome } from './frame/phone.ts'
import { ms, report } from './frame/report.ts'

const { page } = await openHome()
const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).last()

const scripts = await page.evaluate(() =>
  performance.getEntriesByType('resource').flatMap(({ name }) => (name.endsWith('.js') ? name : [])),
)
const sources = await Promise.all(scripts.map(async (address) => (await fetch(address)).text()))
/**
 * Finds the application's scripts by strings inside them, so the names of the built files don't
 * matter.
 */
const ofTheApplication = sources.filter((source) => /selvora_apply_demo|入驻帮助/.test(source))
report('scripts of the application before anybody asks for it', `${ofTheApplication.length}`, '0')

await page.getByRole('tab', { name: 'Selvora号', exact: true }).click()
await page.getByRole('tab', { name: '关注', exact: true }).click()
// The tap is meant, not the pager's slide and the lists that arrive with it.
await page.waitForTimeout(1500)
report(
  'a tap on 申请开通 shows its page',
  ms(await tapUntil(button('申请开通'), 'header [aria-label=返回]')),
  '100 ms',
)
await button(/^所属市县/).click()
await page.getByRole('radio', { name: '澜湾市' }).click()
await button('确定').click()

/**
 * Waiting for the form to be gone lets the next round begin on the page with 下一步.
 */
async function closeForm() {
  await button('上一步').click()
  await page.getByText('完善入驻资料').waitFor({ state: 'detached' })
}
await reportGrowth('opening the form', page, () => button('下一步').click().then(closeForm))
report('a tap on 下一步 shows the form', ms(await tapUntil(button('下一步'), '[name=orgName]')), '100 ms')
