/*
 * Checks how tips are read, requested, submitted and labelled. The parsers are called directly
 * with made-up records, while the repository talks to a local stub server whose `seen` list keeps
 * the requests, so that the tests can look at what was really sent. Storage and the HTTP client
 * are set up anew before each test; language and clock are global and are put back by the tests
 * that change them.
 */
import { beforeEach, describe, expect, onTestFinished, test, vi } from 'vitest'
import { serveApi } from '../../../tests/server.ts'
import { AppLanguage } from '../../core/language.ts'
import { QvHttp } from '../../core/server/http.ts'
import { QvToken } from '../../core/server/token.ts'
import { QvStorage } from '../../core/storage.ts'
import { tipKnownProgressLabel, tipPublishedLabel } from './tip-labels.ts'
import {
  parseReportArticle,
  parseReportDetail,
  parseRurirerTypes,
  tipPlainContent,
  tipStatusOf,
} from './tip-report.ts'
import { TipReportRepository } from './tip-repository.ts'

beforeEach(async () => {
  await QvStorage.init()
  await QvHttp.init()
})

describe('reading', () => {
  // Words and numbers are both accepted, with a sign, leading zeros or blanks around them; the
  // last three rows show what counts as no status.
  test.each([
    ['待处理', 'pending'],
    [0, 'pending'],
    ['+1', 'following'],
    ['02', 'completed'],
    [' 已办结 ', 'completed'],
    ['3', undefined],
    ['', undefined],
    [null, undefined],
  ])('the status %j is %s', (value, status) => expect(tipStatusOf(value)).toBe(status))

  // Fractions are cut off and negatives become 0. The cap of 2 ** 30 applies to the text
  // '9999999999' but not to the same value sent as a number.
  test.each([
    [-5, 0],
    [3.7, 3],
    ['12a', 0],
    ['9999999999', 2 ** 30],
    [9999999999, 9999999999],
  ])('the count %j is %d', (viewCnt, count) =>
    expect(parseReportArticle({ id: 1, viewCnt })?.viewCount).toBe(count),
  )

  test('paragraphs and breaks become lines, other tags go', () => {
    // Both the closing paragraph tag and the break give a line, hence the two line ends; the one
    // after 'c' is trimmed away.
    expect(tipPlainContent('<p>a&nbsp;<b>&lt;</b></p ><BR />c</p>')).toBe('a <\n\nc')
  })

  test('the chip follows the status, the progress the last step', () => {
    // The empty step and the 7 must vanish. The last step has no date, so it is expected to show
    // the tip's own publishing time, 07:08.
    const steps = [
      { type: '1', content: '核实中', date: '2024-03-06 09:00' },
      {},
      7,
      { type: 2, content: '修好了' },
    ]
    const result = {
      id: 5,
      status: '0',
      pubDate: '2024-03-05 07:08',
      attachJson: JSON.stringify({ phone: '13800138000', steps }),
    }
    const detail = parseReportDetail({ result })!
    expect(detail.report).toMatchObject({
      status: 'pending',
      progressStatus: 'completed',
      resultText: '修好了',
    })
    expect(detail.report.progressText).toBeUndefined()
    expect(detail.progress.map(({ title, time }) => [title, time])).toEqual([
      ['跟进中', new Date('2024-03-06T09:00+08:00')],
      ['已办结', new Date('2024-03-05T07:08+08:00')],
    ])
    // The phone number is in the input's `attachJson` but must not reach anything the pages get.
    expect(JSON.stringify(detail)).not.toContain('13800138000')
  })

  test('no tip is not the same as an answer that can not be read', () => {
    expect(parseReportDetail({ result: null })).toBeUndefined()
    // The text 'null' counts as an empty id, so this record is no tip.
    expect(parseReportDetail({ result: { id: 'null' } })).toBeUndefined()
    expect(() => parseReportDetail({ result: 'x' })).toThrow('爆料详情缺少 result')
  })

  test('a category counts once, and its name stands in for its id', () => {
    const result = [{ sid: 2, sname: '交通' }, { id: 3, sname: ' 交通' }, { id: 4 }, null, { sname: '其他' }]
    expect(parseRurirerTypes({ result })).toEqual([
      { id: '2', name: '交通' },
      { id: '其他', name: '其他' },
    ])
  })
})

