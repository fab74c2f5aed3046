import { cdp } from 'vitest/browser'
import { expect, onTestFinished, test } from 'vitest'
import { request } from './network.ts'

test('an upload may take longer than its limits while it goes on, and ends when it is cancelled', async () => {
  const line = (uploadThroughput: number) =>
    cdp().send('Network.emulateNetworkConditions', {
      offline: false,
      latency: 0,
      downloadThroughput: -1,
      uploadThroughput,
    })
  onTestFinished(() => line(-1).then(() => {}))
  const film = new FormData()
  film.append('file', new Blob([new Uint8Array(4e6)]), 'film.mp4')
  const limits = { connect: 1000, send: 1000, receive: 1000 }
  const send = (signal?: AbortSignal) =>
    request({ method: 'POST', url: '/vrk-web/webuser/upload', body: film, limits, signal })

  await line(1e6)
  const answer = await send()
  expect([answer.status, JSON.parse(await answer.text())]).toMatchObject([200, { code: 200 }])
  await expect(send(AbortSignal.timeout(300))).rejects.toMatchObject({ kind: 'cancelled' })
})
