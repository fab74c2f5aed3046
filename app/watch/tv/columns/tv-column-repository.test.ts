import { beforeEach, expect, test } from 'vitest'
import { serveApi } from '../../../../tests/server.ts'
import { QvHttp } from '../../../core/server/http.ts'
import { LiveTvRepository } from '../live-tv-repository.ts'
import { TvColumnRepository } from './tv-column-repository.ts'

beforeEach(() => QvHttp.init())

const episodes = (count: number) =>
  Array.from({ length: count }, (_, i) => ({ miId: i + 1, miLtitle: '一期' }))

test('the page gets four columns, and none for a channel without a subject; a failure is one', async () => {
  const columns = [{ subId: 9 }, ...[1, 2, 3, 4, 5].map((subId) => ({ subId, subNm: '栏目' }))]
  const channels = [{ chanel_id: 1, mi_sub_id: 801 }, { chanel_id: 2 }, { chanel_id: 3, miSubId: 803 }]
  const { seen } = await serveApi(({ url }) => ({
    code: url.includes('803') ? 500 : 200,
    list: url.includes('get_chanel_list') ? channels : columns,
  }))
  await LiveTvRepository.fetchChannels()
  const idsOf = async (channel: string) =>
    (await TvColumnRepository.fetchColumns(channel)).map(({ subId }) => subId)
  expect([await idsOf(''), await idsOf('2')]).toEqual([['1', '2', '3', '4'], []])
  await expect(idsOf('3')).rejects.toThrow()
  expect(seen.map(({ url }) => /paSubId=(\d+)/.exec(url)?.[1])).toEqual([undefined, '801', '803'])
})

test.each([
  [{ page: { currPage: 3, totalPage: 4, list: episodes(1) } }, true],
  [{ page: { totalCount: 60, list: episodes(20) } }, false],
  [{ page: { total: 61, list: episodes(20) } }, true],
  [{ data: { list: [{}, ...episodes(19)] } }, true],
  [{ list: episodes(19) }, false],
  [{ page: { currPage: 3, totalPage: 4 } }, false],
])('whether more episodes follow the third page (%#)', async (answer, more) => {
  await serveApi(() => ({ code: 200, ...answer }))
  expect((await TvColumnRepository.fetchColumnVideos(3, '7')).hasMore).toBe(more)
})

test('an episode plays its first address that is on the web', async () => {
  const rows = [
    { videos: ['assets/a.mp4', '/b.mp4'] },
    { miVideo: 'assets/a.mp4', videoUrl: 'https://c/d.mp4' },
    {},
  ]
  const list = episodes(3).map((episode, i) => ({ ...episode, ...rows[i] }))
  const { address } = await serveApi(() => ({ code: 200, list }))
  const { items } = await TvColumnRepository.fetchColumnVideos(1, '7')
  expect(items.map(({ playUrl }) => playUrl)).toEqual([`${address}/b.mp4`, 'https://c/d.mp4', ''])
})
