/*
 * Checks how programmes become room details and how loosely formed server answers are read. The
 * repository keeps likes and follows in module state that outlasts a test, so the tests use room
 * ids of their own and don't disturb each other. The parsers are given odd records directly,
 * without a server.
 */
import { expect, test } from 'vitest'
import { signInAtStudio } from '../../../tests/signed-in.ts'
import { clearLocalSession } from '../../account/local-session.ts'
import { LiveProgram, type LiveProgramFields } from '../../content/live-program.ts'
import { AppRuntimeConfig } from '../../core/server/runtime-config.ts'
import { parseChatHistory, parseSocketChatMessage } from './chat/chat-messages.ts'
import { LiveRoomRepository, parseWatchingSnapshot } from './live-room-repository.ts'
import { resolveLiveRoomShareUrl } from './room-detail.ts'

/**
 * Builds the detail anew at each call, as a fresh visit to the room would.
 */
const detailOf = (id: string, fields: LiveProgramFields = {}) =>
  LiveRoomRepository.buildDetail(new LiveProgram({ id, ...fields }))

// Each row names just the fields that matter, as toMatchObject ignores the others. Row a passes
// over a blank live address and trims the replay's; row b has an address but nothing to play while
// waiting, and its 0 likes are not replaced by a default.
test.each<[string, LiveProgramFields, object]>([
  ['a', { liveUrl: ' ', replayUrl: ' film ' }, { playUrl: 'film', likeCount: 1800 }],
  ['b', { liveStatus: 'wait', liveUrl: 'stream', likeCount: 0 }, { playUrl: '', likeCount: 0 }],
  [
    'c',
    { title: '晚会', source: '卫视', quality: '4K' },
    { intro: '晚会\n来源：卫视\n画质：4K', host: { id: 'host_卫视' } },
  ],
  ['reserved', { title: '晚会' }, { intro: '晚会', host: { name: '直播' } }],
  ['d', { category: 'slow', verified: true }, { host: { name: '慢直播', verified: false } }],
  ['mall_live', { viewerCount: 5 }, { stats: { watcherCount: 89_000 }, likeCount: 3200 }],
])('the room of programme %s, %j', (id, fields, detail) => {
  expect(detailOf(id, fields)).toMatchObject(detail)
})

test('a follow holds in all rooms of the host, and ends with its sign-in', async () => {
  await signInAtStudio('13911011041')
  const followed = (id: string) => detailOf(id, { source: '卫视' })?.host.followed
  // The host's id comes from the source, so rooms e and f share it although neither was built
  // before the follow.
  await LiveRoomRepository.toggleFollow('host_卫视')
  expect([followed('e'), followed('f')]).toEqual([true, true])
  await clearLocalSession('expired')
  expect(followed('e')).toBe(false)
})

test('a room keeps its likes for the next visit, unless the server counts them', () => {
  LiveRoomRepository.setLikeCountLocal('kept', 7)
  expect(detailOf('kept')?.likeCount).toBe(7)
  // The server's 3 wins over the 7 kept on this phone.
  expect(detailOf('kept', { likeCount: 3 })?.likeCount).toBe(3)
})

test('a room is shared by its own page, or else by the configured one', () => {
  AppRuntimeConfig.values = { live_h5_url: 'https://a.test/?id=' }
  expect(resolveLiveRoomShareUrl(' https://own.test ', '42', false)).toBe('https://own.test')
  // The id is trimmed and appended to the configured address. Without an id, or for a slow live,
  // there is no link.
  expect(resolveLiveRoomShareUrl(' ', ' 42 ', false)).toBe('https://a.test/?id=42')
  expect(resolveLiveRoomShareUrl(undefined, '', false)).toBeUndefined()
  expect(resolveLiveRoomShareUrl(undefined, '42', true)).toBeUndefined()
})

test('a history shows what it can', () => {
  // The first two entries are dropped, but ids follow the place in the raw list, so the first line
  // kept is number 2. The word "null" is a real message, and the time without a zone is read as
  // UTC+8: 10:00 becomes 02:00Z.
  const list = [
    null,
    { message: ' ' },
    { message: 'null', sendDateTime: 'soon' },
    { message: 666, send_date_time: '2024-05-01 10:00:00' },
  ]
  expect(parseChatHistory({ data: { list } }, 'r')).toMatchObject([
    { id: 'r_hist_2', text: 'null', userName: '用户' },
    { id: 'r_hist_3', text: '666', userId: 'user_3', sentAt: new Date('2024-05-01T02:00Z') },
  ])
  expect(parseChatHistory({ result: list }, 'r')).toEqual([])
})

test.each([{ type: 'join' }, { liveSubjectId: 8 }, { liveSubjectId: null }, { message: {} }])(
  'a frame with %j is no line',
  (change) => {
    // The plain frame is checked first, so it is the change that makes the second one fail. Its
    // numeric 7 also has to match the room's "7".
    const frame = { type: 'message', liveSubjectId: 7, message: '好' }
    expect(parseSocketChatMessage(frame, '7')).toMatchObject({ text: '好', userId: 'user' })
    expect(parseSocketChatMessage({ ...frame, ...change }, '7')).toBeUndefined()
  },
)

// Digits in a string count and fractions are cut off: 3.9 gives 3. A result that is no record is
// passed over for the outer fields. In the second row the online count is undefined, which toEqual
// treats as absent.
test.each([
  [{ result: { onlineCnt: '12', watcher_cnt: 3.9 } }, { onlineCount: 12, watcherCount: 3 }],
  [{ result: 'ok', online_cnt: 'many', watcherCnt: 0 }, { watcherCount: 0 }],
  ['<html>', undefined],
])('the heartbeat answer %j', (answer, counts) => {
  expect(parseWatchingSnapshot(answer)).toEqual(counts)
})
