/*
 * Taps on a room's likes and checks count, toast, burst and requests against chosen answers of the
 * test server. The first two tests run in subject rooms, the third in one that gathers its taps,
 * under fake timers.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { serveApi } from '../../../../tests/server.ts'
import { signInAtStudio } from '../../../../tests/signed-in.ts'
import { LiveProgram } from '../../../content/live-program.ts'
import { QvToast } from '../../../core/screen/toast.ts'
import { QvHttp } from '../../../core/server/http.ts'
import { LiveRoomRepository } from '../live-room-repository.ts'
import { RoomLikes } from './room-likes.ts'

const likesOf = (category: string) => new RoomLikes({ program: new LiveProgram({ id: '7', category }) })

afterEach(() => void vi.useRealTimers())

test.each([
  ['live', '/vrk-web/live/like-live'],
  ['slow', '/vrk-web/live/like-chanel'],
])(
  'in a %s room a like that fails stays counted; one that is refused is taken back, and is the last',
  async (category, path) => {
    const refusals = ['服务器忙', '您已经点赞']
    const { seen } = await serveApi(() => ({ code: 500, msg: refusals.shift() }))
    await QvHttp.init()
    const likes = likesOf(category)
    likes.onLikeTap()
    likes.onLikeTap()
    expect(likes.likeCount).toBe(2)
    // Both taps were counted before any answer came. The busy server leaves the 2 as it is, the
    // refusal takes one back.
    await vi.waitFor(() => expect([likes.likeCount, QvToast.current?.text]).toEqual([1, '您已经点赞']))
    likes.onLikeTap()
    expect(QvToast.current?.text).toBe('您已经点赞过了，不能重复点赞')
    expect([likes.likeBurst.consumeBurst(), seen.map(({ url }) => url)]).toEqual([2, [path, path]])
  },
)

test('who has liked enough keeps no later user of the open room from it', async () => {
  await signInAtStudio('13911011051')
  await serveApi(() => ({ code: 500, msg: '您已经点赞' }))
  const likes = likesOf('live')
  likes.onLikeTap()
  await vi.waitFor(() => expect(likes.likeCount).toBe(0))
  await signInAtStudio('13911011052')
  // The refusal is kept per sign-in, so this tap counts at once, before its own answer can take it
  // back.
  likes.onLikeTap()
  expect(likes.likeCount).toBe(1)
})

test('without a server a run of taps is one batch, and leaving hands in the rest', async () => {
  vi.useFakeTimers()
  const submit = vi.spyOn(LiveRoomRepository, 'submitLikeBatch')
  const likes = likesOf('general')
  // The first five taps lie 500 ms apart, less than the 800 that end a run; the pause of 1000
  // sends them as 5, and dispose hands in the sixth.
  for (const wait of [500, 500, 500, 500, 1000, 0]) {
    likes.onLikeTap()
    await vi.advanceTimersByTimeAsync(wait)
  }
  likes.dispose()
  expect(submit.mock.calls.map(([, count]) => count)).toEqual([5, 1])
  expect(likes.likeCount).toBe(6)
})
