import { expect, test } from 'vitest'
import { openApp, systemBack } from './running-app.ts'
import { signInAsSample } from './sample-account.ts'

/** All that the app has put on the phone, names included. Runs in the page. */
async function everythingKept() {
  const kept = [JSON.stringify(localStorage), JSON.stringify(sessionStorage), document.cookie]
  const folders = [await navigator.storage.getDirectory()]
  for (const folder of folders)
    for await (const entry of folder.values()) {
      kept.push(entry.name)
      if (entry.kind === 'directory') folders.push(entry)
      else kept.push(await (await entry.getFile()).text())
    }
  for (const name of await caches.keys())
    for (const { url } of await (await caches.open(name)).keys()) kept.push(url)
  return kept.join('\n')
}

test('after a sign-out the token is nowhere on the phone, and it never was in the log', async () => {
  const log: string[] = []
  const { page } = await openApp({
    before: async (page) => page.on('console', (line) => log.push(line.text())),
  })
  const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).last()

  await button('Lumio').click()
  await page.getByTestId('lumio-input').fill('你好')
  await button('发送').click()
  await signInAsSample(page)
  await button('朗读').waitFor()
  await systemBack(page)
  const token: string = await page.evaluate(() => JSON.parse(localStorage['tidewell.token']))

  // The activities keep their state under the name of the sign-in.
  await button('Tavrin圈').click()
  await button(/Tavrin港答题/).click()
  await button(/答题记录/).click()
  await button(/查看解析/).waitFor()
  expect(await page.evaluate(everythingKept)).toContain(token)
  await systemBack(page)
  await systemBack(page)

  await button('我的').click()
  await button('设置').click()
  await button('退出登录').click()
  await page.getByRole('dialog').getByRole('button', { name: '退出登录' }).click()
  await button(/登录后查看积分/).waitFor()

  const kept = await page.evaluate(everythingKept)
  for (const secret of [token, '13800138000']) expect(kept).not.toContain(secret)
  expect(log.filter((line) => line.includes(token))).toEqual([])
})

test('who signs in or out in one window of the app does so in all', async () => {
  const { page, address } = await openApp()
  const other = await page.context().newPage()
  await other.goto(address)
  const button = (name: string | RegExp) => other.getByRole('button', { name, exact: true }).last()
  for (const window of [page, other]) await window.getByRole('button', { name: '我的', exact: true }).click()

  await button(/登录 \/ 注册/).click()
  await signInAsSample(other)
  await page.getByRole('button', { name: /海风/ }).waitFor()

  await button('设置').click()
  await button('退出登录').click()
  await other.getByRole('dialog').getByRole('button', { name: '退出登录' }).click()
  await page.getByRole('button', { name: /登录后查看积分/ }).waitFor()
})
