import { expect, test, vi } from 'vitest'
import { QvWebSocket } from '../core/server/web-socket.ts'
import { QvStorage } from '../core/storage.ts'
import { plugInAccounts } from './plug-in.ts'

test('the socket is the cached user’s, else of whoever signed in', async () => {
  const identify = vi.spyOn(QvWebSocket, 'identify')
  plugInAccounts()
  const [uid] = identify.mock.calls[0]!
  await QvStorage.init()
  await QvStorage.set('login_uid', '7')
  expect(uid()).toBe('7')
  await QvStorage.set('mine_account_cache', '{"uid":8}')
  expect(uid()).toBe('8')
})
