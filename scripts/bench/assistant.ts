/*
 * Measures the assistant: what opening and closing it leaves behind, how smoothly the page runs
 * while a long answer grows, and how it scrolls and rests afterwards. The question is sent before
 * the sign-in, and measuring waits until the answer is under way.
 */
import { signInAsSample } from '../../tests/sample-account.ts'
import { busyShare, reportGrowth } from './frame/costs.ts'
import { openHome } from './frame/phone.ts'
import { percent, report, reportSwipes } from './frame/report.ts'
import { measureFrames, measureSwipes } from './frame/swipes.ts'

const { page } = await openHome()
const top = page.locator('[data-route][data-top=true]')
/**
 * Looks in the topmost route at the time of use, so the same helper serves the home page and the
 * assistant.
 */
const button = (name: string) => top.getByRole('button', { name, exact: true })
/** Asked seldom and cheaply: the asking shares the page's thread with what is measured. */
const shown = (selector: string) =>
  page.waitForFunction((selector) => document.querySelector(selector), selector, {
    polling: 250,
    timeout: 90_000,
  })

await reportGrowth('opening and closing the assistant', page, async () => {
  await button('Lumio').click()
  await button('换一换').waitFor()
  await button('返回').click()
  await page.locator('[data-route="/ai-assistant"]').waitFor({ state: 'detached' })
})

await button('Lumio').click()
await page.getByTestId('lumio-input').fill('万字')
await button('发送').click()
await signInAsSample(page)

await shown('[aria-busy] > :nth-child(2) h2')
/**
 * The first half runs from the heading in the second block to that in the seventh, the second half
 * until the button to regenerate appears.
 */
const first = await measureFrames(page, () => shown('[aria-busy] > :nth-child(7) h2'))
const last = await measureFrames(page, () => shown('[data-testid=lumio-regenerate]'))
reportSwipes('an answer of 10,000 characters, first half', first)
reportSwipes('… second half', last)
reportSwipes('scrolling back through it', await measureSwipes(page, { x: 180, y: 200, dy: 400, times: 6 }))
report('… at rest, keeps the processor busy', percent(await busyShare(page, 3)))
