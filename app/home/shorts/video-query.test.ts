import { expect, test } from 'vitest'
import { formatHomeVideoCount } from './home-video-clip.ts'
import { HomeVideoQuery } from './video-query.ts'

const parse = (list: unknown[], counts = {}) => HomeVideoQuery.parse({ page: { list, ...counts } })
const video = (more: object) => ({ showType: 'video', miId: 1, ...more })
const cover = 'https://a.test/a.jpg'

test('only videos with a usable id become clips, but all rows count for the next page', () => {
  const odd = [{ miId: 0 }, { miId: '007' }, { miId: '12a' }, { showType: 'Video' }, { showType: null }]
  const list = [...odd.map(video), video({ miId: ' 12 ', showType: ' video ' }), ...Array(14).fill(null)]
  expect(parse(list)).toMatchObject({ items: [{ id: '12', title: '', playUrl: undefined }], hasMore: true })
  expect(parse(list, { currPage: 2, totalPage: '2' }).hasMore).toBe(false)
  expect(parse([], { currPage: 1, totalPage: 9 }).hasMore).toBe(false)
  expect(() => HomeVideoQuery.parse({ page: {} })).toThrow('视频响应缺少 page.list')
})

test.for<[object, object]>([
  [
    { miCover169: cover, coverWidth: 1080, picHeight: '1920' },
    { cover, coverRatio: 0.5625 },
  ],
  [
    { miCover: 'null', miCover43: cover, coverWidth: 100 },
    { cover, coverRatio: 4 / 3 },
  ],
  [{ miCover: cover, coverRatio: -1, aspectRatio: '0.1' }, { coverRatio: 0.5625 }],
  [{}, { cover: '', coverRatio: 16 / 9 }],
  [
    { miViewCnt: 12.9, baseViewCnt: '30', miApproveCnt: -4, miDissCnt: '1.5' },
    { views: 42, likes: 0, comments: 0 },
  ],
  [{ videos: [7, 'assets/a.mp4', 'https://a.test/a.mp4'] }, { playUrl: 'https://a.test/a.mp4' }],
])('the row %o is read as %o', ([row, clip]) => {
  expect(parse([video(row)]).items[0]).toMatchObject(clip)
})

test('counts are rounded to thousands from 10000 on', () => {
  const labels = [9999, 10_000, 10_500, 11_500, 99_999, 1_234_567].map(formatHomeVideoCount)
  expect(labels).toEqual(['9999', '1万', '1.1万', '1.2万', '10万', '123.5万'])
})
