/*
 * Runs HomeTabController against a local server whose answers are steered by the variables below.
 * A test sets them before start(), because onInit() loads at once, and may change them again
 * between retries. start() builds a fresh set of modules, settled() waits for the first load to
 * end, and the gate, the selected channel and the recorded requests are then compared.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { serveApi } from '../../tests/server.ts'

/** What the server lists; an answer without a list fails. */
let catalogue: { status: number; ids?: string[]; forGuests?: boolean }
/**
 * When false, the server breaks the connection on the configuration request instead of answering
 * it.
 */
let configured: boolean
let address: string
/**
 * One entry for each request of the channel list, in order: the token it carried, or 'guest'
 * without one.
 */
let asked: string[]

beforeEach(async () => {
  // Channel '9' gets the subSn 'index' below. It stands second on purpose: a start that merely
  // took the first channel would select '1'.
  catalogue = { status: 200, ids: ['1', '9', '2', '3'] }
  configured = true
  asked = []
  const api = await serveApi(({ url, headers }, response) => {
    if (url.includes('apiConfig')) {
      // Closing the connection without an answer gives the client a network failure, not a status
      // code, and so leads to 'networkFailed' rather than 'dataFailed'.
      if (!configured) return void response.destroy()
      return { code: 200, result: { home_root_catid: 100 } }
    }
    if (!url.includes('get_subjects2')) return { code: 200 }
    asked.push(String(headers.token ?? 'guest'))
    // Only a request with a token is refused; the same request without one gets the list.
    const refused = catalogue.forGuests && headers.token
    response.statusCode = refused ? 401 : catalogue.status
    const list = catalogue.ids?.map((id) => ({ subId: id, subNm: id, subSn: id === '9' ? 'index' : id }))
    return { code: 200, list }
  })
  address = api.address
})

/** The home tab as after a start of the app. */
async function start(stored: Record<string, unknown> = {}) {
  for (const [key, value] of Object.entries(stored))
    localStorage.setItem(`tidewell.${key}`, JSON.stringify(value))
  // The services are module-wide objects, so the modules are dropped and imported anew. A static
  // import at the top of the file would hold another instance than the one the controller uses.
  vi.resetModules()
  const { QvStorage } = await import('../core/storage.ts')
  const { QvHttp } = await import('../core/server/http.ts')
  const { setApiRoad } = await import('../phone/network.ts')
  const { plugInAccounts } = await import('../account/plug-in.ts')
  setApiRoad(address)
  await QvStorage.init()
  await QvHttp.init()
  plugInAccounts()
  const { HomeTabController } = await import('./home-tab-controller.ts')
  const home = new HomeTabController()
  home.onInit()
  onTestFinished(() => home.onClose())
  return home
}

/**
 * Loading ends after a failure as well as after a success, so the tests check the gate separately.
 */
const settled = (home: { loading: boolean }) => vi.waitFor(() => expect(home.loading).toBe(false))

test('the selected channel stays selected when the list changes, or else its place', async () => {
  const home = await start()
  await settled(home)
  expect([home.gate, home.selected?.catid]).toEqual(['ready', '9'])

  const reload = async (...ids: string[]) => {
    // No reset has happened since start(), so this is the very service the controller watches, and
    // saving sets off its reaction on peek().
    const { HomeChannelService } = await import('./channels/home-channel-service.ts')
    const { formatChannel } = await import('./channels/channel-map.ts')
    await HomeChannelService.saveChannels(
      ids.map((id, i) => formatChannel({ subId: id, subNm: id }, i)),
      [],
    )
    return home.selected?.catid
  }
  // '3' moves from the fourth place to the first and is found there by its catid. Then '2', at
  // index 2, is missing from a list of two, so the index is limited to 1, which is '1'.
  home.openChannel('3')
  expect(await reload('3', '1', '2')).toBe('3')
  home.openChannel('2')
  expect(await reload('3', '1')).toBe('1')
})

test('a session that has ended keeps nobody from the channels', async () => {
  catalogue.forGuests = true
  const home = await start({ token: 'old' })
  await settled(home)
  // The old token is refused with 401, and the list is then asked for once more without it.
  expect([home.gate, asked]).toEqual(['ready', ['old', 'guest']])
})

test('a failure is shown, and another try asks for all that was missing', async () => {
  configured = false
  const home = await start()
  await settled(home)
  expect(home.gate).toBe('networkFailed')

  configured = true
  // The configuration now arrives but the list answers 401, which is no network failure.
  catalogue = { status: 401 }
  await home.retryChannels()
  expect(home.gate).toBe('dataFailed')

  catalogue = { status: 200, ids: [] }
  await home.retryChannels()
  expect(home.gate).toBe('empty')

  catalogue = { status: 200, ids: ['1'] }
  // The second call returns at once, because the first is still retrying. The three list requests
  // are the 401, the empty list and this one; the start without a configuration asked for none.
  await Promise.all([home.retryChannels(), home.retryChannels()])
  expect([home.gate, asked.length]).toEqual(['ready', 3])
})
