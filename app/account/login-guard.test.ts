/*
 * Drives the login gate through the real navigator, with a served API in place of the server. Each
 * test asks the gate for a sign-in and then plays the user by popping the login page: true means
 * signed in, false means left. A test that needs a session stores the token before popping,
 * because the gate checks for it as soon as the page closes.
 */
import { getObserverTree } from 'mobx'
import { beforeEach, expect, test, vi } from 'vitest'
import { serveApi } from '../../tests/server.ts'
import { QvHttp } from '../core/server/http.ts'
import { QvNavigator } from '../core/navigator/navigator.ts'
import { QvStorage } from '../core/storage.ts'
import { QvToast } from '../core/screen/toast.ts'
import { SessionExpiry } from '../core/server/session-expiry.ts'
import { QvToken } from '../core/server/token.ts'
import { pause } from '../phone/waiting.ts'
import { AuthRepository } from './auth-repository.ts'
import { LoginGuard } from './login-guard.ts'
import { MineController } from './mine-controller.ts'

const page = () => null
const names = () => QvNavigator.pages.map((layer) => layer.name)

beforeEach(async () => {
  await QvStorage.init()
  await QvHttp.init()
  QvNavigator.start([
    { name: '/', page },
    { name: '/login', page },
    { name: '/mine-follows', page },
  ])
  await serveApi(() => ({ code: 200, user: { nick: '海风' } }))
})

test('whoever needs an account waits for one login page and then goes on', async () => {
  // Both calls and the open below start without a token, so they share one pending promise and the
  // stack gains a single login page.
  const actions = [LoginGuard.ensureLoggedIn('article-like'), LoginGuard.ensureLoggedIn()]
  void LoginGuard.open('/mine-follows')
  expect(names()).toEqual(['/', '/login'])
  await QvToken.setToken('abc')
  QvNavigator.pop(true)
  expect(await Promise.all(actions)).toEqual([true, true])
  // The page is pushed only after the shared answer has come back to open, hence the waiting.
  await vi.waitFor(() => expect(names()).toEqual(['/', '/mine-follows']))
  expect(await LoginGuard.ensureLoggedIn()).toBe(true)
})

test('a page that opened over the login page gives way to it', async () => {
  const first = LoginGuard.ensureLoggedIn()
  void QvNavigator.push('/mine-follows')
  // This second call finds another route on top while a login is pending and goes back to the
  // login page, which removes the page above it.
  const second = LoginGuard.ensureLoggedIn()
  expect(names()).toEqual(['/', '/login'])
  QvNavigator.pop(false)
  expect(await Promise.all([first, second])).toEqual([false, false])
})

test('who leaves the login page is asked again the next time', async () => {
  // The second round shows that the pending promise is cleared once answered; a kept one would
  // return the old false without opening a page.
  for (let i = 0; i < 2; i++) {
    const opened = LoginGuard.open('/mine-follows')
    expect(names()).toEqual(['/', '/login'])
    QvNavigator.pop(false)
    await opened
    expect(names()).toEqual(['/'])
  }
  void LoginGuard.open('/mine-follows', undefined, { requireLogin: false })
  expect(names()).toEqual(['/', '/mine-follows'])
})

test('a sign-in that left no session is none', async () => {
  const answer = LoginGuard.ensureLoggedIn()
  // Popping with true but no stored token must still give false, with a toast that says why.
  QvNavigator.pop(true)
  expect(await answer).toBe(false)
  expect(QvToast.current?.text).toBe('登录会话未写入，请重启应用后再试')
})

test('a sign-in whose session is refused at once fails, and leaves nothing waiting for the account', async () => {
  SessionExpiry.onExpired(AuthRepository.expire)
  await serveApi((_, response) => void response.writeHead(401).end())
  const answer = LoginGuard.ensureLoggedIn()
  await QvToken.setToken('dead')
  QvNavigator.pop(true)
  expect(await answer).toBe(false)
  // The check waits for the account with MobX's when and cancels it once the race is over. An
  // observer still listed here would mean that this wait was left behind.
  expect(getObserverTree(MineController.ensure(), 'account').observers).toBeUndefined()
})

test('a sign-in waits for the account, not for the points', async () => {
  // The points request never settles, so only the arrival of the account can end the wait in the
  // check.
  await serveApi(({ url }) => (url.includes('score') ? new Promise(() => {}) : { code: 200, user: {} }))
  const answer = LoginGuard.ensureLoggedIn()
  await QvToken.setToken('slow')
  QvNavigator.pop(true)
  expect(await Promise.race([answer, pause(5000)])).toBe(true)
})
