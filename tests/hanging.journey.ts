/*
 * Checks that the app stays usable while the network is slow, blocked or stuck. The first two
 * tests lend the page the app's own network module and call it from outside, beside the running
 * app; the last one works through the screen alone. Requests are held open or aborted on purpose,
 * and what the user or the caller then gets is compared.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { hangForty, lendRoad, type WithRoad } from './hanging.ts'
import { openApp } from './running-app.ts'

/**
 * Exists in the page once `lendRoad` has run, so it can be used just inside functions handed to
 * `evaluate`.
 */
declare const network: WithRoad['network']

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })
const picture = '/pictures/poster-stage/ad/75x162.svg'

test('calls, pictures and pages come while twenty calls and twenty pictures hang', async () => {
  const { page, studio } = await openApp()
  await button(page, '我的').waitFor()
  await lendRoad(page)
  // Goes on when the server holds all forty. Browsers open few HTTP/1.1 connections to one host,
  // so what follows would wait behind them if it shared their host.
  await expect.poll(await hangForty(page, studio), { timeout: 8000 }).toBe(40)
  studio.post('/echo', ({ headers, raw }) => ({ token: headers.token, size: raw.length }))

  const came = await page.evaluate(async (picture) => {
    const body = new Blob([new Uint8Array(3 << 20)])
    const echo = await network.request({ method: 'POST', url: '/echo', headers: { token: 't' }, body })
    // First shown, then read, as a cover is.
    const [shown, read] = [new Image(), Object.assign(new Image(), { crossOrigin: 'anonymous' })]
    for (const image of [shown, read])
      await Object.assign(image, { src: network.reachable(picture) }).decode()
    // Reading pixels throws if the picture came without leave for other origins. An untouched
    // canvas has opacity 0, so 255 shows that it was drawn as well.
    const canvas = new OffscreenCanvas(1, 1).getContext('2d')!
    canvas.drawImage(read, 0, 0)
    const late = await network
      .request({ method: 'GET', url: '/hangs/too', limits: { receive: 50 } })
      .catch((error) => error.kind)
    return {
      echo: JSON.parse(await echo.text()),
      opacity: canvas.getImageData(0, 0, 1, 1).data[3],
      late,
      isApi: network.isApiAddress(shown.src),
    }
  }, picture)
  expect(came).toEqual({
    echo: { token: 't', size: 3 << 20 },
    opacity: 255,
    late: 'receiveTimeout',
    isApi: true,
  })

  await button(page, '我的').click()
  await page.getByText('登录 / 注册').click()
  await button(page, '账号密码').waitFor({ timeout: 8000 })
})

test('a browser that knows no lanes gets everything by the page’s own origin', async () => {
  const { page, address } = await openApp({
    ads: true,
    // Matches `media-1.localhost:` but not a plain `localhost:`, as the pattern wants a dot in
    // front.
    before: (page) => page.route(/\.localhost:/, (route) => route.abort('namenotresolved')),
  })
  await button(page, '我的').waitFor()
  await lendRoad(page)
  const came = await page.evaluate(async (url) => {
    const answers = await Promise.all(
      Array.from({ length: 9 }, () => network.request({ method: 'GET', url })),
    )
    // The set folds nine equal statuses into one 200; a single different one would lengthen the
    // list and fail the comparison.
    return [
      ...new Set(answers.map(({ status }) => status)),
      new URL(network.reachable(url), location.href).origin,
    ]
  }, picture)
  expect(came).toEqual([200, address])
})

test('a page whose code is on the way shows that it loads, and a way back', async () => {
  const { page } = await openApp()
  await button(page, '我的').click()
  const signIn = page.getByText('登录 / 注册')
  await signIn.waitFor()
  const { promise: arrival, resolve: arrive } = Promise.withResolvers<void>()
  // Holds the code back over both visits: the second tap has to find it still on the way, so
  // `arrive()` comes after the second status.
  await page.route('**/code/login-page*', (route) => arrival.then(() => route.continue()))
  const login = page.locator('[data-route="/login"]')

  await signIn.click()
  await login.getByRole('status').waitFor()
  await login.getByRole('button', { name: '返回' }).click()
  await login.waitFor({ state: 'detached' })
  await signIn.click()
  await login.getByRole('status').waitFor()
  arrive()
  await button(page, '账号密码').waitFor()
})
