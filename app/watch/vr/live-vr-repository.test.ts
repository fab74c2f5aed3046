import { beforeAll, expect, test } from 'vitest'
import { serveApi } from '../../../tests/server.ts'
import { QvHttp } from '../../core/server/http.ts'
import { QvStorage } from '../../core/storage.ts'
import { LiveVrRepository } from './live-vr-repository.ts'
import { vrItemFromArticle } from './vr-item.ts'

beforeAll(async () => {
  await QvStorage.init()
  await QvHttp.init()
})

const film = 'https://films.test/a.mp4'

test.each([
  [{ fkId: '0123' }, { id: '42', contentType: 'image', likeCount: undefined }],
  [
    { fkId: 7, miApproveCnt: 'many' },
    { id: '7', likeCount: 0 },
  ],
  [{ miCover169: 'a.jpg', miCover: 'assets/b.jpg' }, { coverUrl: 'assets/b.jpg' }],
  [
    { videos: ['assets/a.mp4', {}], miVideo: 'null', vrUrl: film },
    { playUrl: film, canPlayVr: true },
  ],
  [{ externalLink: 'HTTP://a.test' }, { externalLink: 'HTTP://a.test', playUrl: '' }],
  [{ miViewCnt: '19000', baseViewCnt: 999.5 }, { viewLabel: '2.0万' }],
  [{ miViewCnt: 10_000 }, { viewLabel: '1万' }],
])('the article %j is read', (fields, item) => {
  expect(vrItemFromArticle({ miId: 42, ...fields })).toMatchObject(item)
})

test('a record that can’t be read doesn’t end the paging', async () => {
  const list = Array.from({ length: 20 }, (_, miId) => ({ miId }))
  const { seen } = await serveApi(() => ({ code: 200, page: { list } }))
  for (const page of [
    await LiveVrRepository.fetchAll(1),
    await LiveVrRepository.fetchCategory('3', 1, '1-3'),
  ])
    expect([page.items.length, page.hasMore]).toEqual([19, true])
  expect(await LiveVrRepository.fetchCategory('3', 1, ' ')).toEqual({ items: [], hasMore: false })
  expect(await LiveVrRepository.fetchPlayDetail('../1')).toBeUndefined()
  expect(seen).toHaveLength(2)
})

test('the home fails only when nothing comes, and a later try also gets the configuration', async () => {
  let isUp = false
  await serveApi(({ url }) => {
    if (!isUp || url.includes('get_main_articles')) return '<html>'
    const list = [{ subId: 5, subNm: '海岸', miSubIdRoute: '9-5' }, { subId: 6 }, null]
    return { code: 200, result: { vr_cat_pid: 9 }, list }
  })
  await expect(LiveVrRepository.fetchHome()).rejects.toThrow()
  isUp = true
  expect(await LiveVrRepository.fetchHome()).toEqual({
    top: [],
    categories: [{ id: '5', name: '海岸', logoUrl: '', routeId: '9-5' }],
  })
})
