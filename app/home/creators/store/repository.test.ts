/*
 * Tests the repository, the record readers, the banner's slide reader and the sample catalogue
 * against answers served by `serveApi`. Each test begins as user 1, and several change the user
 * midway to see that follows, lists and late answers stay with the one they belong to. The modules
 * keep their state from one test to the next, except where the last test loads them afresh.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { serveApi } from '../../../../tests/server.ts'
import { currentUid, rememberLoginUid } from '../../../account/local-session.ts'
import { QvHttp } from '../../../core/server/http.ts'
import { QvStorage } from '../../../core/storage.ts'
import { selvoraHaoSlideFromArticle } from '../channel/banner-feed.ts'
import { SelvoraHaoCatalogue } from './catalogue.ts'
import {
  accountsPage,
  recommendAccount,
  selvoraHaoArticles,
  selvoraHaoDiscoverCategories,
  SelvoraHaoRecommendMalformed,
} from './records.ts'
import { SelvoraHaoRepository, SelvoraHaoSpotlightStale } from './repository.ts'

beforeEach(async () => {
  await QvStorage.init()
  await QvHttp.init()
  await rememberLoginUid('1')
})

/**
 * It has neither `current` nor `pages`, so it reads as a last page.
 */
const accounts = (...records: unknown[]) => ({ code: 200, page: { records } })

test('a feed shows what can be read of it', () => {
  // The text 'null' counts as empty, so the first cover falls through to cover11. An address
  // without a scheme is no avatar. The last two rows have no usable id and are dropped.
  const records = [
    { id: 1, cover169: 'null', cover11: 'square', authorAvastar: 'HTTPS://a.test/1', originalStatus: 1 },
    { id: '2', title: { zh: '?' }, authorAvastar: '//a.test/2' },
    { id: 'null' },
    'row',
  ]
  // Page 0 of 1 still has more here, since articles only compare the two numbers. A negative total
  // becomes undefined.
  expect(selvoraHaoArticles({ result: { records, current: '0', pages: 1, total: -1 } })).toMatchObject({
    items: [
      { id: '1', cover: 'square', authorAvatar: 'HTTPS://a.test/1', isOriginal: true },
      { id: '2', title: '', authorAvatar: '', isOriginal: false },
    ],
    hasMore: true,
    total: undefined,
  })
  // A list in place of the page gives an empty result; for articles this doesn't throw.
  expect(selvoraHaoArticles({ result: [] })).toMatchObject({ items: [], hasMore: false })
})

test('accounts and categories without a name of their own are skipped; an answer without its list is a failure', () => {
  // Either of the two verified flags is enough. A flag is on only for 1 or true, so `isFollowed:
  // 2` is off.
  const records = [{ uid: 'null' }, { uid: 7, smVerified: 'true', isFollowed: 2, followersCount: '12' }]
  // 0 is less than 2, yet there is no more: account lists must also have a current page of at
  // least 1.
  expect(accountsPage({ page: { records, current: '0', pages: 2 } }, recommendAccount)).toMatchObject({
    items: [{ id: '7', isVerified: true, isFollowed: false, followersCount: 12 }],
    hasMore: false,
  })
  expect(selvoraHaoDiscoverCategories({ result: [1, { sname: 'null' }, { sname: ' 政务' }] })).toEqual([
    { sname: '政务' },
  ])
  expect(() => accountsPage({}, recommendAccount)).toThrow(SelvoraHaoRecommendMalformed)
  expect(() => selvoraHaoDiscoverCategories({ result: {} })).toThrow(SelvoraHaoRecommendMalformed)
})

// In the first record an id of 0 and a cover that is no web address give way to the next field. In
// the second an unusable link becomes empty, and the source falls back to the author.
test.each([
  [
    { fkId: 0, miId: 5, mmNewCover: 'assets/a.png', miCover43: 'https://a.test/5' },
    { id: '5', cover: 'https://a.test/5' },
  ],
  [
    { fkId: 6, externalLink: 'javascript:1', miOrigin: 'null', pubAuthor: '阿澜' },
    { link: '', source: '阿澜' },
  ],
])('the slide of %j', (record, slide) => expect(selvoraHaoSlideFromArticle(record)).toMatchObject(slide))

