import { beforeEach, expect, test } from 'vitest'
import { serveApi } from '../../../tests/server.ts'
import { accountFrom } from '../../account/mine-account.ts'
import { MineRepository } from '../../account/mine-repository.ts'
import { QvHttp } from '../../core/server/http.ts'
import { QvToken } from '../../core/server/token.ts'
import { QvStorage } from '../../core/storage.ts'
import { saveAccount } from './save-account.ts'

const account = accountFrom({ nick: '海风' })
const family = '👨‍👩‍👧‍👦'

beforeEach(async () => {
  await QvStorage.init()
  await QvHttp.init()
  await QvToken.setToken('abc')
})

test.each([
  [{ nickname: ' a ' }, '请输入2到20个字的昵称'],
  [{ nickname: family }, '请输入2到20个字的昵称'],
  [{ bio: family.repeat(101) }, '个人简介最多100个字'],
  [{}, '保存失败，请重试'],
])('a profile with %o is refused', async (change, words) => {
  await serveApi(() => ({ code: 200 }))
  await expect(saveAccount({ ...account, ...change })).rejects.toThrow(words)
})

test('the server gets the profile in its own terms, and its answer is kept', async () => {
  const { seen } = await serveApi(({ body }) => ({ code: 200, user: JSON.parse(body) }))
  MineRepository.keepSaved({ headimgurl: 'https://example.com/old.jpg' })
  const [nick, memo, location] = [family.repeat(20), ` ${family.repeat(99)}`, 'Selvora省 青屿市']
  await saveAccount({
    ...account,
    nickname: ` ${nick} `,
    gender: 'hidden',
    email: ' a@b.c',
    location,
    bio: memo,
  })
  const headimgurl = 'https://example.com/old.jpg'
  expect(JSON.parse(seen[0]!.body)).toEqual({
    nick,
    usex: '',
    uemail: 'a@b.c',
    location,
    memo,
    headimgurl,
    wbId: 1,
  })
  expect(MineRepository.cachedUserField('nick')).toBe(nick)
  expect(JSON.parse(QvStorage.get('mine_profile_saved', 'text')!)).toMatchObject({
    gender: null,
    province: 'Selvora省',
    city: '青屿市',
  })
})

test('a save that outlasts its session leaves nothing on the phone', async () => {
  localStorage.removeItem('tidewell.mine_account_cache')
  await serveApi(() => QvToken.clearToken().then(() => ({ code: 200, user: { nick: '海风' } })))
  await expect(saveAccount(account)).rejects.toThrow('请先登录')
  expect(MineRepository.cachedUserInfo()).toBeUndefined()
})
