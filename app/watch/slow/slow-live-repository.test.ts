import { beforeEach, expect, test } from 'vitest'
import { serveApi } from '../../../tests/server.ts'
import { QvHttp } from '../../core/server/http.ts'
import { SlowLiveRepository } from './slow-live-repository.ts'

beforeEach(() => QvHttp.init())

// The name for "all" is sent as a bare slowLiveType, other names are trimmed, and isTop takes the
// place of the category.
test.each([
  [{ category: ' 全部 ' }, 'slowLiveType='],
  [{ category: '' }, 'slowLiveType='],
  [{ category: ' 热带雨林' }, 'slowLiveType=热带雨林'],
  [{ category: '热带雨林', isTop: 1 }, 'isTop=1'],
])('%o is asked for with %s', async (asked, query) => {
  const { seen } = await serveApi(() => ({ code: 200, data: { list: [{ chanel_id: 3 }] } }))
  // The numeric id becomes a string, and a row without a name gets the general title.
  expect(await SlowLiveRepository.fetchChannelList(asked)).toMatchObject([{ id: '3', title: '慢直播' }])
  expect(decodeURIComponent(seen[0]!.url)).toBe(`/vrk-web/tv/get_chanel_list?wbId=1&chanelType=2&${query}`)
})

// Of the first row's ids, the subject 'x' wins over chanelId 9. Counts differ by type: the number
// 12.9 is cut to 12, while the string '12.9' gives undefined.
test('rows show what they can, and those without an id are left out', () => {
  const items = SlowLiveRepository.parseChannelList([
    { chanel_id: null, channel_id: '', chanelId: 9, liveSubjectId: 'x', view_cnt: '12', like_cnt: 12.9 },
    { chanel_name: '没有编号' },
    'nonsense',
    {
      channel_id: 4,
      channel_name: ' 雨林 ',
      slowLiveType: '热带雨林',
      viewCnt: '12.9',
      chanel_media_url: ' ',
    },
  ])
  expect(items).toMatchObject([
    { id: 'x', liveSubjectId: 'x', viewCount: 12, likeCount: 12, category: 'all', slowLiveType: undefined },
    {
      id: '4',
      liveSubjectId: '4',
      title: '雨林',
      category: 'rainforest',
      viewCount: undefined,
      playUrl: undefined,
    },
  ])
})

// One lname may hold several names. They are split at commas and trimmed, blanks and repeats go,
// and an unusable answer still leaves "all".
test.each([
  [
    { list: [{ lname: '全部, 海岛海岸,,热带雨林 ' }, null, {}, { lname: '海岛海岸' }] },
    '全部 海岛海岸 热带雨林',
  ],
  [{ data: 'nonsense' }, '全部'],
])('the categories of %j', (answer, names) => {
  expect(SlowLiveRepository.parseCategories(answer).join(' ')).toBe(names)
})

// The first answer has no id, so the trimmed id of the request stands in. In the second,
// chanelSubName wins over chanel_sub_name.
test.each([
  [
    { data: { chanel_name: '海' } },
    { id: '42', liveSubjectId: '42', title: '海', summary: '', source: '慢直播' },
  ],
  [
    {
      chanelId: 7,
      live_subject_id: 8,
      chanelSubName: '北角',
      chanel_sub_name: '旧',
      chanelMediaUrl: 'a.m3u8',
    },
    {
      id: '7',
      liveSubjectId: '8',
      source: '北角',
      liveUrl: 'a.m3u8',
      category: 'slow',
      playbackKind: 'liveStream',
    },
  ],
])('the detail %j becomes a programme', (answer, program) => {
  expect(SlowLiveRepository.parseChannelDetail(answer, ' 42 ')).toMatchObject(program)
})

test('a blank id asks for nothing, an odd one stays inside its path, and no channel is no programme', async () => {
  const { seen } = await serveApi(() => ({ code: 200, result: null }))
  expect(await SlowLiveRepository.fetchChannelDetail('  ')).toBeUndefined()
  expect(await SlowLiveRepository.fetchChannelDetail('../x?')).toBeUndefined()
  // One address for two calls shows that the blank id sent nothing. The slash and question mark
  // are escaped, so the odd id stays one path segment.
  expect(seen.map(({ url }) => url)).toEqual(['/vrk-web/tv/get_chanel_detail/..%2Fx%3F?wbId=1'])
})