test('a page of the feed is asked for once at a time, and its answer is not given to the next user', async () => {
  // The user changes while the request is under way, so the answer arrives for somebody else.
  const { seen } = await serveApi(() => rememberLoginUid('2').then(() => ({ code: 200 })))
  // Both calls are made before either can settle, so the second finds the first one's promise and
  // both fail with the same error.
  const both = await Promise.allSettled([1, 1].map(SelvoraHaoRepository.fetchArticles))
  expect(both).toMatchObject([1, 1].map(() => ({ reason: expect.any(SelvoraHaoSpotlightStale) })))
  expect(seen).toHaveLength(1)
})

test('a follow shows in what was asked for before it, even in a late answer, and only for its user', async () => {
  // Holds back the answer about the account until the follow is through. It then says `isFollowed:
  // false`, which was true only before the follow.
  const slow = Promise.withResolvers<unknown>()
  const { seen } = await serveApi(({ url }) =>
    url.includes('Detail') ? slow.promise : accounts({ uid: 'a&b' }),
  )
  const [listed] = await SelvoraHaoRepository.fetchWorthFollowing()
  const detail = SelvoraHaoRepository.fetchSelfMediaDetail('a&b')
  await SelvoraHaoRepository.followSelfMedia('a&b')
  slow.resolve({ code: 200, user: { uid: 'a&b', isFollowed: false } })
  expect([listed!.isFollowed, (await detail)!.isFollowed]).toEqual([true, true])
  // The & in the id has to be encoded, or the server would read a second parameter.
  expect(seen.find(({ method }) => method === 'POST')!.url).toMatch(
    /followSelfMedia\?wbId=1&selfMediaUid=a%26b$/,
  )

  // What the server tells afterwards holds: the user may have unfollowed on another phone.
  expect((await SelvoraHaoRepository.fetchWorthFollowing())[0]!.isFollowed).toBe(false)
  // The old record is still in hand, but its flag was told to user 1 and doesn't count for user 3.
  await rememberLoginUid('3')
  expect([listed!.isFollowed, SelvoraHaoRepository.peekWorthFollowing('3')]).toEqual([false, undefined])
})

test('the sample accounts keep their follows on the phone, once the server has accepted them', async () => {
  let code = 500
  await serveApi(() => ({ code }))
  const followed = () => SelvoraHaoCatalogue.fetchAccounts('gov', 1).items.filter((one) => one.isFollowed)
  // A refused unfollow must leave the three samples as they were.
  await expect(SelvoraHaoRepository.cancelSelfMedia('island_weather')).rejects.toThrow()
  expect(followed()).toHaveLength(3)
  code = 200
  await SelvoraHaoRepository.cancelSelfMedia('island_weather')
  expect(followed().map(({ id }) => id)).toEqual(['selvora_release', 'island_traffic'])
  // Reads the storage itself: the flags alone could be right without anything having been saved.
  expect(QvStorage.get(`selvora_hao_followed_${currentUid()}`, 'text')).toContain(
    '"selvora_release","island_traffic"',
  )
})

test.each([
  ['is there', '1'],
  ['signs in next', ''],
])('the follows of earlier versions go to the user who %s, and to nobody else', async (_, uid) => {
  // Written before the catalogue is loaded, because it takes the phone's list over while it is
  // being imported.
  await QvStorage.set('login_uid', uid)
  await QvStorage.set('selvora_hao_followed', '["port_service"]')
  // As at the next start.
  vi.resetModules()
  // The fresh storage module has to be ready before the catalogue is imported, and everything used
  // below must come from the fresh modules too: those imported at the top still hold the old
  // state.
  await (await import('../../../core/storage.ts')).QvStorage.init()
  const { SelvoraHaoCatalogue } = await import('./catalogue.ts')
  const { rememberLoginUid } = await import('../../../account/local-session.ts')
  const followed = () =>
    SelvoraHaoCatalogue.fetchAccounts('gov', 1).items.flatMap(({ id, isFollowed }) => (isFollowed ? id : []))
  // At the import there was no user to take the list, so this case goes through the uid listener.
  if (!uid) await rememberLoginUid('1')
  expect(followed()).toEqual(['port_service'])
  await rememberLoginUid('2')
  // The phone's list is gone by now, so user 2 begins with the samples.
  expect(followed()).toEqual(['selvora_release', 'island_weather', 'island_traffic'])
  await rememberLoginUid('1')
  expect(followed()).toEqual(['port_service'])
})
