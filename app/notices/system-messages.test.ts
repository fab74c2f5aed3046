import { expect, onTestFinished, test, vi } from 'vitest'
import { serveApi } from '../../tests/server.ts'
import { QvHttp } from '../core/server/http.ts'
import { SystemMessagePage, SystemMessageReadState, SystemMessageRepository } from './system-messages.ts'

test('a page is asked for as the server expects it, and rows without an id are skipped', async () => {
  const records = [{ id: 123, msgType: 1.5, msgTitle: null }, { id: '  ' }, 'row', { id: 'b', msgType: '2' }]
  const { seen } = await serveApi(() => ({ code: 200, page: { records, current: '2', pages: 'many' } }))
  await QvHttp.init()
  expect(await SystemMessageRepository.fetch(2)).toMatchObject({
    items: [
      { id: '123', title: '', usesBell: true },
      { id: 'b', usesBell: false },
    ],
    current: 2,
    pages: 0,
  })
  expect(seen[0]!.url).toBe(
    '/vrk-web/message/system_message?wbId=1&page=2&limit=10&msgType=10&msgRead=&msgType2=',
  )
})

test('an answer without a page is a failure, not an empty list', () => {
  expect(() => SystemMessagePage.parse({ code: 200 })).toThrow('系统消息响应缺少 page')
  expect(SystemMessagePage.parse({ page: { records: null } }).items).toEqual([])
})

test('read states and times, by the clock of the phone', () => {
  vi.stubEnv('TZ', 'America/New_York')
  onTestFinished(() => void vi.unstubAllEnvs())
  const { parse, displayTime } = SystemMessageReadState
  expect([1, ' 1', 0, '0', 2, '', null].map(parse).join()).toBe(
    'read,read,unread,unread,unknown,unknown,unknown',
  )
  expect(['2026-03-07 09:05:59', ' 上周 ', ''].map(displayTime)).toEqual(['2026-03-06 20:05', '上周', ''])
})
