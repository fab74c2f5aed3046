/*
 * Asks the server for lists of circles and for single ones, and joins or leaves them for the user.
 * The joined, recommended, full and single-circle answers run through `completed`, which adds
 * whether the user founded a circle and passes its member count through `memberCounts`. Two pieces
 * of state stand behind that: the founded ids, kept per sign-in, and `memberCounts`, which joining
 * and leaving write and later answers read.
 */
import { observable } from 'mobx'
import { PerSignIn } from '../../../core/per-sign-in.ts'
import { QvHttp } from '../../../core/server/http.ts'
import { QvToken } from '../../../core/server/token.ts'
import { LaggingCounts } from '../../../personal/marks/lagging-counts.ts'
import { withLimit } from '../../../phone/waiting.ts'
import { askForJoinedCircles } from '../../posts/store/feeds.ts'
import {
  keepingRole,
  parseInterestCircleDetail,
  parseInterestCirclePage,
  parseInterestJoinMessage,
  type InterestCircle,
  type InterestCirclePage,
} from '../interest-circle.ts'

export type InterestMineRelation = 'joined' | 'created'

export interface InterestCircleJoinResult {
  circle: InterestCircle
  /** The owner has yet to agree, and the circle is as it was. */
  pendingApproval: boolean
  /** For the user; may be empty. */
  message: string
}

const base = '/vrk-web/self-media/group'
const minePageSize = 6
/**
 * One shared object, given to guests without a request, so callers must not change it or its
 * `items`.
 */
const noCircles: InterestCirclePage = { items: [], page: 1, hasMore: false, total: 0 }

const memberCounts = new LaggingCounts()

/** The circles that the user has founded: only their own list tells, which is asked for once. */
const founded = new PerSignIn(() => {
  const ids = observable.set<string>()
  let asked: Promise<unknown> | undefined
  // One request serves all callers, both while it runs and once it has succeeded. A failure clears
  // `asked`, so that the next call tries again, and doesn't reject for whoever awaits it.
  const learn = () =>
    (asked ??= askForPage('my/list', 1, 100, true).then(
      ({ items }) => ids.replace(items.map(({ id }) => id)),
      () => (asked = undefined),
    ))
  return { ids, learn }
})

/** The server's circles with the user's role, and with members who have just come in. */
async function completed<Circles extends { items: InterestCircle[] }>(asked: Promise<Circles>) {
  // Taken before the first wait, so the getters below keep to the set of the user who asked, even
  // if another signs in meanwhile.
  const { ids, learn } = founded.current
  const learning = QvToken.getToken() ? learn() : Promise.resolve()
  const found = await asked
  // Only now: on a slow line the roles are as late as the circles.
  await withLimit(learning, 3000).catch(() => {})
  // Spreading one of these circles into a new object reads `createdByMe` once and leaves a plain
  // value that no longer follows `ids`.
  const items = found.items.map((circle) => ({
    ...circle,
    memberCount: memberCounts.take(circle.id, circle.memberCount),
    // Views follow: it may still come.
    get createdByMe() {
      return ids.has(circle.id)
    },
  }))
  return { ...found, items }
}

async function askForPage(path: string, page: number, pageSize: number, needsAccount = false) {
  // Page 0 or below becomes 1, and the parser gets the same number as the server.
  const data = { pageNo: Math.max(page, 1), pageSize }
  return parseInterestCirclePage(await QvHttp.get(`${base}/${path}`, { data, needsAccount }), data.pageNo)
}

async function fetchJoinedCirclesPage(page: number, pageSize?: number) {
  if (!QvToken.getToken()) return noCircles
  const pageNo = Math.max(page, 1)
  const asked = askForJoinedCircles(pageNo, pageSize)
  return completed(asked.then((answer) => parseInterestCirclePage(answer, pageNo)))
}

async function fetchMyCreatedCirclesPage(page: number): Promise<InterestCirclePage> {
  if (!QvToken.getToken()) return noCircles
  const found = await askForPage('my/list', page, minePageSize, true)
  // Being in this list proves both roles, so `completed` isn't needed; the member counts stay as
  // the server gave them.
  return { ...found, items: found.items.map((circle) => ({ ...circle, joined: true, createdByMe: true })) }
}

export const fetchMineCircles = (relation: InterestMineRelation, page = 1) =>
  relation === 'created' ? fetchMyCreatedCirclesPage(page) : fetchJoinedCirclesPage(page, minePageSize)

export const fetchMyCircles = async () => (await fetchJoinedCirclesPage(1)).items

export const fetchDiscoverCircles = async () => (await completed(askForPage('recommend/groups', 1, 4))).items

export const fetchAllCirclesPage = (page: number) => completed(askForPage('list', page, 20))

/**
 * A blank id throws before any request. The encoding keeps an id within one path segment: `a/b`
 * becomes `a%2Fb`.
 */
function askAbout(id: string, action: 'detail' | 'join' | 'quit') {
  if (!id.trim()) throw new Error('圈子 ID 为空')
  const needsAccount = action !== 'detail'
  return QvHttp.get(`${base}/${action}/${encodeURIComponent(id.trim())}`, { needsAccount })
}

/** Nothing for a circle that is gone. */
export async function fetchCircleById(id: string): Promise<InterestCircle | undefined> {
  if (!id.trim()) return undefined
  const asked = askAbout(id, 'detail').then(parseInterestCircleDetail)
  // Wrapped as a list of one or none, so that `completed` can serve here too.
  const { items } = await completed(asked.then((circle) => ({ items: circle ? [circle] : [] })))
  return items[0]
}

export async function joinCircle(shown: InterestCircle): Promise<InterestCircleJoinResult> {
  const message = parseInterestJoinMessage(await askAbout(shown.id, 'join'))
  if (shown.requiresApproval) return { circle: shown, pendingApproval: true, message }
  // The user is a member by now, whatever becomes of this request, and sees it soon.
  const loaded = await withLimit(fetchCircleById(shown.id), 3000).catch(() => undefined)
  const known = keepingRole(loaded ?? shown, shown)
  // A loaded circle that has the user as joined already counts them. Otherwise, also when loading
  // failed or took too long, one is added: 40 becomes 41.
  const memberCount = known.memberCount + (loaded?.joined ? 0 : 1)
  memberCounts.put(shown.id, memberCount, true)
  const circle = { ...known, joined: true, showInDiscover: false, memberCount }
  return { circle, pendingApproval: false, message: message || '已加入圈子' }
}

export async function leaveCircle(shown: InterestCircle): Promise<InterestCircleJoinResult> {
  const message = parseInterestJoinMessage(await askAbout(shown.id, 'quit'))
  // Nothing is loaded again here: 41 becomes 40, and 0 stays 0 rather than turning negative. A
  // refused request has thrown above, before the count is touched.
  const memberCount = Math.max(shown.memberCount - 1, 0)
  memberCounts.put(shown.id, memberCount, false)
  const circle = { ...shown, joined: false, showInDiscover: true, memberCount }
  return { circle, pendingApproval: false, message: message || '退出成功' }
}
