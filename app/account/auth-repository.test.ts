/*
 * Tries the account repository in two ways: whole account lives against the API whose address is
 * injected, and single replies against handlers given to `serveApi`. The setup before each test
 * points the requests at the injected API and prepares storage, HTTP and the account plug-in.
 * Results are judged by the returned texts, by what `stored` finds on the phone and by how often
 * the uid listeners are called. Tests that register or sign in at the injected API each use a
 * phone number of their own.
 */
import { beforeEach, expect, inject, test, vi } from 'vitest'
import { serveApi } from '../../tests/server.ts'
import { AuthSession } from '../core/server/auth-session.ts'
import { QvHttp } from '../core/server/http.ts'
import { QvStorage } from '../core/storage.ts'
import { QvToken } from '../core/server/token.ts'
import { setApiRoad } from '../phone/network.ts'
import { pause } from '../phone/waiting.ts'
import { AuthRepository } from './auth-repository.ts'
import { plugInAccounts } from './plug-in.ts'

beforeEach(async () => {
  setApiRoad(inject('api'))
  await QvStorage.init()
  await QvHttp.init()
  plugInAccounts()
})

/**
 * Asks for a code as the app does, then reads it from the test server, which stands in for the
 * text message.
 */
const codeFor = async (phone: string) => {
  expect(await AuthRepository.sendCode(phone)).toMatchObject({ retryAfterSeconds: 60 })
  return (await (await fetch(`${inject('api')}/studio/sms/${phone}`)).json()).code as string
}

/**
 * The order matters to callers: `stored()[0]` is the token.
 */
const stored = () => ['token', 'login_uid', 'mine_account_cache'].map((key) => QvStorage.get(key, 'text'))

test('an account from its registration to its deletion', async () => {
  const phone = '13900000001'
  const heard = vi.fn()
  AuthSession.addUidListener(heard)
  const code = await codeFor(phone)
  const form = { phone, code, password: 'Abc-123', agreed: true }
  expect(await AuthRepository.register({ ...form, code: '000' })).toEqual({
    error: '验证码错误',
    isNewAccount: false,
  })
  // The code from before is still good, so a wrong attempt doesn't use it up.
  expect(await AuthRepository.register(form)).toEqual({ isNewAccount: true })
  expect(AuthRepository.currentUid).toMatch(/^\d+$/)
  expect((await AuthRepository.register(form)).error).toBe('该手机号已注册，请直接登录')

  await AuthRepository.logout()
  // Once for the registration and once for the sign-out; the two refused registrations reported
  // nothing.
  expect(heard).toHaveBeenCalledTimes(2)
  const byPassword = (password: string) =>
    AuthRepository.loginWithPassword({ account: ` ${phone} `, password, agreed: true })
  expect((await byPassword('Abc-124')).error).toBe('账号或密码错误')
  expect(await byPassword('Abc-123')).toEqual({ isNewAccount: false })

  const dropping = await codeFor(phone)
  expect(await AuthRepository.dropUserInfo({ phone, code: dropping })).toBeUndefined()
  // A deleted account gets the same answer as a wrong password.
  expect((await byPassword('Abc-123')).error).toBe('账号或密码错误')
})

test('the session of a deleted account ends with the next request, and everybody hears of it once', async () => {
  const phone = '13900000002'
  await AuthRepository.login({ phone, code: await codeFor(phone), agreed: true })
  // `dropUserInfo` leaves the session on the phone alone, so the token is still there for the
  // requests below to be turned down with.
  await AuthRepository.dropUserInfo({ phone, code: await codeFor(phone) })
  // Gives the third key a value, so that the last check can show it being cleared.
  await QvStorage.set('mine_account_cache', '{}')
  // Added after the sign-in, which would otherwise count as a call.
  const heard = vi.fn()
  AuthSession.addUidListener(heard)
  const ask = () => QvHttp.get('/vrk-web/webuser/getUserInfo').catch(() => {})
  // Two requests are turned down side by side, and the session must still end only once.
  await Promise.all([ask(), ask()])
  await vi.waitFor(() => expect(heard).toHaveBeenCalledOnce())
  expect(stored()).toEqual([undefined, undefined, undefined])
})

test('an answer that nobody waits for any more signs nobody in', async () => {
  const phone = '13900000003'
  const page = new AbortController()
  const code = await codeFor(phone)
  // Not awaited yet, so that the page closes while the request is under way. `signIn` catches the
  // abort and answers with a text, hence the check on `error` and not on a rejection.
  const answer = AuthRepository.login({ phone, code, agreed: true, cancelToken: page.signal })
  page.abort()
  expect((await answer).error).toBeTruthy()
  expect(stored()).toEqual([undefined, undefined, undefined])
})

test('signing out works without a server, and not twice when the server ends the session itself', async () => {
  const heard = vi.fn()
  AuthSession.addUidListener(heard)
  // The first sign-out has its connection cut, the second is answered with 401. Each must reach
  // the listener exactly once, so the count goes from 1 to 2.
  const answers = [(response: { destroy(): void }) => void response.destroy(), 401]
  await serveApi((_, response) => {
    const answer = answers.shift()
    if (typeof answer === 'function') return answer(response)
    response.statusCode = answer ?? 500
    return {}
  })
  for (const times of [1, 2]) {
    await QvToken.setToken('abc')
    await AuthRepository.logout()
    expect(stored()[0]).toBeUndefined()
    expect(heard).toHaveBeenCalledTimes(times)
  }
})

