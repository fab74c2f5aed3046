/*
 * Leads one chat through its states: suggestions that fail once, a question held up by the
 * sign-in, answers with formatting, a failed answer, a long one that is stopped, and an expired
 * session. The studio's settings are changed between questions to bring these about. `ask` only
 * sends, so each step waits for a sign of the answer before it goes on.
 */
import { expect, test } from 'vitest'
import { openApp, systemBack } from './running-app.ts'
import { signInAsSample } from './sample-account.ts'

test('a guest’s question waits through the sign-in, and the chat follows its answers until it is dragged away', async () => {
  const suggestions = { path: '/vrk-web/app-config/multidata/tree/1/ai_qa', status: 500, times: 1 }
  const { page, studio } = await openApp({
    troubles: [suggestions],
    permissions: ['clipboard-read', 'clipboard-write'],
  })
  studio.settings.answerPace = 5
  // Pages underneath stay in the document, so buttons are looked up only in the one marked as top.
  const top = page.locator('[data-route][data-top=true]')
  const button = (name: string) => top.getByRole('button', { name, exact: true })
  const field = page.getByTestId('lumio-input')
  const list = page.getByTestId('lumio-chat-list')
  // Pixels left below the visible part: with a height of 2000, a window of 600 and a scroll of
  // 1400 it is 0.
  const toEnd = () => list.evaluate((list) => list.scrollHeight - list.clientHeight - list.scrollTop)
  const ask = async (question: string) => {
    await field.fill(question)
    await field.press('Enter')
  }

  await button('Lumio').click()
  await button('重试').click()
  await button('换一换').waitFor()
  await ask('周末去哪里')
  await page.locator('[data-route="/login"]').waitFor()
  // The question stays in the field during the sign-in, and is cleared once it has been sent.
  expect(await field.inputValue()).toBe('周末去哪里')
  await signInAsSample(page)
  await button('朗读').waitFor()
  expect(await field.inputValue()).toBe('')
  expect(await list.locator('strong').first().textContent()).toBe('建议：')
  expect(await list.locator('del').count()).toBe(0)
  await button('复制').click()
  await page.getByText('已复制').waitFor()
  // The copy keeps the Markdown source, though the screen shows the same words in bold.
  expect(await page.evaluate(() => navigator.clipboard.readText())).toContain('**建议：**')
  await list.getByRole('link', { name: '潮汐与天气' }).click()
  await page.locator('[data-route="/webview"]').waitFor()
  await systemBack(page)

  await ask('台风')
  await button('重试').waitFor()
  await ask('潮汐')
  await list.locator('.katex-display').nth(1).waitFor()
  await button('重新生成').waitFor()
  // The next question takes away the retry of the failed one.
  expect(await button('重试').count()).toBe(0)

  studio.settings.answerPace = 50
  await field.fill('万字')
  // The second tap must not stop the answer, or its third day would never come.
  await button('发送').dblclick()
  await list.getByText('第 3 天').waitFor()
  await expect.poll(toEnd).toBeLessThan(2)
  await page.mouse.move(180, 300)
  await page.mouse.wheel(0, -400)
  await button('回到最新').waitFor()
  // The wheel moved only 400, so the rest must come from text that grows below while the view
  // stays put.
  await expect.poll(toEnd).toBeGreaterThan(700)
  await button('回到最新').click()
  await button('停止生成').click()
  await list.getByText('已停止生成').waitFor()
  await expect.poll(toEnd).toBeLessThan(2)

  studio.settings.troubles = [{ path: '/vrk-web/qa/ask', status: 401 }]
  await ask('你好')
  await page.getByText('登录已过期，请重新登录').waitFor()
  await button('重试').click()
  await button('账号密码').waitFor()
})
