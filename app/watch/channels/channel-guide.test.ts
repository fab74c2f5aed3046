import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { serveApi } from '../../../tests/server.ts'
import { QvDate } from '../../core/formats/date.ts'
import { QvHttp } from '../../core/server/http.ts'
import { ChannelGuide, channelText } from './channel-guide.ts'
import { readSchedule } from './schedule.ts'

const noon = new Date('2026-03-05T12:00')

beforeEach(async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: noon })
  await QvHttp.init()
})
afterEach(() => vi.useRealTimers())

const row = (times: string, more = {}) => {
  const [start_hhmi, end_hhmi] = times.split('-')
  return { menu_id: times, start_hhmi, end_hhmi, ...more }
}
const span = (from: Date, to: Date) =>
  [from, to].map((t) => QvDate.formatDateTime(t, 'dd HH:mm:ss')).join('–')
const newGuide = () => new ChannelGuide('tv', (row, position) => ({ id: channelText(row, 'id'), position }))

test.each([
  ['23:30-00:30', undefined, '05 23:30:00–06 00:00:00', '05 23:30:00–06 00:30:00'],
  ['8:05-8:05', 'soon', '05 08:05:00–05 08:05:00', '05 08:05:00–06 08:05:00'],
  ['23:00:30-24:00', 2, '05 23:00:30–06 00:00:00', '05 23:00:30–06 00:00:00'],
  ['10:00-11:00', '1', '05 11:59:00–05 12:30:00', '05 10:00:00–05 11:00:00'],
  ['11:00-13:00', 0, '05 11:00:00–05 11:59:59', '05 11:00:00–05 13:00:00'],
  ['14:00-15:00', 0, '05 11:58:59–05 11:59:59', '05 14:00:00–05 15:00:00'],
  ['10:00-11:00', 2, '05 12:01:00–05 12:31:00', '05 10:00:00–05 11:00:00'],
])('at noon, %s with the code %s', (times, isLive, shown, published) => {
  const [program] = readSchedule([row(times, { isLive })], '1', noon)!
  expect(span(program.start, program.end)).toBe(shown)
  expect(span(program.scheduleStart, program.scheduleEnd)).toBe(published)
})

test('rows that can’t be read are left out, and only the past has a replay', () => {
  const rows = [
    row('13:00-14:00', { isLive: 2, m3u8_url: 'a', clickForbid: ' TRUE ' }),
    row('08:00-09:00', { isLive: 0, m3u8_url: ' b ', clickForbid: 2, chanel_id: 9 }),
    row('08-09'),
    row('1:00-2:00', { menu_id: null }),
    null,
  ]
  expect(readSchedule({ date: '2026-3-5', list: rows }, '1', new Date(0))).toMatchObject([
    { m3u8Url: 'b', hasReplay: true, clickForbid: false, chanelId: '9', start: new Date('2026-03-05T08:00') },
    { m3u8Url: '', hasReplay: false, isUpcoming: true, clickForbid: true, chanelId: '1' },
  ])
})

test('today’s schedules come with the channels and serve until midnight', async () => {
  const list = [{}, { channel_id: 1, menuList: [] }, { chanel_id: '2', menu_list: [row('8:00-9:00')] }]
  const { seen } = await serveApi(({ url }) => ({
    code: 200,
    data: { list: url.includes('get_chanel_list') ? list : [row('6:00-7:00')] },
  }))
  const guide = newGuide()
  expect(await guide.scheduleForDay('1', noon)).toEqual([])
  expect(guide.channelOf('2')).toEqual({ id: '2', position: 2 })
  expect(guide.todayMenuList('2')).toHaveLength(1)
  expect(seen).toHaveLength(1)

  vi.setSystemTime('2026-03-06T00:01')
  expect(guide.todayMenuList('2')).toEqual([])
  expect(await guide.scheduleForDay('2', new Date())).toMatchObject([{ start: new Date('2026-03-06T06:00') }])
  expect(seen[1].url).toContain('get_menu_list_by_date?wbId=1&chanel_id=2&date=2026-03-06&chanelType=0')
})

test('an answer without a list forgets the channels, so that they are asked for again', async () => {
  const answers = [{ list: [{ chanel_id: 1 }] }, { list: 'none' }, { play_list: [{ chanel_id: 3 }] }]
  await serveApi(() => ({ code: 200, ...answers.shift() }))
  const guide = newGuide()
  await guide.fetchChannels()
  expect(await guide.fetchChannels()).toEqual([])
  expect(await guide.ensureChannels()).toMatchObject([{ id: '3' }])
})
