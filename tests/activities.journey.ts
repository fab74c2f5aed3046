/*
 * Plays a guest through a quiz and a vote, with double taps and a failed submission on the way.
 * The requests that matter are collected from the start, and their list at the end proves that no
 * double tap sent anything twice.
 */
import { expect, test } from 'vitest'
import { openApp, systemBack } from './running-app.ts'
import { signInAsSample } from './sample-account.ts'

test('a guest signs in for a quiz, earns its points, and casts the one vote of the day', async () => {
  const { page } = await openApp()
  const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).last()
  const sent: string[] = []
  // A request that matches neither word adds nothing. The list lives in the test, not in the page,
  // so it survives the reload.
  page.on('request', (request) => sent.push(...(request.url().match(/submit-survey|vote\/normal/) ?? [])))

  await button('Tavrin圈').click()
  await button(/Tavrin港答题/).click()
  await button(/垃圾分类每日一练/).dblclick()
  await signInAsSample(page)

  await page.getByText('A. 其他垃圾').click()
  // The second tap must not skip the next question, whose answer is chosen right after.
  await button('下一题').dblclick()
  await page.getByText('B. 易拉罐').click()
  // The first submission fails, but only after both taps.
  const tapped = Promise.withResolvers<void>()
  // The failure is held back until `tapped` resolves, so the second tap falls while the first
  // submission is still under way. With `times: 1` the retry gets through.
  await page.route(/submit-survey/, (route) => tapped.promise.then(() => route.abort()), { times: 1 })
  await button('提交').dblclick()
  tapped.resolve()
  await page.getByText('网络异常，请稍后重试').waitFor()
  await button('提交').click()
  await page.getByText('参与答题，积分 +5').waitFor()
  await page.locator('[data-route="/tavrin-quiz-play"]').waitFor({ state: 'detached' })
  await systemBack(page)

  const openVote = async () => {
    await button(/文明投票/).click()
    await button('寻找身边的文明榜样').click()
  }
  const candidate = page.getByRole('article', { name: '周德昌' })
  await openVote()
  await candidate.getByRole('button').click()
  await page.getByRole('dialog').getByRole('button', { name: '投票' }).dblclick()
  await candidate.getByText('已投票').waitFor()

  await page.reload()
  await button('Tavrin圈').click()
  await openVote()
  await candidate.getByText('已投票').waitFor()
  // Two submissions are the aborted one and its retry; the double-clicked vote went out once.
  expect(sent).toEqual(['submit-survey', 'submit-survey', 'vote/normal'])
})
