import { expect, test, vi } from 'vitest'
import { serveApi } from '../../../tests/server.ts'

/** The English edition as after a start of the app; the configuration can't be reached while `parent` is missing. */
async function start(server: { parent?: unknown; codes: string[] }) {
  const asked: string[] = []
  const { address } = await serveApi(({ url }, response) => {
    if (url.includes('apiConfig'))
      return server.parent === undefined
        ? void response.destroy()
        : { code: 200, result: { en_catid: server.parent } }
    asked.push(new URL(url, 'http://x').searchParams.get('paSubId')!)
    return { code: 200, list: server.codes.map((subSn, i) => ({ subId: i + 1, subNm: subSn, subSn })) }
  })
  vi.resetModules()
  const { QvHttp } = await import('../../core/server/http.ts')
  const { setApiRoad } = await import('../../phone/network.ts')
  setApiRoad(address)
  await QvHttp.init()
  const { EnglishChannels } = await import('./english-channels.ts')
  const channels = new EnglishChannels()
  channels.onInit()
  await vi.waitFor(() => expect(channels.gate).not.toBe('loading'))
  return { channels, asked }
}

test.for([
  [['en_news', 'en_index', 'en_index'], 'ready', 1],
  [['en_news', 'en_travel'], 'ready', 0],
  [[], 'empty', 0],
] as const)(
  'of the channels %j the front page is selected, else the first one',
  async ([codes, gate, index]) => {
    const { channels, asked } = await start({ parent: ' 900 ', codes: [...codes] })
    expect([channels.gate, channels.tabsController.index, asked]).toEqual([gate, index, ['900']])
  },
)

test('without an English edition nothing is asked for; without the configuration a retry is', async () => {
  const none = await start({ parent: 0, codes: ['en_index'] })
  expect([none.channels.gate, none.asked]).toEqual(['empty', []])

  const server: Parameters<typeof start>[0] = { codes: ['en_index'] }
  const { channels, asked } = await start(server)
  expect(channels.gate).toBe('networkFailed')
  server.parent = 900
  await Promise.all([channels.retry(), channels.retry()])
  expect([channels.gate, asked]).toEqual(['ready', ['900']])
})
