import { beforeEach, expect, test } from 'vitest'
import { serveApi } from '../../../tests/server.ts'
import { QvHttp } from '../../core/server/http.ts'
import { QvToken } from '../../core/server/token.ts'
import { MineScoreRepository, parseScorePage } from './score-repository.ts'

beforeEach(async () => {
  await QvToken.setToken('session')
  await QvHttp.init()
})

test('rows without an id or an amount are skipped', () => {
  const amounts = [' 15 ', 12.9, 0, -8, 'many', null].map((bcNum, i) => ({ id: 40 + i, bcNum }))
  const { items } = parseScorePage({ result: { records: [...amounts, { bcNum: 1 }, 7] } }, 1)
  expect(items.map(({ id, amountLabel }) => `${id} ${amountLabel}`)).toEqual([
    '40 +15',
    '41 +12',
    '42 0',
    '43 -8',
  ])
})

test.each([
  [{ pages: 2 }, true],
  [{ pages: '2', current: 2 }, false],
  [{ total: 99 }, false],
])('after a first page with %o more follow: %s', (result, hasMore) => {
  expect(parseScorePage({ result }, 1).hasMore).toBe(hasMore)
})

test.each([
  [200, { code: 200 }, 'format', '积分明细缺少 result'],
  [200, { code: 500, msg: '积分系统维护中' }, 'unavailable', '积分系统维护中'],
  [502, '', 'network', '网络异常，请稍后重试'],
])('the status %s with %o fails as %s', async (status, body, kind, message) => {
  const { seen } = await serveApi((_, response) => ((response.statusCode = status), body))
  await expect(MineScoreRepository.fetchPage(-3)).rejects.toMatchObject({ kind, message })
  expect(seen[0]!.url).toBe('/vrk-web/webuser-operation/score/my/page?wbId=1&pageNo=1&pageSize=10')
})

test('a guest asks nothing', async () => {
  const { seen } = await serveApi(() => ({ code: 200 }))
  await QvToken.clearToken()
  await expect(MineScoreRepository.fetchPage(1)).rejects.toThrow('请先登录')
  expect(seen).toEqual([])
})
