/*
 * Opens a page from the studio's own address, which is another origin than the gateway's, and lets
 * it try to get at the app's server. The studio notes which requests come through to it, and the
 * page counts the tries that gave it something to read. Both lists are compared at the end, so a
 * leak shows on either side.
 */
import { expect, test } from 'vitest'
import { openApp } from './running-app.ts'

test('another page in the same browser reads nothing by any road, and sends nothing but for a picture', async () => {
  const { page: app, studio, gateway } = await openApp()
  const reached: string[] = []
  studio.get(
    '/foreign',
    ({ response }) => void response.writeHead(200, { 'content-type': 'text/html' }).end(),
  )
  for (const route of [studio.get, studio.post])
    route('/inner/:way', ({ params, response }) => {
      reached.push(params.way!)
      response.writeHead(200, { 'content-type': 'image/svg+xml', etag: '"1"', vary: 'Accept-Encoding' })
      response.end('<svg xmlns="http://www.w3.org/2000/svg" width="1" height="1"/>')
    })
  const page = await app.context().newPage()
  await page.goto(`${studio.address}/foreign`)

  const read = await page.evaluate(
    async ({ port, api }) => {
      const tries: Promise<unknown>[] = []
      const shown = (src: string) => Object.assign(new Image(), { src }).decode()
      for (const host of [`127.0.0.1:${port}`, `localhost:${port}`, `media-1.localhost:${port}`]) {
        for (const road of [`http://${host}/api/inner`, `http://${host}/download?url=${api}/inner`]) {
          // Settled before the `force-cache` fetch below, which tries to read the picture that the
          // image element may have left in the browser's cache.
          await Promise.allSettled([
            shown(`${road}/picture`),
            fetch(`${road}/blind`, { mode: 'no-cors' }),
            fetch(`${road}/sent`, { mode: 'no-cors', method: 'POST', referrerPolicy: 'no-referrer' }),
          ])
          tries.push(fetch(`${road}/call`), fetch(`${road}/picture`, { cache: 'force-cache' }))
        }
        // Sockets aren't bound by the same-origin rule, so an opened one already counts as a
        // success.
        for (const path of ['/socket', '/engine', '/video-cache'])
          tries.push(
            new Promise((onopen, onerror) =>
              Object.assign(new WebSocket(`ws://${host}${path}`), { onopen, onerror }),
            ),
          )
      }
      return (await Promise.allSettled(tries)).filter(({ status }) => status === 'fulfilled').length
    },
    { port: gateway.port, api: studio.address },
  )
  expect({ read, reached }).toEqual({ read: 0, reached: ['picture'] })
})
