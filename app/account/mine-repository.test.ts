import { beforeEach, expect, test } from 'vitest'
import { serveApi } from '../../tests/server.ts'
import { QvHttp } from '../core/server/http.ts'
import { QvStorage } from '../core/storage.ts'
import { QvToken } from '../core/server/token.ts'
import { maskMinePhone } from './mask-phone.ts'
import { MineRepository } from './mine-repository.ts'

beforeEach(async () => {
  await QvStorage.init()
  await QvHttp.init()
})

test('the user is known by what the server told last, and nameless until then', async () => {
  const answers = [
    { code: 1 },
    { code: 1 },
    { code: 200, user: { nick: ' ', uname: '海风', umobileNo: '13800138000', uid: 7 } },
    { code: 1 },
  ]
  await serveApi(() => answers.shift())
  await QvToken.setToken('abc')
  expect(await MineRepository.fetchAccount()).toMatchObject({ nickname: '用户', maskedPhone: '' })
  await expect(MineRepository.fetchAccountSecurity()).rejects.toThrow()
  expect(await MineRepository.fetchAccount()).toMatchObject({ nickname: '海风', maskedPhone: '138****8000' })
  expect(await MineRepository.fetchAccount()).toMatchObject({ nickname: '海风' })
  expect(await MineRepository.fetchAccountSecurity()).toEqual({ maskedPhone: '138****8000' })
})

test('an answer that comes after the sign-out leaves nothing behind', async () => {
  await serveApi(async () => {
    await QvToken.clearToken()
    return { code: 200, user: { nick: '海风' } }
  })
  await QvToken.setToken('abc')
  expect(await MineRepository.fetchAccount()).toBeUndefined()
  expect(MineRepository.cachedUserInfo()).toBeUndefined()
})

test.each([
  [' 138 0013-8000 ', '138****8000'],
  ['138****8000', '138****8000'],
  ['12345', ''],
])('the phone number %s is shown as %s', (phone, masked) => expect(maskMinePhone(phone)).toBe(masked))
