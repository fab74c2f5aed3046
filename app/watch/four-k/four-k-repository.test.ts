/*
 * Checks FourKLiveRepository from both ends: the fetch methods against a served API whose seen
 * requests are compared, and the parse methods on bare bodies without any request. The tables pin
 * the choices that are easiest to upset, such as when paging goes on, which address a status word
 * lets through and which id wins. The last test goes through the real reservation store, so it
 * must set up QvStorage before it reserves anything.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { serveApi } from '../../../tests/server.ts'
import { QvHttp } from '../../core/server/http.ts'
import { QvStorage } from '../../core/storage.ts'
import { FourKLiveRepository as Lives } from './four-k-repository.ts'

beforeEach(() => QvHttp.init())
// Puts the real clock back even when the test that froze it fails, so the tests after it don't
// inherit the time.
afterEach(() => void vi.useRealTimers())

const records = (count: number) =>
  Array.from({ length: count }, (_, i) => ({ liveSubjectId: i + 1, liveName: '直播' }))

// Page 0 is sent as 1 and size 0 as 10. Four calls leave three addresses, because the blank id
// ends before any request. The changing wbId is cut out before comparing, which leaves a bare "?"
// after the detail path.
test('a list is asked for by its status word, and a detail by its encoded id', async () => {
  const { seen } = await serveApi(() => ({ code: 200, result: { records: [] } }))
  await Lives.fetchList('all', 0, { size: 0 })
  await Lives.fetchList('notStarted', 2, { size: 5, isTop: 1 })
  await Lives.fetchLiveDetail('  ')
  await Lives.fetchLiveDetail(' ../a?b ')
  expect(seen.map(({ url }) => url.replace(/wbId=\d+&?/, '').replace('/vrk-web/live/', ''))).toEqual([
    'get-live-list?pageNo=1&pageSize=10',
    'get-live-list?pageNo=2&pageSize=5&crtLiveStatus=wait&isTop=1',
    'get-live-detail/..%2Fa%3Fb?',
  ])
})

// The server's page count decides where there is one: 3 of 3 ends a full page, and '2' of '3' goes
// on after a single record. Without it a page of 9 against a size of 10 is the last. In the final
// row three of ten records are dropped, but the ten received still promise more.
test.each([
  [{ current: 3, pages: 3, records: records(10) }, 10, false],
  [{ current: '2', pages: '3', records: records(1) }, 1, true],
  [{ current: 2, pages: 3, records: 'none' }, 0, false],
  [{ records: records(9) }, 9, false],
  [{ records: [null, { liveName: '无号' }, { liveSubjectId: 99 }, ...records(7)] }, 7, true],
])('bad records are skipped, and don’t end the paging (%#)', (result, count, more) => {
  const { items, hasMore } = Lives.parseListPage({ result }, 10)
  expect([items.length, hasMore]).toEqual([count, more])
})

test('an answer that holds no list fails', () => {
  expect(() => Lives.parseListPage('<html>', 10)).toThrow('直播列表响应不是对象')
  expect(() => Lives.parseListPage({ result: [] }, 10)).toThrow('直播列表缺少 result')
})

// The null `liveName` must not hide `live_name`, the empty address must become undefined, and a
// time may be in seconds or a local date text.
test('a record is read in either spelling, with its times in any form', () => {
  const item = Lives.parseRecord({
    mlcr_id: 7,
    liveName: null,
    live_name: ' 开幕式 ',
    crt_live_status: 'preview',
    watcher_cnt: ' 12 ',
    play_url: '',
    visibleStartDt: 1_700_000_000,
    visible_end_dt: '2026-03-05 09:05:00',
  })
  expect(item).toMatchObject({
    id: '7',
    liveSubjectId: '7',
    title: '开幕式',
    group: 'upcoming',
    viewCount: 12,
    playUrl: undefined,
    startTime: new Date(1_700_000_000_000),
    endTime: new Date(2026, 2, 5, 9, 5),
  })
})

test.each([
  ['', 'living', 'live', 'a.m3u8', undefined],
  ['preview', 'preview', 'upcoming', undefined, 'a.m3u8'],
  ['replay', 'replay', 'ended', undefined, 'a.m3u8'],
  ['wait', 'wait', 'upcoming', undefined, undefined],
  ['end', 'end', 'ended', undefined, undefined],
  ['paused', 'paused', 'live', undefined, undefined],
])('the status word "%s" decides what a detail plays', (crtLiveStatus, ...expected) => {
  const program = Lives.parseLiveDetail({ result: { crtLiveStatus, playUrl: 'a.m3u8' } }, '5')!
  expect([program.liveStatus, program.playStatus, program.liveUrl, program.replayUrl]).toEqual(expected)
})

// The record's own `liveSubjectId` beats the id asked for, which in turn beats `mlcrId`. The last
// body has neither a record nor a key of a live, so it gives nothing.
test.each([
  [{ result: { liveSubjectId: 1, mlcrId: 2 } }, '5', '1'],
  [{ result: null, data: { mlcrId: 2 } }, '5', '5'],
  [{ live_name: '直播', mlcr_id: 2 }, '', '2'],
  [{ code: 200, result: null }, '5', undefined],
])('a detail is found wherever the server put it (%#)', (body, asked, id) => {
  expect(Lives.parseLiveDetail(body, asked)?.liveSubjectId).toBe(id)
})

test('reserved items of the catalogue count until they begin', async () => {
  await QvStorage.init()
  // Only Date is frozen; timers stay real, so the wait inside setReserved can run out.
  vi.useFakeTimers({ now: new Date().setHours(19, 29), toFake: ['Date'] })
  const reserve = (id: string, reserved = true) => Lives.setReserved(id, reserved, Lives.findById(id)!)
  // The hero is reserved too but isn't upcoming, so the count is 2. Two minutes later one start
  // has passed, and cancelling the regatta takes away the one left.
  await Promise.all(['upcoming_concert', 'upcoming_regatta', 'hero'].map((slug) => reserve(`four_k_${slug}`)))
  expect(Lives.upcomingReservationCount).toBe(2)
  vi.setSystemTime(new Date().setHours(19, 31))
  expect(Lives.upcomingReservationCount).toBe(1)
  await reserve('four_k_upcoming_regatta', false)
  expect(Lives.upcomingReservationCount).toBe(0)
})
