/*
 * Tries the demonstration store through sign-ins, submissions, reviews and damaged storage. The
 * store and its queue live as long as the module, so a new user before each test keeps earlier
 * receipts out of the way. Most checks compare what the store answers with the text that `stored`
 * finds beneath it.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { QvToken } from '../../core/server/token.ts'
import { QvStorage } from '../../core/storage.ts'
import { clearLocalSession, rememberLoginUid } from '../local-session.ts'
import { decodeReceipt, encodeReceipt } from './receipt.ts'
import { SelvoraApplySubmitRepository as store } from './submit-repository.ts'

let users = 0
let uid: string

/**
 * The token carries the word 'secret' so that a test can search the stored text for it.
 */
async function signIn(as: string) {
  await QvToken.setToken(`secret-${crypto.randomUUID()}`)
  await rememberLoginUid(as)
}

/**
 * Follows the `uid` of the running test, even while somebody else is signed in.
 */
const stored = () => QvStorage.get(`selvora_apply_demo:${uid}`, 'text') ?? ''

/**
 * Needs a signed-in user, and has a side effect: `prepareCurrent` gives a user without an
 * application the sample, whose details are reused here.
 */
const request = (accountName: string, idempotencyKey = 'key') => ({
  idempotencyKey,
  snapshot: { ...store.prepareCurrent()!.snapshot, accountName },
})

beforeEach(async () => {
  await QvStorage.init()
  await signIn((uid = `user-${++users}`))
})
afterEach(() => vi.restoreAllMocks())

test('an application waits for its user through a sign-out, is nobody else’s, and keeps no token', async () => {
  const receipt = await store.submit(request('海风'))
  await store.fetchCurrent(true)
  await clearLocalSession('test')
  expect(store.current).toBeUndefined()
  expect(store.prepareCurrent()).toBeUndefined()

  await signIn('another')
  expect(store.prepareCurrent()).toMatchObject({ idempotencyKey: 'demo-seed:another', progress: 'pending' })
  expect(await store.query('key')).toBeUndefined()

  await signIn(uid)
  expect(store.prepareCurrent()).toMatchObject({ displayNo: receipt.displayNo, progress: 'approved' })
  expect(stored()).not.toContain('secret')
})

test('only a refresh by hand approves, and only once', async () => {
  const seeded = await store.fetchCurrent()
  // Two letters, eight digits for the day and four for the sequence. A module loaded at 19:30
  // starts from 1930 * 4 = 7720, so its first number ends in 7721.
  expect(seeded).toMatchObject({ progress: 'pending', displayNo: expect.stringMatching(/^[A-Z]{2}\d{12}$/) })
  const approved = await store.fetchCurrent(true)
  expect(JSON.parse(stored())).toMatchObject({
    state: 'approved',
    progress: 'approved',
    accountId: `selvora:${uid}:${seeded!.displayNo}`,
  })
  // The very same object comes back, since `review` changes only a receipt that is still pending.
  expect(await store.fetchCurrent(true)).toBe(approved)
})

test('a refresh by hand leaves alone what another window has submitted meanwhile', async () => {
  const theirs = { ...store.prepareCurrent()!, idempotencyKey: 'theirs', displayNo: 'SH1' }
  const refreshed = store.fetchCurrent(true)
  // Lands during the pause with which `review` begins, so the review finds this receipt and
  // approves it in place of the sample. The text is encoded once more because this goes past
  // `QvStorage`, straight to its key.
  localStorage.setItem(`tidewell.selvora_apply_demo:${uid}`, JSON.stringify(encodeReceipt(theirs)))
  expect(await refreshed).toMatchObject({ displayNo: 'SH1', progress: 'approved' })
  expect(decodeReceipt(stored())).toMatchObject({ idempotencyKey: 'theirs' })
})

test('a key makes one receipt; a revision keeps its number and time and waits for the review again', async () => {
  // Submissions run one after the other. The second finds its key already stored and gets the
  // first receipt, so the name 山风 is dropped here and only the revision below brings it in.
  const [first, second] = await Promise.all([store.submit(request('海风')), store.submit(request('山风'))])
  expect(second).toBe(first)
  await store.fetchCurrent(true)

  expect(await store.submit({ ...request('山风'), revision: true })).toMatchObject({
    displayNo: first.displayNo,
    submittedAt: first.submittedAt,
    progress: 'pending',
    reviewedAt: undefined,
    snapshot: { accountName: '山风' },
  })
})

test('what can’t be stored is refused, changes nothing, and can be tried again', async () => {
  const seeded = store.prepareCurrent()
  // Built ahead because it is used once more after the sign-out, when `request` would find no
  // sample to build on.
  const asked = request('海风')
  await expect(store.submit(request('  '))).rejects.toThrow('申请资料不完整')

  // Fails a single write, so the second attempt below goes through with the same request.
  vi.spyOn(localStorage, 'setItem').mockImplementationOnce(() => {
    throw new Error('full')
  })
  await expect(store.submit(asked)).rejects.toThrow('not stored')
  expect(store.current).toBe(seeded)

  await store.submit(asked)
  expect(decodeReceipt(stored())?.snapshot.accountName).toBe('海风')
  await clearLocalSession('test')
  await expect(store.submit(asked)).rejects.toThrow('请先登录')
})

test('a receipt is written with all its keys and read back as it was', () => {
  const receipt = store.prepareCurrent()!
  expect(decodeReceipt(encodeReceipt(receipt))).toEqual(receipt)
  // Optional fields without a value are stored as null instead of being left out.
  expect(JSON.parse(stored())).toMatchObject({ avatarPath: null, snapshot: { avatarFileId: null } })

  // Close to the least that can be read: a time and a snapshot. The rest comes from the defaults,
  // and the 7 is left out of the list.
  const bare = { submittedAt: '2026-01-12T19:30:00.000', snapshot: { domainIds: ['domain_news', 7] } }
  expect(decodeReceipt(JSON.stringify(bare))).toMatchObject({
    mock: false,
    progress: 'pending',
    snapshot: { type: 'org', phone: '', domainIds: ['domain_news'] },
  })
})

test.each([
  { progress: 'lost' },
  { submittedAt: null },
  { reviewedAt: 'yesterday' },
  { displayNo: 7 },
  { snapshot: [] },
  { snapshot: { type: 'club' } },
])('a stored receipt with %j gives way to a new sample', async (damage) => {
  // Submitted under 'key', so finding the sample's key afterwards proves that the damaged receipt
  // was replaced and not repaired.
  const damaged = { ...JSON.parse(encodeReceipt(await store.submit(request('海风')))), ...damage }
  await QvStorage.set(`selvora_apply_demo:${uid}`, JSON.stringify(damaged))
  expect(store.prepareCurrent()?.idempotencyKey).toBe(`demo-seed:${uid}`)
})
