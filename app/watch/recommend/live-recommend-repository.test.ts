import { beforeEach, expect, test } from 'vitest'
import { serveApi } from '../../../tests/server.ts'
import { QvHttp } from '../../core/server/http.ts'
import { LiveRecommendRepository as Repository } from './live-recommend-repository.ts'

beforeEach(async () => {
  Repository.cachedHome = undefined
  await QvHttp.init()
})

function lists(length: number) {
  const rows = Array.from({ length }, (_, i) => ({ liveSubjectId: `${i}`, liveName: `第${i}场` }))
  return { code: 200, list: rows, result: { records: rows } }
}

test.each([
  [0, [0, 0, 0, 0, 0], undefined],
  [1, [1, 1, 1, 0, 0], '0'],
  [9, [5, 4, 4, 4, 4], '0'],
])('lists of %i fill the sections with %j', async (length, sizes, hero) => {
  await serveApi(() => lists(length))
  const home = await Repository.fetchHome()
  expect(
    [home.featured, home.hot, home.upcoming, home.slow, home.replays].map((rows) => rows.length),
  ).toEqual(sizes)
  expect([home.slowHero?.id, home.replayHero?.id, home.isEmpty]).toEqual([hero, hero, !hero])
})

test('two pages share one fetch, and one failing list spoils neither the next try nor what is kept', async () => {
  let failing = false
  const { seen } = await serveApi(({ url }) => (failing && url.includes('=wait') ? '<html>' : lists(2)))
  const [home, shared] = await Promise.all([Repository.fetchHome(), Repository.fetchHome()])
  expect(shared).toBe(home)
  expect(seen.map(({ url }) => url.split('wbId=1&')[1]).sort()).toEqual([
    'chanelType=2&isTop=1',
    'pageNo=1&pageSize=4&crtLiveStatus=living',
    'pageNo=1&pageSize=4&crtLiveStatus=wait',
    'pageNo=1&pageSize=5&crtLiveStatus=replay',
    'pageNo=1&pageSize=5&isTop=1',
  ])
  failing = true
  await expect(Repository.fetchHome({ force: true })).rejects.toThrow()
  expect(await Repository.fetchHome()).toBe(home)
  Repository.cachedHome = undefined
  await expect(Repository.fetchHome()).rejects.toThrow()
  failing = false
  expect((await Repository.fetchHome()).featured).toHaveLength(2)
})
