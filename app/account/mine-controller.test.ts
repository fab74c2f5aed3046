/*
 * Runs the user centre's controller against a served API and looks at what it shows after partial
 * failures, late answers and a restart. Every test starts with a stored token, so the controller
 * begins signed in. The order of answers is the point of several tests, so they steer it with
 * promises that settle late or never.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { serveApi } from '../../tests/server.ts'
import { Registry } from '../core/registry.ts'
import { QvHttp } from '../core/server/http.ts'
import { QvToken } from '../core/server/token.ts'
import { QvStorage } from '../core/storage.ts'
import { clearLocalSession } from './local-session.ts'
import { MineController } from './mine-controller.ts'
import { MineRepository } from './mine-repository.ts'

beforeEach(async () => {
  await QvStorage.init()
  await QvHttp.init()
  await QvToken.setToken('abc')
  // Vitest runs the returned function after each test, so no controller stays registered for the
  // next one.
  return () => Registry.remove(MineController)
})

// Each row gives the next points answer, the expected total and the expected error. A result of
// 120.9 shows as 120, and a failed answer clears the earlier 7 instead of keeping it.
test.each([
  [{ code: 200, result: 120.9 }, 120, undefined],
  [{ code: 200, result: ' 120 ' }, 120, undefined],
  [{ code: 200 }, undefined, '积分响应异常'],
  [{ code: 500, msg: '积分服务维护中' }, undefined, '积分服务维护中'],
])('the points answer %j replaces the total and leaves the other cards alone', async (next, total, error) => {
  // The handler reads this variable at each request, so assigning it later changes only the
  // answers that follow.
  let points: object = { code: 200, result: 7 }
  await serveApi(({ url }) => (url.includes('score') ? points : { code: 200, user: { nick: '海风' } }))
  const mine = MineController.ensure()
  await mine.reload()
  expect(mine.points?.available).toBe(7)
  points = next
  await mine.retryPoints()
  expect([mine.points?.available, mine.pointsError]).toEqual([total, error])
  expect([mine.account?.nickname, mine.selvora?.actionLabel]).toEqual(['海风', '查看进度'])
})

test('what was asked for a user who has signed out since never shows', async () => {
  const late = Promise.withResolvers<object>()
  const { seen } = await serveApi(() => late.promise)
  const mine = MineController.ensure()
  const asked = mine.refreshUserAndPoints()
  // All four requests must have reached the server before the sign-out, or there would be no late
  // answer to ignore.
  await vi.waitFor(() => expect(seen.length).toBe(4))
  await clearLocalSession('test')
  await vi.waitFor(() => expect(mine.selvora?.state).toBe('none'))
  late.resolve({ code: 200, result: 500, user: { nick: '海风' } })
  await asked
  expect([mine.loggedIn, mine.account, mine.points?.actionLabel]).toEqual([false, undefined, '去登录'])
})

test('a fetch that a save has overtaken doesn’t undo it', async () => {
  await serveApi(async () => {
    // Saving inside the handler places the save after the fetch began and before its answer, so
    // the older name arrives last and must lose.
    MineRepository.keepSaved({ nick: '新名字' })
    return { code: 200, user: { nick: '旧名字' } }
  })
  const mine = new MineController()
  await mine.retryAccount()
  expect([mine.account?.nickname, MineRepository.cachedUserField('nick')]).toEqual(['新名字', '新名字'])
})

test('after a restart the user shows before the server answers', async () => {
  MineRepository.keepSaved({ nick: '海风' })
  // The server never answers, so the name can only come from what was saved before.
  await serveApi(() => new Promise(() => {}))
  expect(MineController.ensure().account?.nickname).toBe('海风')
})
