import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { serveApi, type SeenRequest } from '../../../tests/server.ts'
import { QvHttp } from '../../core/server/http.ts'
import { formatChannel } from '../channels/channel-map.ts'
import { HomeChannelLive } from '../column/home-channel-live.ts'
import { EnglishIndex } from './english-index.ts'

const rows = (...ids: number[]) => ({
  code: 200,
  page: { list: ids.map((miId) => ({ miId, miCover: '/a.jpg' })) },
})
const down = { code: 500, msg: 'Closed' }

/** What the server answers for the banners and for each channel. */
let answers: Record<string, unknown>
let seen: SeenRequest[]
let run = 0

beforeEach(async () => {
  run++
  answers = { banners: rows(1), news: rows(2), travel: rows(3) }
  const api = await serveApi(
    ({ url }) => answers[/banner/.test(url) ? 'banners' : /(\w+)-\d+&?/.exec(url)![1]!],
  )
  seen = api.seen
  await QvHttp.init()
})

const channel = (name: string, id: unknown, more = {}) =>
  formatChannel(
    { subId: id, subNm: name, miSubIdRoute: `${name}-${run}`, miSubIdRouteLabel: name, ...more },
    0,
  )

/** The front page as it shows first, and the channels beside it. */
function open(...more: ReturnType<typeof channel>[]) {
  const home = channel('home', run * 10, { subSn: 'en_index' })
  const channels = [home, channel('news', run * 10 + 1), channel('travel', run * 10 + 2), ...more]
  const index = new EnglishIndex(home, channels)
  index.onInit()
  onTestFinished(() => index.onClose())
  void index.ensureLoaded()
  return { index, channels }
}

const shown = ({ sections }: EnglishIndex) =>
  sections.map(({ articles }) => articles.items?.map(({ id }) => id).join() ?? articles.failure ?? 'waiting')

test('a part that fails or never answers keeps the others from nothing; one retry asks again for all that failed', async () => {
  answers = { banners: down, news: down, travel: new Promise(() => {}) }
  const { index } = open(channel('lost', '012', { miSubIdRoute: '' }))
  await vi.waitFor(() => expect(shown(index)).toEqual(['data', 'waiting', 'data']))
  expect(index.gate).toBe('loading')

  answers.banners = rows(1)
  index.retryFailed()
  await vi.waitFor(() => expect(index.gate).toBe('ready'), 3000)
  answers.news = rows(2)
  index.retryFailed()
  await vi.waitFor(() => expect(shown(index)).toEqual(['2', 'waiting', 'data']))
  expect(seen.filter(({ url }) => /travel|012/.test(url)).length).toBe(1)
})

test('the page fails only when nothing has come', async () => {
  answers = { banners: down, news: down, travel: down }
  const { index } = open()
  await vi.waitFor(() => expect(index.gate).toBe('dataFailed'))
  answers.travel = rows(3)
  index.retryFailed()
  await vi.waitFor(() => expect([index.gate, shown(index)]).toEqual(['ready', ['data', '3']]))
})

test('a refresh leaves neither a channel that loads for the first time nor the page itself without an answer', async () => {
  const late = Promise.withResolvers()
  answers.news = late.promise
  const { index, channels } = open()
  const column = new HomeChannelLive(channels[1]!)
  column.onInit()
  onTestFinished(() => column.onClose())
  column.ensureLoaded()
  await vi.waitFor(() => expect(seen.filter(({ url }) => /news-/.test(url)).length).toBe(2))

  answers.news = rows(7)
  await index.refresh()
  late.resolve(rows(2))
  await vi.waitFor(() => expect(column.screenShown).toBe(true))
  expect([column.articles.items![0]!.id, ...shown(index)]).toEqual(['7', '7', '3'])
})