test('the lists send only the filters that are set', async () => {
  // The second record has a blank id and is dropped, which is why the page below has a total of 1.
  const { seen } = await serveApi(() => ({ code: 200, result: { records: [{ id: 1 }, { id: ' ' }] } }))
  await TipReportRepository.fetchReports(' all ', ' ', 1)
  await TipReportRepository.fetchReports('交通', ' 公交 ', 2)
  await TipReportRepository.fetchMyReports(1, 'following')
  expect(await TipReportRepository.fetchMyReports(1)).toMatchObject({ total: 1, hasMore: false })
  // `get` gives null for a parameter that wasn't sent and '' for one sent empty. The two lists
  // differ here: the public one leaves unset filters out, the user's own one sends an empty
  // status.
  const sent = seen.map(({ url }) =>
    ['atype', 'content', 'status'].map((key) => new URL(url, 'http://api').searchParams.get(key)),
  )
  expect(sent).toEqual([
    [null, null, null],
    ['交通', '公交', null],
    [null, null, '1'],
    [null, null, ''],
  ])
})

test('the categories come also when a session has just run out', async () => {
  // The stub gives 401 whenever a token comes along, so the stale token set below must not keep
  // the categories from being read.
  await serveApi(({ headers }, response) => {
    if (headers.token) response.statusCode = 401
    return { code: 200, result: [{ id: 1, sname: '交通' }] }
  })
  await QvToken.setToken('over')
  expect(await TipReportRepository.fetchSubmitCategories()).toHaveLength(1)
})

test('a description goes out escaped, and comes back as it was typed', async () => {
  const { seen } = await serveApi(() => ({ code: 200 }))
  // The typed '&lt;' is the hard case: it must go out as '&amp;lt;' and come back as '&lt;', not
  // as '<'.
  const content = '水深<2米，船高>3米\n&lt;b&gt;'
  await TipReportRepository.submitTipReport({
    atype: '交通',
    content,
    realName: ' 陈 ',
    phone: '13800138000',
    images: [],
    videos: [{ url: 'v' }],
  })
  const sent = JSON.parse(seen[0]!.body)
  expect(sent).toMatchObject({
    title: '水深<2米，船高>3米&lt;b&gt;',
    content: '水深&lt;2米，船高&gt;3米<br>&amp;lt;b&amp;gt;',
  })
  expect(JSON.parse(sent.attachJson)).toMatchObject({ realname: '陈', img: [], video: [{ url: 'v' }] })
  // What was sent is read again as if the server had returned it, with an id added.
  const tip = parseReportArticle({ ...sent, id: 1 })!
  expect(tip.content).toBe(content)

  AppLanguage.mode = 'en'
  onTestFinished(() => void (AppLanguage.mode = 'zh'))
  // The words of the first step have to be ones that the label knows, or they would stay Chinese
  // in English.
  expect(tipKnownProgressLabel(tip.progressText!)).toBe('Submitted. Waiting for review.')
})

// Elapsed time is rounded down: 119 seconds are one minute, 47 hours one day. Yesterday goes by
// the calendar, so 23:50 counts though only about 12 hours have passed. At exactly seven days, and
// for a time to come, the date is shown.
test.each([
  ['03-20T11:59:30', '刚刚'],
  ['03-20T11:58:01', '1分钟前'],
  ['03-20T09:00', '今天 09:00'],
  ['03-19T23:50', '昨天 23:50'],
  ['03-18T13:00', '1天前'],
  ['03-13T12:01', '6天前'],
  ['03-13T12:00', '3月13日 12:00'],
  ['03-21T07:08', '3月21日 07:08'],
])('at noon on 20 March, %s reads %s', (time, label) => {
  vi.setSystemTime('2024-03-20T12:00')
  onTestFinished(() => void vi.useRealTimers())
  expect(tipPublishedLabel(new Date(`2024-${time}`))).toBe(label)
})
