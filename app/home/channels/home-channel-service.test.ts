/*
 * Runs the channel service against a local API, with its order kept in `QvStorage`. `catalogue`
 * and `answerGate` steer what the API answers and when, and `beforeEach` sets both anew. Each
 * `start()` loads fresh modules, so an order seen after it comes from storage or the server, not
 * from memory.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { serveApi } from '../../../tests/server.ts'
import { QvHttp } from '../../core/server/http.ts'
import { QvStorage } from '../../core/storage.ts'

/** What the server lists now; nothing while it is down. */
let catalogue: string[] | undefined
/**
 * Holds back the list but not the `apiConfig` answer; undefined lets the list through at once.
 */
let answerGate: Promise<void> | undefined

/**
 * Id 9 gets `index`, which makes it both the hot channel and a fixed one that cannot stay hidden.
 */
const subject = (id: string) => ({
  subId: Number(id),
  subNm: `频道${id}`,
  subSn: id === '9' ? 'index' : `c${id}`,
})

/** The service as after a start of the app. */
async function start() {
  // Drops the service's module-level `loaded` and `running`. The imports have to follow it, or
  // they would return the old instances.
  vi.resetModules()
  const { AppRuntimeConfig } = await import('../../core/server/runtime-config.ts')
  const { QvStorage } = await import('../../core/storage.ts')
  const { QvHttp } = await import('../../core/server/http.ts')
  const { setApiRoad } = await import('../../phone/network.ts')
  setApiRoad(address)
  await QvStorage.init()
  await QvHttp.init()
  await AppRuntimeConfig.ensure('test')
  return (await import('./home-channel-service.ts')).HomeChannelService
}

let address = ''

beforeEach(async () => {
  catalogue = ['9', '1', '2']
  answerGate = undefined
  await QvStorage.init()
  await QvHttp.init()
  const api = await serveApi(async ({ url }, response) => {
    if (url.includes('apiConfig')) return { code: 200, result: { home_root_catid: 100 } }
    await answerGate
    if (!catalogue) response.statusCode = 500
    return { code: 200, list: catalogue?.map(subject) }
  })
  address = api.address
})

const ids = (channels: { catid: string }[]) => channels.map((channel) => channel.catid).join(' ')

test('the saved order survives restarts and follows the server’s changes', async () => {
  const first = await start()
  const { snapshot } = await first.loadChannels()
  expect([ids(snapshot.active), first.hasUserPreference]).toEqual(['9 1 2', false])
  const [hot, one, two] = snapshot.active
  await first.saveChannels([two!, one!], [hot!])

  catalogue = ['9', '2', '3']
  const painted = vi.fn()
  const second = await (await start()).loadChannels(painted)
  expect(ids(painted.mock.calls[0]![0].active)).toBe('2 1')
  // Saved were 2 1 with 9 hidden. 2 keeps its place, 1 has vanished, 9 is fixed and returns to the
  // tabs, and the new 3 comes last.
  expect([ids(second.snapshot.active), ids(second.snapshot.removed)]).toEqual(['2 9 3', ''])
  expect(ids((await start()).peek())).toBe('2 9 3')

  catalogue = undefined
  const third = await (await start()).loadChannels()
  expect([ids(third.snapshot.active), third.fromCache]).toEqual(['2 9 3', true])
})

test('an order saved while the list loads is the one that stays', async () => {
  const service = await start()
  const { snapshot } = await service.loadChannels()
  let open = () => {}
  // The gate must stand before the load begins: the save then lands while the request waits, and
  // `load` reads the saved order only after the answer.
  answerGate = new Promise((done) => (open = done))
  const loading = service.loadChannels()
  await service.saveChannels(snapshot.active.toReversed(), [])
  open()
  expect(ids((await loading).snapshot.active)).toBe('2 1 9')
  expect(ids((await start()).peek())).toBe('2 1 9')
})

test('a reset that fails keeps the saved order; one that works shows each channel once', async () => {
  const service = await start()
  const { snapshot } = await service.loadChannels()
  await service.saveChannels(snapshot.active.toReversed(), [])
  catalogue = undefined
  await expect(service.resetToRemote()).rejects.toThrow()
  expect([ids(service.peek()), service.hasUserPreference]).toEqual(['2 1 9', true])
  catalogue = ['9', '1', '1']
  // The merge keys channels by `catid`, so 9 1 1 becomes 9 1.
  expect(ids((await service.resetToRemote()).snapshot.active)).toBe('9 1')
  expect(service.hasUserPreference).toBe(false)
})

test('without any list, and with a damaged record, the failure reaches the caller', async () => {
  // The JSON breaks off, so no saved order can be read, and a fresh start has nothing in memory to
  // stand in for the server.
  await QvStorage.set('home_channels_1', '{"schema":7,"wbId":1')
  catalogue = undefined
  await expect((await start()).loadChannels()).rejects.toThrow()
})
