import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { clearLocalSession, rememberLoginUid } from '../../account/local-session.ts'
import { LoginGuard } from '../../account/login-guard.ts'
import { ApiFailure, HttpError } from '../../core/server/failures.ts'
import { QvToken } from '../../core/server/token.ts'
import { QvStorage } from '../../core/storage.ts'
import { Marks } from './marks.ts'

const item = { id: '7' }

async function signIn(token: string) {
  await QvToken.setToken(token)
  await rememberLoginUid(token)
}

/** A server that refuses to like twice, as real ones do, and whose answers may get lost. */
function serve({ liked = false } = {}) {
  const server = {
    liked,
    sent: [] as boolean[],
    fault: undefined as 'lost' | 'down' | undefined,
    wait: Promise.resolve(),
  }
  const likes = new Marks<{ id: string }>({
    idOf: ({ id }) => id,
    async send(_, on) {
      server.sent.push(on)
      await server.wait
      if (server.fault === 'down') throw new HttpError('connection')
      if (server.liked === on) throw new ApiFailure('请勿重复操作')
      server.liked = on
      if (server.fault === 'lost') throw new HttpError('receiveTimeout')
    },
    async ask() {
      if (server.fault === 'down') throw new HttpError('connection')
      return server.liked
    },
  })
  likes.tell('7', { on: liked, count: 8 })
  const shown = () => [likes.has('7'), likes.count('7')]
  return { server, likes, shown, onFailure: vi.fn() }
}

beforeEach(async () => {
  await QvStorage.init()
  await clearLocalSession('test')
  await signIn('first')
})

afterEach(() => void vi.restoreAllMocks())

test('a like shows at once, and stands although its answer gets lost', async () => {
  const { server, likes, shown, onFailure } = serve()
  server.fault = 'lost'
  const liking = likes.want(item, true, { onFailure })
  expect(shown()).toEqual([true, 9])
  expect([await liking, shown()]).toEqual([true, [true, 9]])
  expect(onFailure).not.toHaveBeenCalled()
})

test('a like that fails is taken back with a word, and the next one finds what the server has', async () => {
  const { server, likes, shown, onFailure } = serve()
  server.fault = 'down'
  expect([await likes.want(item, true, { onFailure }), shown()]).toEqual([false, [false, 8]])
  expect(onFailure).toHaveBeenCalledOnce()
  // It had arrived after all.
  Object.assign(server, { liked: true, fault: undefined, sent: [] })
  expect([await likes.want(item, true, { onFailure }), server.sent, shown()]).toEqual([true, [], [true, 9]])
})

test('of several wishes the last one counts', async () => {
  const { server, likes, shown } = serve()
  const slow = Promise.withResolvers<void>()
  server.wait = slow.promise
  const wishes = [true, false, true, false].map((on) => likes.want(item, on))
  expect(shown()).toEqual([false, 8])
  slow.resolve()
  expect(await Promise.all(wishes)).toEqual([false, true, false, true])
  expect([server.sent, server.liked, shown()]).toEqual([[true, false], false, [false, 8]])
})

test('a guest who signs in for a like that the account has long given gives it no second time', async () => {
  const { server, likes, shown } = serve({ liked: true })
  await clearLocalSession('test')
  expect(shown()).toEqual([false, 8])
  vi.spyOn(LoginGuard, 'ensureLoggedIn').mockImplementation(async () => (await signIn('second'), true))
  expect([await likes.want(item, true), server.sent, shown()]).toEqual([true, [], [true, 8]])
})

test.each([
  ['a sign-out', () => clearLocalSession('test')],
  ['another sign-in', () => signIn('second')],
])('what fails after %s shows to nobody', async (_, change) => {
  const { server, likes, shown, onFailure } = serve({ liked: true })
  const slow = Promise.withResolvers<void>()
  server.wait = slow.promise
  server.fault = 'down'
  const unliking = likes.want(item, false, { onFailure })
  await change()
  slow.resolve()
  expect([await unliking, shown()]).toEqual([false, [false, 8]])
  expect(onFailure).not.toHaveBeenCalled()
})

test('an answer from before a like changes nothing, and a later count may lag behind for a while', async () => {
  const { likes, shown } = serve()
  const read = likes.reader()
  await likes.want(item, true)
  read('7', { on: false, count: 8 })
  expect(shown()).toEqual([true, 9])
  likes.tell('7', { on: true, count: 8 })
  expect(shown()).toEqual([true, 9])
  likes.tell('7', { on: true, count: 12 })
  expect(shown()).toEqual([true, 12])
  likes.tell('7', { on: true, count: 10 })
  expect(shown()).toEqual([true, 10])
})
