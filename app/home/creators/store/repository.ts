/*
 * Asks the server for creators' accounts and articles and returns them as records. The shared
 * helpers at the end send most of the requests, and `forSameUser` rejects an answer if the user
 * has changed meanwhile. Accounts also pass through a `followReader` made before the request,
 * which keeps their follow state up to date afterwards. The maps hold running feed requests and
 * the last lists, with the user in each key so that nobody sees another's.
 */
import { currentUid } from '../../../account/local-session.ts'
import { fieldText, isFields, type Fields } from '../../../core/server/fields.ts'
import { QvHttp, wbId } from '../../../core/server/http.ts'
import { QvToken } from '../../../core/server/token.ts'
import { askForSelfMedia, creatorFollows, followReader } from './follows.ts'
import {
  accountsPage,
  discoverAccount,
  myFollowAccount,
  recommendAccount,
  selvoraHaoArticles,
  selvoraHaoDiscoverCategories,
  selvoraHaoSelfMediaDetail,
  type SelvoraHaoAccount,
  type SelvoraHaoArticleResult,
  type SelvoraHaoRecommendResult,
} from './records.ts'

const base = '/vrk-web/webuser-selfmedia'

/** The answer was meant for the user before. Nobody is told. */
export class SelvoraHaoSpotlightStale extends Error {}

/** For `catch`: a stale answer becomes none, as a paged list takes it. */
export function dropStale(error: unknown) {
  if (error instanceof SelvoraHaoSpotlightStale) return undefined
  // Other errors go on to the caller, so that a real failure isn't taken for an empty answer.
  throw error
}

/**
 * Holds a request only while it runs; finished pages are not cached.
 */
const feedRequests = new Map<string, Promise<SelvoraHaoArticleResult>>()
const worthFollowing = new Map<string, SelvoraHaoAccount[]>()
const myFollows = new Map<string, SelvoraHaoAccount[]>()

const currentToken = () => QvToken.getToken().trim()

/** Creators' accounts and articles on the server. It shows no toasts and tries nothing again. */
export const SelvoraHaoRepository = {
  /** Those who ask for the same page at the same time share one request. */
  fetchArticles(page: number): Promise<SelvoraHaoArticleResult> {
    const key = `${currentUid()}|${page}`
    // The entry goes when the request settles, also on failure, so the next call asks again. The
    // removal runs later than the `set` below, even for an answer that comes at once.
    const request =
      feedRequests.get(key) ??
      forSameUser(() => askForArticles(page, '')).finally(() => feedRequests.delete(key))
    feedRequests.set(key, request)
    return request
  },

  async fetchAccountArticles(uid: string, page: number, cancelToken?: AbortSignal) {
    // An empty `createBy` is what asks for the common feed, so a blank uid must not be sent: it
    // gets an empty result.
    return fieldText(uid) ? askForArticles(page, fieldText(uid), cancelToken) : selvoraHaoArticles({})
  },

  async fetchWorthFollowing(): Promise<SelvoraHaoAccount[]> {
    // An answer without a page counts as an empty list here, while the other account lists throw.
    const { items } = await askForAccounts(1, 20, '', (answer) =>
      accountsPage(isFields(answer.page) ? answer : { page: {} }, recommendAccount),
    )
    // Keeps the first of each id: a, b, a becomes a, b.
    const accounts = items.filter(({ id }, place) => items.findIndex((one) => one.id === id) === place)
    worthFollowing.set(currentUid(), accounts)
    return accounts
  },

  peekWorthFollowing: (uid: string) => worthFollowing.get(uid),

  fetchNewAccountRecommend: (page: number) =>
    askForAccounts(page, 20, '', (answer) => accountsPage(answer, recommendAccount)),

  async fetchDiscoverCategories() {
    return selvoraHaoDiscoverCategories(
      await QvHttp.get('/vrk-web/app-config/multidata/root/{wbId}/ugc_type'),
    )
  },

  async fetchDiscoverAccounts(page: number, sname: string) {
    if (!sname.trim()) throw new Error('sname 为空')
    return askForAccounts(page, 10, sname.trim(), (answer) => accountsPage(answer, discoverAccount))
  },

  /** The server wants the token in the address too. */
  async fetchMyFollows(pageNo: number, pageSize: number): Promise<SelvoraHaoRecommendResult> {
    // All taken before the request: the token and user are those who ask, and the reader can tell
    // follows made while the answer is on its way.
    const [token, uid, read] = [currentToken(), currentUid(), followReader()]
    if (!token) throw new Error('token 为空')
    const data = { wbId, pageNo, pageSize }
    const answer = await QvHttp.get(`${base}/getMyFollowSelfMedias?token={token}`, {
      data,
      needsAccount: true,
    })
    // Compares the token, not the uid, so a new token makes the answer stale even for the same
    // user.
    if (!SelvoraHaoRepository.myFollowStillCurrent(token)) throw new SelvoraHaoSpotlightStale()
    const result = accountsPage(answer, myFollowAccount)
    const items = result.items.map(read)
    // Only the first page is remembered, apart for each page size, since 10 rows can't stand in
    // for 20. These items carry live flags, which `peekMyFollows` filters by.
    if (pageNo === 1) myFollows.set(`${uid}|${pageSize}`, items)
    return { ...result, items }
  },

  /** The first page as it last came, without those who have been unfollowed since. */
  peekMyFollows: (pageSize: number, uid: string) =>
    myFollows.get(`${uid}|${pageSize}`)?.filter(({ isFollowed }) => isFollowed),

  myFollowStillCurrent: (token: string) => currentToken() === token,

  followSelfMedia: (id: string) => creatorFollows.set({ id }, true),
  cancelSelfMedia: (id: string) => creatorFollows.set({ id }, false),

  async fetchSelfMediaDetail(uid: string, cancelToken?: AbortSignal) {
    // No stale error here: if the user changes meanwhile, the account still comes, but the flag
    // told to the asker no longer counts.
    const read = followReader()
    const account = uid.trim()
      ? selvoraHaoSelfMediaDetail(await askForSelfMedia(uid, cancelToken))
      : undefined
    return account && read(account)
  },
}

/**
 * Checks the user only after success; a failed request rejects with its own error.
 */
async function forSameUser<Answer>(ask: (uid: string) => Promise<Answer>) {
  const uid = currentUid()
  const answer = await ask(uid)
  if (uid !== currentUid()) throw new SelvoraHaoSpotlightStale()
  return answer
}

async function askForArticles(pageNo: number, createBy: string, cancelToken?: AbortSignal) {
  const data = { pageNo, pageSize: 10, fromType: 5, createBy, uid: '' }
  return selvoraHaoArticles(await QvHttp.get(`${base}/getArticles`, { data, cancelToken }))
}

async function askForAccounts(
  pageNo: number,
  pageSize: number,
  smType: string,
  read: (answer: Fields) => SelvoraHaoRecommendResult,
): Promise<SelvoraHaoRecommendResult> {
  // Made before the request is sent. Made after it, an old answer could undo a follow from the
  // meantime.
  const readFollow = followReader()
  const answer = await forSameUser((uid) =>
    QvHttp.get(`${base}/get_recommend_users`, { data: { uid, pageNo, pageSize, utype: 5, smType } }),
  )
  // `read` may throw for a malformed answer. The total is left out of the result.
  const { items, hasMore } = read(answer)
  return { items: items.map(readFollow), hasMore }
}
