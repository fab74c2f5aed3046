/*
 * Times the first tap on each of the five tabs, signs in, then repeats the round to find growth
 * and the usual answer. Each round ends on the home tab, where the next one begins.
 */
import { setTimeout as wait } from 'node:timers/promises'
import { signInAsSample } from '../../tests/sample-account.ts'
import { reportGrowth, tapUntil } from './frame/costs.ts'
import { openHome } from './frame/phone.ts'
import { median, ms, report } from './frame/report.ts'

const { page } = await openHome()
const tabs = ['首页', 'Watch', 'Tavrin圈', '服务', '我的']
const tab = (index: number) => page.getByRole('button', { name: tabs[index]!, exact: true }).last()
/**
 * Index 0 gives the first main. The child selector makes an empty tab count as not yet shown.
 */
const shown = (index: number) => `main:nth-of-type(${index + 1}):not([inert]) > *`
/**
 * Home comes last because it is open at the start: no tap goes to the tab already shown.
 */
const order = [1, 2, 3, 4, 0]

const first: number[] = []
for (const index of order) {
  first.push(await tapUntil(tab(index), shown(index)))
  await wait(1500)
}
report('a first tap on a tab answers, the slowest', ms(Math.max(...first)), '100 ms')

await tab(4).click()
await page.getByRole('button', { name: /登录 \/ 注册/ }).click()
await signInAsSample(page)
await wait(6000)
await tab(0).click()

/**
 * Filed by tab index, not by order of tapping, to match the names below.
 */
const answers = tabs.map((): number[] => [])
await reportGrowth('a round through the five tabs', page, async () => {
  for (const index of order) {
    answers[index]!.push(await tapUntil(tab(index), shown(index)))
    await wait(400)
  }
})
for (const [index, name] of tabs.entries())
  report(`a tap shows ${name}`, ms(median(answers[index]!)), '100 ms')
report('players after that', String(await page.locator('video[src]').count()), 'none')
