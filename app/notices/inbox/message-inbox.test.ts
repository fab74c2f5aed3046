import { autorun } from 'mobx'
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { beginLocalSession, clearLocalSession } from '../../account/local-session.ts'
import { AppPresence } from '../../core/exit/app-presence.ts'
import { Registry } from '../../core/registry.ts'
import { QvToken } from '../../core/server/token.ts'
import { signInScope } from '../../core/sign-in-scope.ts'
import { QvStorage } from '../../core/storage.ts'
import { MessageInbox } from './message-inbox.ts'

let inbox: MessageInbox
const ids = () => inbox.notices.map(({ id }) => id)

async function signIn() {
  await QvToken.setToken(`secret-${crypto.randomUUID()}`)
  await beginLocalSession('7')
}

beforeEach(async () => {
  await QvStorage.init()
  inbox = MessageInbox.ensure()
  await signIn()
})
afterEach(() => Registry.remove(MessageInbox))

test('a notice is marked once, and a load that raced with the mark does not undo it', async () => {
  await inbox.load()
  expect([ids(), inbox.unreadCount]).toEqual([['reply', 'live', 'selvora', 'like', 'launch'], 3])
  const counts: number[] = []
  onTestFinished(autorun(() => counts.push(inbox.unreadCount)))
  const results = await Promise.all([inbox.load(), inbox.markRead('reply'), inbox.markRead('reply')])
  expect(results).toEqual([undefined, 'success', 'ignored'])
  expect(counts).toEqual([3, 2])
  expect([await inbox.markRead('reply'), await inbox.markRead('unknown')]).toEqual(['success', 'failed'])
})

test('nothing of one sign-in shows to a guest or to the next', async () => {
  await inbox.load()
  let shown = 0
  onTestFinished(autorun(() => (shown = inbox.unreadCount)))
  await Promise.all([inbox.markRead('live'), inbox.load(), clearLocalSession('test')])
  expect([ids(), shown, await inbox.markRead('reply')]).toEqual([[], 0, 'failed'])
  await signIn()
  expect(shown).toBe(0)
  await inbox.load()
  expect(shown).toBe(3)
})

test('stored notices join the samples and keep their mark, under a name without the token', async () => {
  const key = `message_notice_mocks_${signInScope('guest')}`
  expect(key).not.toContain('secret')
  const kept = { id: 'kept', time: '2999-01-01T08:00:00', isMock: true }
  const stored = [kept, kept, { ...kept, id: 'reply' }, { ...kept, id: 'real', isMock: false }, 7]
  await QvStorage.set(key, JSON.stringify(stored))
  await inbox.load()
  expect(ids()).toEqual(['kept', 'reply', 'live', 'selvora', 'like', 'launch'])
  await inbox.markRead('kept')
  expect(JSON.parse(QvStorage.get(key, 'text')!)).toMatchObject([{ id: 'kept', read: true }, { id: 'reply' }])
})

test('a return to the app loads what was never loaded, a returned focus does not', async () => {
  AppPresence.onLifecycle('resumed')
  await new Promise((done) => setTimeout(done))
  expect(ids()).toEqual([])
  AppPresence.onLifecycle('hidden')
  AppPresence.onLifecycle('resumed')
  await vi.waitFor(() => expect(inbox.unreadCount).toBe(3))
})
