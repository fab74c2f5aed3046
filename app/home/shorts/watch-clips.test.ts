import { expect, test } from 'vitest'
import { homeWatchClipsFromPlayArgs } from './watch-clips.ts'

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
