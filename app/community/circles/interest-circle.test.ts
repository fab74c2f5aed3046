/*
 * Pins down how the server's loose answers become circles, pages and join messages, and how the
 * age of a comment is worded in Chinese.
 */
import { expect, test } from 'vitest'
import {
  parseInterestCircleDetail,
  parseInterestCirclePage,
  parseInterestCircleRow,
  parseInterestJoinMessage,
} from './interest-circle.ts'
import { formatRelativeTime } from '../trade-copy.ts'

/**
 * The least that makes a circle. The cases spread their fields over it, so an empty `gid` replaces
 * 'a' and lets `grpId` step in.
 */
const row = { gid: 'a', grpNm: '海岛' }

// Counts differ by type: the text '12.5' is refused and falls to 0, while the number 12.5 is cut
// to 12.
test.each([
  [{ gid: '', grpId: ' 42 ' }, { id: '42' }],
  [{ grpAvastar: '', grpCoverUrl: 'cover.jpg' }, { avatarUrl: 'cover.jpg' }],
  [{ grpCoverUrl: null }, { coverUrl: '', avatarUrl: undefined }],
  [{ joined: ' YES ' }, { joined: true, showInDiscover: false }],
  [{ joined: 2 }, { joined: true }],
  [{ joined: '0' }, { joined: false, showInDiscover: true }],
  [
    { memberCnt: '12.5', articleCnt: 12.5 },
    { memberCount: 0, postCount: 12 },
  ],
  [{ grpJoinConfirmSts: '1' }, { requiresApproval: true }],
])('a row with %j is read as %j', (fields, circle) => {
  expect(parseInterestCircleRow({ ...row, ...fields })).toMatchObject(circle)
})

test('a page skips what is no circle, and fails only without a result', () => {
  // Only the first of the four has both an id and a name, and the total of 1 counts just that one.
  const records = [row, { gid: 'b', grpNm: ' ' }, { grpNm: '无号' }, null]
  expect(parseInterestCirclePage({ result: { records } }, 3)).toMatchObject({
    items: [{ id: 'a' }],
    page: 3,
    total: 1,
    hasMore: false,
  })
  // The server's `current` wins over the page asked for, 3, and page 1 of 2 leaves more to load.
  expect(parseInterestCirclePage({ result: { current: '1', pages: 2, total: 9 } }, 3)).toMatchObject({
    page: 1,
    total: 9,
    hasMore: true,
  })
  expect(() => parseInterestCirclePage({ result: [] }, 1)).toThrow('圈子列表响应格式异常')
})

// Once `records` is there, only its first entry counts: in the fourth case the fields beside the
// empty list are ignored.
test.each([
  [{ result: row }, 'a'],
  [row, 'a'],
  [{ result: { records: [row] } }, 'a'],
  [{ result: { ...row, records: [] } }, undefined],
  [{ result: null }, undefined],
])('the detail %j names the circle %s', (answer, id) => {
  expect(parseInterestCircleDetail(answer)?.id).toBe(id)
})

test('a join tells its result if that is a text, else its message', () => {
  expect(parseInterestJoinMessage({ result: ' 等待审核 ', msg: '成功' })).toBe('等待审核')
  expect(parseInterestJoinMessage({ result: true, message: '', msg: '成功' })).toBe('成功')
})

// A time ahead of the clock reads as just now. An hour short of seven days is still six whole
// days; at exactly seven the date takes over.
test.each([
  [-5, /^刚刚$/],
  [61, /^1小时前$/],
  [7 * 1440 - 60, /^6天前$/],
  [7 * 1440, /^\d+月\d+日$/],
])('a comment of %i minutes ago reads %s', (minutes, label) => {
  expect(formatRelativeTime(new Date(Date.now() - minutes * 60_000))).toMatch(label)
})
