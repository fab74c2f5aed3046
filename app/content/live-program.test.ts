/*
 * Pins down what a live programme derives from its fields: how it plays, what its labels say,
 * which room it belongs to and how its schedule reads.
 */
import { expect, test } from 'vitest'
import { formatLiveSchedule, LiveProgram, type LiveProgramFields } from './live-program.ts'

// A known `liveStatus` settles the matter, so `end` keeps the poster despite a replay address.
// `constructor` makes sure that a name inherited by plain objects isn't taken for a known state.
test.each<[LiveProgramFields, string, string]>([
  [{ liveStatus: ' living ', playStatus: 'ended' }, 'liveStream', '直播中'],
  [{ liveStatus: 'living', contentType: 'graphic' }, 'liveStream', '图文直播'],
  [{ liveStatus: 'wait' }, 'endedPoster', '未开始'],
  [{ liveStatus: 'preview' }, 'vod', '直播预告'],
  [{ liveStatus: 'replay' }, 'vod', '直播回放'],
  [{ liveStatus: 'end', replayUrl: 'http://a/b.mp4' }, 'endedPoster', '已结束'],
  [{ liveStatus: 'constructor' }, 'liveStream', '直播中'],
  [{ playStatus: 'upcoming' }, 'vod', '未开始'],
  [{ playStatus: 'ended', replayUrl: 'http://a/b.mp4' }, 'vod', '回放'],
  [{ playStatus: 'ended', replayUrl: '' }, 'endedPoster', '已结束'],
])('the server’s word counts before the play status: %j', (fields, plays, label) => {
  const program = new LiveProgram({ id: '1', ...fields })
  expect([program.playbackKind, program.statusLabel]).toEqual([plays, label])
})

test('a programme tells its audience, its room and whether it chats', () => {
  // The blank room id gives way to the trimmed programme id. From 10 000 on the count is divided:
  // 20 000 gives 2.0, which loses its `.0`, and 12 000 gives 1.2.
  const program = new LiveProgram({ id: ' 7 ', liveSubjectId: ' ', viewerCount: 9999, chatSwitch: ' OPEN ' })
  expect(program).toMatchObject({ metricLabel: '9999人观看', effectiveLiveSubjectId: '7', chatEnabled: true })
  expect(program.copyWith({ viewerCount: 20_000 }).metricLabel).toBe('2万人观看')
  expect(program.copyWith({ contentType: 'graphic', readCount: 12_000 }).metricLabel).toBe('1.2万次阅读')
})

test.each([
  ['2026-05-01T19:30', '2026-05-01T21:00', '2026-05-01 19:30 至 21:00'],
  ['2026-05-01T23:30', '2026-05-02T01:00', '2026-05-01 23:30 至 2026-05-02 01:00'],
  ['', '2026-05-02T01:00', '2026-05-02 01:00'],
  ['', '', undefined],
])('a schedule from %s to %s', (start, end, said) => {
  // A text with a time but no zone is read as local time.
  const time = (text: string) => (text ? new Date(text) : undefined)
  expect(formatLiveSchedule(time(start), time(end))).toBe(said)
})
