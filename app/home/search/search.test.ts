/*
 * Checks titles, requests, history and the result list against a pretend server, with no page
 * drawn. Storage and the HTTP client are made ready once for all tests. searched builds a
 * SearchResults with its first page loaded, and hands back switches with which a test makes the
 * server fail or wait.
 */
import { beforeAll, expect, test } from 'vitest'
import { serveApi } from '../../../tests/server.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { AuthSession } from '../../core/server/auth-session.ts'
import { QvHttp } from '../../core/server/http.ts'
import { QvToken } from '../../core/server/token.ts'
import { signInScope } from '../../core/sign-in-scope.ts'
import { QvStorage } from '../../core/storage.ts'
import { HomeSearchArticlesRepository, homeSearchTitleSpans } from './search-articles.ts'
import { HomeSearchStore } from './search-history.ts'
import { SearchResults } from './search-results.ts'

beforeAll(async () => {
  await QvStorage.init()
  await QvHttp.init()
})

// Each case pairs a raw title with its runs, a star before those that matched. Tags are cut before
// entities are decoded, so a bracketed b that came as entities stays in the text.
test.each([
  ['a <FONT color="red">b\nc</Font> d', ['a ', '*b\nc', ' d']],
  ['<font>a</font><font></font><font><b>b</b></font>', ['*a', '*b']],
  ['<img src=x onerror=alert(1)>a&nbsp;&amp;lt;b&gt;', ['a <b>']],
  ['<font color="red">never closed', ['never closed']],
])('the title %j is plain text with its matches marked', (title, runs) => {
  expect(homeSearchTitleSpans(title).map(({ text, matches }) => (matches ? `*${text}` : text))).toEqual(runs)
})

test('hits that can’t be shown or opened are left out, and the others carry a plain title', async () => {
  // Left out are the ids 0 and null, a title that is empty once its tags are gone, and an entry
  // that is no record.
  const list = [
    { miId: 0, miLtitle: 'a' },
    { miId: 'null', miLtitle: 'a' },
    { miId: 3, miLtitle: '<font></font>' },
    null,
    { miId: 4, miLtitle: '<font>海龟</font>回家' },
  ]
  const { seen } = await serveApi(() => ({ code: 0, page: { list, totalCount: 25 } }))
  expect(await HomeSearchArticlesRepository.fetch('  ', 1)).toMatchObject({ items: [], hasMore: false })
  // Page 0 is raised to 1. With ten to a page and 25 in all, more must follow.
  const { items, hasMore } = await HomeSearchArticlesRepository.fetch(' a&b ', 0)
  expect([items.map(({ raw }) => raw), hasMore]).toEqual([[{ miId: 4, miLtitle: '海龟回家' }], true])
  // One request for two fetches: the blank keyword never reached the server.
  expect(seen.map(({ url }) => url.split('?')[1])).toEqual([
    'wbId=1&limit=10&page=1&noContent=1&miContent=a%26b',
  ])
})

test('a sign-in keeps its own twenty newest terms, each once', async () => {
  const become = async (token: string) => {
    await (token ? QvToken.setToken(token) : QvToken.clearToken())
    AuthSession.notifyUidChanged()
  }
  // Adding 0 to 20 pushes out 0, the oldest of 21. Then 5 is trimmed and moves to the front
  // instead of standing twice, and the blank is ignored: 5, 20, 19 and so on down to 1.
  for (const term of [...Array(21).keys(), ' 5 ', ' ']) HomeSearchStore.add(String(term))
  const { terms, owner } = HomeSearchStore
  expect([terms.length, terms[0], terms[1], terms.at(-1)]).toEqual([20, '5', '20', '1'])

  await become('secret')
  HomeSearchStore.add('mine')
  // The owner was read as a guest, so this empties the guests' history and leaves the new one
  // alone.
  HomeSearchStore.clear(owner)
  expect(QvStorage.get(`home_search_history_${signInScope('guest')}`, 'texts')).toEqual(['mine'])
  expect(QvStorage.get('home_search_history_secret', 'texts')).toBeUndefined()
  await become('')
  expect(HomeSearchStore.terms).toEqual([])
})

/** Every word has three pages of one hit. */
async function searched(keyword: string) {
  const server = { down: false, held: undefined as Promise<void> | undefined }
  const { seen } = await serveApi(async ({ url }) => {
    const query = new URLSearchParams(url.split('?')[1])
    // Word and page make the id, so old1 tells whose hit it is and from which page.
    const id = `${query.get('miContent')}${query.get('page')}`
    await server.held
    return server.down
      ? { code: 500 }
      : { code: 0, page: { list: [{ miId: id, miLtitle: id }], totalPage: 3 } }
  })
  const results = new SearchResults(keyword)
  await results.search(keyword)
  return { results, server, seen, shown: () => results.hits.items?.map(({ id }) => id) }
}

test('a failed pull keeps its hits; a failed new word drops them, and its retry asks for that word', async () => {
  const { results, server, shown } = await searched('old')
  server.down = true
  expect(await results.hits.refresh()).toBe('failed')
  expect([shown(), QvToast.current?.number]).toEqual([['old1'], 1])

  await results.search('new')
  // The toast is still number 1: the rows of another word are dropped without a second one.
  expect([shown(), results.hits.failure, QvToast.current?.number]).toEqual([undefined, 'data', 1])
  server.down = false
  await results.hits.loadMore()
  await results.search(results.keyword)
  await results.hits.loadMore()
  expect(shown()).toEqual(['new1', 'new2'])
})

test('the hits of two words never mix', async () => {
  const { results, server, seen, shown } = await searched('old')
  const { promise, resolve } = Promise.withResolvers<void>()
  server.held = promise
  // Four loads overlap while the server holds its answers. The last one must not ask for page 2 of
  // a word whose first page isn't there yet.
  const loads = [
    results.hits.loadMore(),
    results.search('passing'),
    results.search('new'),
    results.hits.loadMore(),
  ]
  expect(shown()).toEqual(['old1'])
  resolve()
  await Promise.all(loads)
  expect([shown(), results.hits.failure]).toEqual([['new1'], undefined])
  expect(seen.filter(({ url }) => /page=2.*=new/.test(url))).toEqual([])
})
