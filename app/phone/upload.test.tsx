import { cdp } from 'vitest/browser'
import { expect, onTestFinished, test } from 'vitest'
import { request } from './network.ts'

const line = (latency: number, uploadThroughput: number) =>
  cdp().send('Network.emulateNetworkConditions', {
    offline: false,
    latency,
    downloadThroughput: -1,
    uploadThroughput,
  })

function send(size: number, signal?: AbortSignal) {
  onTestFinished(() => line(0, -1).then(() => {}))
  const film = new FormData()
  film.append('file', new Blob([new Uint8Array(size)]), 'film.mp4')
  const limits = { connect: 1000, send: 1000, receive: 1000 }
  return request({ method: 'POST', url: '/vrk-web/webuser/upload', body: film, limits, signal })
}

test('an upload may take longer than its limits while it goes on, and ends when it is cancelled', async () => {
  await line(0, 1e6)
  const answer = await send(4e6)
  expect([answer.status, JSON.parse(await answer.text())]).toMatchObject([200, { code: 200 }])
  await expect(send(4e6, AbortSignal.timeout(300))).rejects.toMatchObject({ kind: 'cancelled' })
})

test('the page ends a silent upload, except where the gateway is on the device and alone knows the line', async () => {
  await line(2500, -1)
  await expect(send(9)).rejects.toMatchObject({ kind: 'receiveTimeout' })
  const told = Object.assign(document.createElement('meta'), { name: 'tidewell-place', content: 'device' })
  document.head.append(told)
  onTestFinished(() => told.remove())
  expect((await send(9)).status).toBe(200)
})