test('signing out waits for no server, and ends the session there too', async () => {
  // Never answers. `logout` doesn't await its request, so the token is gone from the phone all the
  // same.
  const { seen } = await serveApi(() => new Promise(() => {}))
  await QvToken.setToken('abc')
  await Promise.race([AuthRepository.logout(), pause(5000)])
  expect(stored()[0]).toBeUndefined()
  // The request still carries 'abc', although the phone has forgotten it by now: the token must be
  // taken along before the session is cleared.
  await vi.waitFor(() =>
    expect(seen.map(({ url, headers }) => [url, headers.token])).toEqual([
      ['/vrk-web/webuser/logout', 'abc'],
    ]),
  )
})

test('a sample session does not expire', async () => {
  await QvToken.setToken('mock-1')
  // `expire` passes over a sample session. `logout` would clear it, but without a request to the
  // server.
  await AuthRepository.expire()
  expect(QvToken.getToken()).toBe('mock-1')
})

/**
 * Passes every rule, so each change below is the sole cause of its refusal.
 */
const good = { phone: '13900000004', code: '123456', password: 'Abc-123', agreed: true }

// The phone number is checked untrimmed, so a leading space fails, while the code is trimmed and a
// blank one counts as missing. The passwords lack a special character, lack a capital, or have 5 +
// 16 = 21 characters, one too many.
test.each([
  [{ phone: ' 13900000004' }, '请输入正确的手机号'],
  [{ code: ' ' }, '请输入验证码'],
  [{ password: 'Abc123' }, '密码须含大小写字母、数字和特殊字符，长度6到20位'],
  [{ password: 'abc-123' }, '密码须含大小写字母、数字和特殊字符，长度6到20位'],
  [{ password: `Abc-1${'x'.repeat(16)}` }, '密码须含大小写字母、数字和特殊字符，长度6到20位'],
  [{ agreed: false }, '请先阅读并同意用户协议和隐私政策'],
])('a registration with %o is not sent', async (change, error) => {
  const { seen } = await serveApi(() => ({ code: 200 }))
  expect(await AuthRepository.register({ ...good, ...change })).toEqual({ error, isNewAccount: false })
  // The rules are applied before anything is posted.
  expect(seen).toHaveLength(0)
})

// A uid of 'null' is passed over for `userId`, and ' 42 ' loses its spaces. The flags '1' and
// 'yes' tell of a new account, the number 2 doesn't.
test.each([
  [{ user: { token: 't', uid: 'null', userId: 42 }, isNewAccount: '1' }, true],
  [{ user: { token: 't', id: ' 42 ', isRegister: true }, data: { isNew: 'yes' } }, true],
  [{ user: { token: 't', uid: 42 }, isNewAccount: 2 }, false],
])('the answer %o tells of a new account: %s', async (answer, isNewAccount) => {
  await serveApi(() => ({ code: 200, ...answer }))
  expect(await AuthRepository.login(good)).toEqual({ isNewAccount })
  expect(AuthRepository.currentUid).toBe('42')
})

// A server's own message is shown if it has one; an empty one gives way to the general text. A
// bare number stands for the HTTP status, and 502 is reported as a network fault.
test.each([
  [{ code: 200, user: {} }, '登录响应缺少凭证'],
  [{ code: 500, msg: '账号已被锁定' }, '账号已被锁定'],
  [{ code: 500, msg: '' }, '登录失败，请重试'],
  [{ code: 'x' }, '登录失败，请重试'],
  [502, '网络异常，请稍后重试'],
])('after the answer %o the user reads %s', async (answer, error) => {
  await serveApi((_, response) => {
    if (typeof answer === 'number') response.statusCode = answer
    return answer
  })
  expect(await AuthRepository.login(good)).toEqual({ error, isNewAccount: false })
  expect(stored()[0]).toBeUndefined()
})

// 45.9 is cut to 45, and a wait that is below 1 or missing becomes 60. Only a real `true` asks for
// a captcha, so 'true' counts as a code that was sent. The text '45' is no number and makes
// `sendCode` answer with an error.
test.each([
  [{ retryAfterSeconds: 45.9 }, { retryAfterSeconds: 45, needsCaptcha: false }],
  [{ retryAfterSeconds: -1 }, { retryAfterSeconds: 60, needsCaptcha: false }],
  [{ needCaptcha: 'true' }, { retryAfterSeconds: 60, needsCaptcha: false }],
  [{ needCaptcha: true }, { retryAfterSeconds: 0, needsCaptcha: true }],
  [{ retryAfterSeconds: '45' }, { error: '登录失败，请重试', retryAfterSeconds: 0, needsCaptcha: false }],
])('a code request answered with %o', async (data, result) => {
  await serveApi(() => ({ code: 200, data }))
  expect(await AuthRepository.sendCode(good.phone)).toEqual(result)
})
