/*
 * Checks the browsing history from the recording of a visit to its place in a list. The first test
 * works on a signed-in user's log that grows and shrinks step by step, so its order matters.
 * Others replace the server by one that breaks off or refuses, to show that recording stays silent
 * while reading and deleting report. The rest turn single rows into records, and ask `liveState`
 * about them with small made-up catalogues.
 */
import { beforeEach, expect, test } from 'vitest'
import { serveApi } from '../../../tests/server.ts'
import { signInAtStudio } from '../../../tests/signed-in.ts'
import { QvHttp } from '../../core/server/http.ts'
import { QvToken } from '../../core/server/token.ts'
import { QvStorage } from '../../core/storage.ts'
import { BrowseHistoryRecord } from './browse-history-record.ts'
import { BrowseHistoryRepository as History, type LiveCatalogues } from './browse-history-repository.ts'

beforeEach(async () => {
  await QvStorage.init()
  await QvHttp.init()
  await QvToken.setToken('abc')
})

const titles = async (category: string) => (await History.fetch(category, 1)).items.map(({ title }) => title)

test('visits are recorded, read back by kind, deleted and cleared', async () => {
  await signInAtStudio('13911040004')
  await History.record({ kind: 'news', id: '1', title: '开港' })
  // The position is given on purpose: a channel has none to come back to, so both numbers must be
  // missing when it is read.
  await History.record({ kind: 'tv', id: '1', title: '卫视', positionMs: 5, durationMs: 9 })
  await History.updateProgress({ id: '2', title: '音乐会', positionMs: 30_000, durationMs: 120_000 })
  // The newest visit comes first, the reverse of the recording. 30,000 of 120,000 ms is the
  // video's 0.25.
  const { items } = await History.fetch('all', 0)
  expect(items).toMatchObject([
    { kind: 'video', typeLabel: '视频', progress: 0.25 },
    { kind: 'tv', positionMs: undefined, durationMs: undefined },
    { kind: 'news', contentId: '1' },
  ])
  expect(await titles('电视')).toEqual(['卫视'])
  // `items[1]` is the channel, which is why the two others remain. The empty category after it
  // names no kind and so lists everything.
  await History.remove([items[1]!.logId])
  expect(await titles('')).toEqual(['音乐会', '开港'])
  await History.clear()
  expect(await titles('all')).toEqual([])
})

test('recording sends only what can be listed, and never fails', async () => {
  // The connection is cut on every request, so each `record` that gets as far as sending meets a
  // failure and must still resolve.
  const { seen } = await serveApi((_, response) => void response.destroy())
  await History.record({ kind: 'news', id: ' ', title: '题' })
  await History.record({ kind: 'news', id: '1', title: ' ' })
  // Stops in `updateProgress`, since a duration of 0 says nothing about how far one got.
  await History.updateProgress({ id: '1', title: '题', positionMs: 0, durationMs: 0 })
  // The one visit that is sent. Position 0 is kept because only undefined and empty texts are left
  // out; the empty source goes, and 900.5 is cut to 900.
  await History.updateProgress({ id: '1', title: '题', source: '', positionMs: 0, durationMs: 900.5 })
  await QvToken.clearToken()
  await History.record({ kind: 'news', id: '1', title: '题' })
  expect(seen.map(({ body }) => JSON.parse(body).accessLog)).toEqual([
    { id: '1', title: '题', positionMs: 0, durationMs: 900 },
  ])
})

test('a failure names its operation, and stops the deleting', async () => {
  const { seen } = await serveApi((_, response) => void response.writeHead(502).end())
  // The slash is escaped so that the id stays one path segment. '2' isn't sent after the first
  // failure.
  await expect(History.remove(['a/b', '2'])).rejects.toMatchObject({
    op: 'delete',
    message: '网络异常，请稍后重试',
  })
  expect(seen.map(({ url }) => url)).toEqual(['/vrk-web/webuser-operation/del_access_log/a%2Fb'])
  // A blank message from the server gives way to the repository's own words.
  await serveApi(() => ({ code: 500, msg: ' ' }))
  await expect(History.fetch('all', 1)).rejects.toMatchObject({ op: 'load', message: '加载失败，请重试' })
})

// Seconds, milliseconds as a text and an ISO date all mean the same moment. 9e15 lies beyond what
// a Date can hold and '昨天' is no date, so the log's `visitedAt` of 5 seconds, 5000 ms, takes over.
test.each([
  [1_700_000_000, 1_700_000_000_000],
  ['1700000000000', 1_700_000_000_000],
  ['2023-11-14T22:13:20Z', 1_700_000_000_000],
  [9e15, 5000],
  ['昨天', 5000],
])('a visit at %j is read, or gives way to the next time in its row', (createTime, time) => {
  const row = { id: 1, createTime, accessLog: '{"title":"题","visitedAt":5}' }
  expect(BrowseHistoryRecord.fromApi(row)).toMatchObject({ contentId: '1', visitedAt: new Date(time) })
})

test('a row with a broken log shows only when it names its item', () => {
  // The log can't be parsed in either row; only the second has a `contentId` to stand in as the
  // title.
  expect(BrowseHistoryRecord.fromApi({ id: 1, accessLog: '{' })).toBeUndefined()
  expect(BrowseHistoryRecord.fromApi({ id: 1, accessLog: '{', contentId: 8, type: '?' })).toMatchObject({
    title: '8',
    typeLabel: '资讯',
  })
})

// The first is found by its subject. The second's subject is unknown, so its own id is tried. The
// third is known only to the 4K catalogue, where the replay group without a `playUrl` still means
// ended. The last is in neither.
test.each([
  [{ id: 'gone', liveSubjectId: 'room' }, 'onAir'],
  [{ id: 'match', liveSubjectId: 'gone' }, 'replay'],
  [{ id: 'concert' }, 'ended'],
  [{ id: 'gone' }, undefined],
])('the live visit %j is now: %s', (log, state) => {
  const programs = {
    room: { playStatus: 'live' },
    match: { playStatus: 'ended', replayUrl: 'r.mp4' },
  } as const
  const catalogues: LiveCatalogues = {
    // The cast is for the types only: an id outside the table gives undefined, which `liveState`
    // takes as "not known here".
    program: (id) => programs[id as keyof typeof programs],
    fourK: (id) => (id === 'concert' ? { status: 'ended', group: 'replay' } : undefined),
  }
  // The logs have no title, so the content id serves as one and the row isn't dropped.
  const record = BrowseHistoryRecord.fromApi({ id: 1, type: '直播', accessLog: log })!
  expect(History.liveState(record, catalogues)).toBe(state)
})
