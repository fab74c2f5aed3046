/*
 * Finds a long survey in the list, signs in on the way, and types 60 characters into its first
 * question. Typing runs inside the page, so that the times hold no trips between Playwright and
 * the browser; an observer meanwhile counts what changes around the field. The next question and
 * repeated openings follow.
 */
import { signInAsSample } from '../../tests/sample-account.ts'
import { reportGrowth, tapUntil } from './frame/costs.ts'
import { openHome, slowly } from './frame/phone.ts'
import { median, ms, report } from './frame/report.ts'

const { page } = await openHome()
const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).last()
const longSurvey = button(/十大景点年度大调查/)
const field = page.getByPlaceholder('请输入答案')

await button('Tavrin圈').click()
await button(/文旅调研/).click()
// The wheel scrolls whatever lies under the mouse, so the mouse has to be over the list first.
await button(/冬季海岛游/).hover()
while (!(await longSurvey.count())) await page.mouse.wheel(0, 2000)
await longSurvey.click()
await signInAsSample(page)

// The step from an empty field to a filled one happens here, before the changes are counted.
await field.fill('海')
const { times, elsewhere } = await slowly(page, () =>
  field.evaluate(async (field) => {
    field.focus()
    let elsewhere = 0
    const watcher = new MutationObserver((changes) => {
      // A change counts only if its target lies outside the field itself.
      elsewhere += changes.filter(({ target }) => !field.contains(target)).length
    })
    watcher.observe(field.closest('section')!, {
      subtree: true,
      childList: true,
      attributes: true,
      characterData: true,
    })
    const times: number[] = []
    for (let i = 0; i < 60; i++) {
      // Gives each key a frame of its own, so that the work of one doesn't run into the time of
      // the next.
      await new Promise(requestAnimationFrame)
      const start = performance.now()
      document.execCommand('insertText', false, '浪')
      // Lets work that the key has queued as microtasks run within the measured time.
      await Promise.resolve()
      // Asking for the box forces the browser to lay the page out now, so the time includes it.
      field.getBoundingClientRect()
      times.push(performance.now() - start)
    }
    watcher.disconnect()
    return { times, elsewhere }
  }),
)
report('a key in a survey of fifty questions, laid out', ms(median(times)), '16 ms')
report('changes outside its field in 60 keys', String(elsewhere), '0')
report('a tap shows the next question', ms(await tapUntil(button('下一题'), '[type=radio]')), '100 ms')

await reportGrowth('opening that survey', page, async () => {
  // The survey is open when a round begins and open again when it ends, so each round leaves it
  // first.
  await page.evaluate(() => history.back())
  await page.locator('[data-route="/tavrin-quiz-play"]').waitFor({ state: 'detached' })
  await longSurvey.click()
  await field.waitFor()
})
