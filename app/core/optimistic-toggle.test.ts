import { expect, test, vi } from 'vitest'
import { optimisticToggle } from './optimistic-toggle.ts'
import { QvToast } from './screen/toast.ts'
import { ApiFailure, HttpError } from './server/failures.ts'

const article = () => ({ liked: false, likeCount: 7, favorited: false })
const change = { liked: true, likeCount: 8 }

test.each([
  [new ApiFailure('稿件已下线'), '稿件已下线'],
  [new HttpError('badResponse', { status: 502 }), '网络异常，请稍后重试'],
  [new TypeError('code is not a number'), '操作失败，请重试'],
])('a like that fails with %s leaves a favourite made meanwhile', async (error, told) => {
  const record = article()
  const like = Promise.withResolvers<void>()
  const liking = optimisticToggle(record, { change, send: () => like.promise })
  await optimisticToggle(record, { change: { favorited: true }, send: async () => {} })
  expect(record).toEqual({ liked: true, likeCount: 8, favorited: true })
  like.reject(error)
  expect([await liking, QvToast.current?.text]).toEqual([false, told])
  expect(record).toEqual({ liked: false, likeCount: 7, favorited: true })
})

test('a double tap sends once, and the server’s count holds', async () => {
  const record = article()
  const send = vi.fn(async () => ({ likeCount: 20 }))
  const taps = [change, { liked: false, likeCount: 7 }].map((change) =>
    optimisticToggle(record, { change, send }),
  )
  expect([await Promise.all(taps), send.mock.calls.length]).toEqual([[true, false], 1])
  expect(record).toMatchObject({ liked: true, likeCount: 20 })
})

test('a count that came meanwhile outlasts the failure', async () => {
  const record = article()
  const liking = optimisticToggle(record, { change, send: () => Promise.reject(new Error()) })
  record.likeCount = 30
  await liking
  expect(record).toMatchObject({ liked: false, likeCount: 30 })
})
