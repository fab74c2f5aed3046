import { expect, test } from 'vitest'
import { homeVideoClip } from './home-video-clip.ts'
import { homeWatchClipsFromPlayArgs, watchStart } from './watch-clips.ts'

test('every web address among the arguments becomes a clip', () => {
  const urls = [' https://a.test/1.mp4 ', 'ftp://a.test/2.mp4', 'null', 'http://a.test/3.mp4']
  const clips = homeWatchClipsFromPlayArgs({ id: '42', playUrls: urls, isOriginal: true, time: '今天' })
  expect(clips.map(({ id, playUrl }) => [id, playUrl])).toEqual([
    ['42#0', 'https://a.test/1.mp4'],
    ['42#1', 'http://a.test/3.mp4'],
  ])
  expect(clips[0]).toMatchObject({ isOriginal: true, title: '', timeText: '今天', dateText: '今天' })
  expect(homeWatchClipsFromPlayArgs({ playUrls: ['http://a.test/3.mp4'] })[0]?.id).toBe('http://a.test/3.mp4')
  expect(homeWatchClipsFromPlayArgs({ id: '42' })).toEqual([])
})

const clip = homeVideoClip({ id: '7', title: '灯塔' })
const tapped = { id: '7', subId: '104', page: 3, clip }

test.for<[string, object, first: string, count: number, paged: boolean]>([
  ['a tap in a channel', tapped, '7', 1, true],
  ['a page given as text', { ...tapped, page: '3' }, '7', 1, true],
  ['a page that is none', { ...tapped, page: 0 }, '7', 1, false],
  [
    'films, whatever else is told',
    { ...tapped, playUrls: ['http://a.test/1', 'http://a.test/2'] },
    '7#0',
    2,
    false,
  ],
  ["an article's id alone", { id: 2401 }, '2401', 1, false],
  ["a sample's id", { id: 'video_surfing' }, 'video_whales', 6, false],
  ['nothing', {}, 'video_whales', 6, false],
])('the watch page begins with %s', ([, given, first, count, paged]) => {
  const { clips, channel } = watchStart(given)
  expect([clips[0]!.id, clips.length, channel !== undefined]).toEqual([first, count, paged])
})
