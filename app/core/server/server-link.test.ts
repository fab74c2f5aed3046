/*
 * Opens links as a server might send them and checks which route is current afterwards. Each test
 * starts the navigator with the same four routes, of which only `/points` needs an account.
 */
import { expect, test, vi } from 'vitest'
import { QvNavigator } from '../navigator/navigator.ts'
import { ServerLink } from './server-link.ts'
import { QvStorage } from '../storage.ts'
import { QvToken } from './token.ts'

const page = () => null
const routes = [
  { name: '/', page },
  { name: '/webview', page },
  { name: '/news', page },
  { name: '/points', page, account: true },
]

test.each([
  ['HTTPS://example.com', false, '/webview'],
  ['/news', false, '/news'],
  ['/home', false, '/'],
  ['/points', false, '/'],
  ['/points', true, '/points'],
])('%s opens (signed in: %s) %s', async (link, signedIn, opened) => {
  await QvStorage.init()
  if (signedIn) await QvToken.setToken('t')
  // Answers that the guest did not sign in, so the guest's `/points` stays on `/`.
  const signIn = vi.fn(async () => false)
  ServerLink.onSignInNeeded(signIn)
  QvNavigator.start(routes)
  // Not awaited, or the test would hang until somebody closed the opened page.
  void ServerLink.open(link, 'title')
  await Promise.resolve()
  expect(QvNavigator.currentRoute).toBe(opened)
  expect(signIn).toHaveBeenCalledTimes(link === '/points' && !signedIn ? 1 : 0)
})

// The second has no scheme, so it counts as a page name like the others, and no route bears it.
test.each(['news', '//example.com', 'javascript:alert(1)', '/login/../points'])(
  '%s opens nothing',
  async (link) => {
    QvNavigator.start(routes)
    await expect(ServerLink.open(link, 'title')).rejects.toThrow('No page')
    expect(QvNavigator.currentRoute).toBe('/')
  },
)
