/*
 * Runs ServiceBlocks against a server that holds back the apps of a category, so that the tests
 * decide when a load ends and can see which one follows. openTab starts the tab, expectAsked reads
 * and empties the list of requested ids, and answer ends a held request. An answer frees one of
 * three places, which the next in the queue takes.
 */
import type { ServerResponse } from 'node:http'
import { expect, onTestFinished, test } from 'vitest'
import { serveApi } from '../../tests/server.ts'
import { QvHttp } from '../core/server/http.ts'
import { QvStorage } from '../core/storage.ts'
import { ServiceRecommendApps } from './recommended-apps.ts'
import { ServiceBlocks } from './service-blocks.ts'

/** A tab before a server that holds each category's apps back until the test answers. */
async function openTab(categories: string[] | number) {
  await QvStorage.init()
  await QvHttp.init()
  /** The ids of the categories, or the status with which their list fails. */
  const server = { categories }
  const asked: string[] = []
  const held = new Map<string, ServerResponse>()
  const apps = (...ids: string[]) => ({ code: 200, result: { records: ids.map((id) => ({ id })) } })
  await serveApi(({ url }, response) => {
    const typeId = new URLSearchParams(url).get('typeId')
    // Nothing is sent here; the response stays open until answer ends it. A later request for the
    // same category replaces the held one.
    if (typeId) return void (asked.push(typeId), held.set(typeId, response))
    // The second "r" is there to be dropped, since a block keeps the first app of each id.
    if (url.includes('isRecommend')) return apps('r', 's', 'r')
    if (typeof server.categories === 'number') return void response.writeHead(server.categories).end()
    return { code: 200, menu: [{ children: server.categories.map((id) => ({ id, sname: id })) }] }
  })
  const tab = new ServiceBlocks()
  tab.onInit()
  onTestFinished(() => tab.onClose())
  return {
    tab,
    server,
    block: (id: string) => tab.sections.find((section) => section.id === id)!.block,
    /** Waits until just these have been asked for since the last time. */
    async expectAsked(ids: string) {
      // Sorted, because requests sent together may arrive in any order; so ids must be in
      // alphabetical order too.
      await expect.poll(() => asked.toSorted().join('')).toBe(ids)
      asked.length = 0
    },
    answer: (id: string, status = 200) =>
      held
        .get(id)!
        .writeHead(status)
        .end(JSON.stringify(apps(id, id))),
  }
}

test('three categories load at a time; a chosen one is the next, and one that fails is tried again alone', async () => {
  const { tab, block, expectAsked, answer } = await openTab([...'abcdef'])
  await expectAsked('abc')
  // The queue d, e, f becomes f, d, e, but f has to wait until a has ended.
  tab.select('f')
  answer('a')
  await expectAsked('f')
  answer('b', 500)
  await expectAsked('d')
  expect([block('a').apps.length, block('b').failure]).toEqual([1, 'data'])

  // Puts b ahead of e. Selecting a afterwards asks for nothing, as a is already loaded and pump
  // drops it from the queue.
  tab.loadFirst(block('b'))
  tab.select('a')
  answer('c')
  await expectAsked('b')
  answer('d')
  await expectAsked('e')
  await expect.poll(() => ServiceRecommendApps.top().map(({ id }) => id)).toEqual(['r', 's'])
})

test('a refresh loads the active category first and keeps the apps that show, also when it fails', async () => {
  const { tab, server, block, expectAsked, answer } = await openTab([...'abcde'])
  await expectAsked('abc')
  answer('a')
  await expectAsked('d')
  // All three places are taken, so e is still waiting when the refresh cancels the loads. The new
  // queue is e, a, b, c, d, and its first three are asked for.
  tab.select('e')
  await tab.refresh()
  await expectAsked('abe')
  answer('a', 500)
  await expectAsked('c')
  expect(block('a')).toMatchObject({ apps: [{ id: 'a' }], failure: undefined })

  // The active e is no longer among the categories, so the highlight goes back to the recommended
  // apps.
  server.categories = ['b']
  await tab.refresh()
  expect(tab.activeId).toBeUndefined()
})

test('a refresh without categories queues the cancelled sections again', async () => {
  const { tab, server, expectAsked, answer } = await openTab([...'abcd'])
  await expectAsked('abc')
  answer('a')
  await expectAsked('d')
  // The old sections stay, so no failure is shown. Only b, c and d are asked for again, because a
  // failed list leaves a marked as loaded.
  server.categories = 500
  expect([await tab.refresh(), tab.status]).toEqual(['failed', undefined])
  await expectAsked('bcd')
})

test('a guest who is refused can try again where it failed', async () => {
  const { tab, server, block, expectAsked, answer } = await openTab(401)
  await expect.poll(() => tab.status).toBe('dataFailed')
  server.categories = ['a']
  tab.retry()
  await expectAsked('a')
  answer('a', 401)
  await expect.poll(() => [tab.status, block('a').failure]).toEqual([undefined, 'data'])
})
