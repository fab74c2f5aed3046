/*
 * Checks that the chosen chip and the channels on screen stay together when answers come late,
 * fail, or no longer hold the category. A small server answers both kinds of request, and a test
 * steers it through shared fields: the names of the categories, the next status codes and the
 * answers to hold back.
 */
import { beforeEach, expect, test } from 'vitest'
import { serveApi } from '../../../tests/server.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { QvHttp } from '../../core/server/http.ts'
import { SlowLives } from './slow-lives.ts'

beforeEach(() => QvHttp.init())

/** Each category has one channel, named after it. */
async function serve() {
  const server = { names: '海,林', statuses: [] as number[], held: new Map<string, Promise<void>>() }
  const { seen } = await serveApi(async ({ url }, response) => {
    // Statuses are used up one per request, in order of arrival; once none is left, requests
    // succeed again.
    response.statusCode = server.statuses.shift() ?? 200
    const category = new URLSearchParams(url).get('slowLiveType')
    await server.held.get(category ?? 'categories')
    // A request without `slowLiveType` is the one for the dictionary. An empty type is the first
    // chip, whose channel is then titled '全部'.
    const row =
      category === null ? { lname: server.names } : { chanel_id: 1, chanel_name: category || '全部' }
    return { code: 200, list: [row] }
  })
  // Holds back answers of one kind until the returned function is called.
  const hold = (what: string) => {
    const { promise, resolve } = Promise.withResolvers<void>()
    server.held.set(what, promise)
    return resolve
  }
  return { server, seen, hold, lives: new SlowLives() }
}

const chipAndChannel = (lives: SlowLives) => [lives.selectedCategory, lives.shown?.items[0]?.title]

test.each([
  ['another category', '海', (lives: SlowLives) => lives.select('海')],
  ['a refresh', 'categories', (lives: SlowLives) => lives.load()],
])('the late answer of %s never shows under the chip tapped since', async (_, late, begin) => {
  const { lives, hold } = await serve()
  await lives.load()
  const release = hold(late)
  // Not awaited yet: this request must still be open when the other chip is tapped.
  const earlier = begin(lives)
  await lives.select('林')
  release()
  await earlier
  expect(chipAndChannel(lives)).toEqual(['林', '林'])
  expect(lives.categoryLoading).toBe(false)
})

test('a category that fails gives the chip back to the channels that show', async () => {
  const { lives, server, seen } = await serve()
  await lives.load()
  await lives.select('海')
  server.statuses = [500]
  await lives.select('林')
  expect(chipAndChannel(lives)).toEqual(['海', '海'])
  expect(QvToast.current?.text).toBe('内容加载失败')
  await lives.select('海')
  // Two requests for the first load, one for '海' and one for the failed '林'. The last tap adds
  // none, as '海' is already shown.
  expect(seen).toHaveLength(4)
})

test('a refresh keeps its category, unless that is gone', async () => {
  const { lives, server } = await serve()
  await lives.load()
  await lives.select('林')
  await lives.load()
  expect(chipAndChannel(lives)).toEqual(['林', '林'])
  // '林' is now missing from the dictionary, so the refresh falls back to the first chip.
  server.names = '海'
  await lives.load()
  expect(chipAndChannel(lives)).toEqual(['全部', '全部'])
})

// The first case fails at the categories, the second at the channels that are asked for after
// them.
test.each([
  [[401], 'data'],
  [[200, 500], 'data'],
])(
  'a first load that meets %j ends with the failure %s, and can be tried again',
  async (statuses, failure) => {
    const { lives, server } = await serve()
    server.statuses = statuses
    await lives.load()
    expect([lives.failure, Boolean(lives.shown)]).toEqual([failure, !failure])
    await lives.load()
    expect([lives.failure, lives.shown?.categories]).toEqual([undefined, ['全部', '海', '林']])
  },
)
