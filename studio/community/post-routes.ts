/*
 * Serves the community's posts out of the shared posts array: lists, topics, a user's own posts
 * and the saving of new ones. A list request runs through listed, which filters and sorts, then
 * recordsPage, which cuts out the page, and rowFor, which shapes each post for the reader who
 * asks. Before that, articleFeeds may divert a request to another feature's feed by its
 * `fromType`.
 */
import { forUser, userOf } from '../accounts/accounts.ts'
import { configuration } from '../configuration.ts'
import type { Row } from '../news/addressed.ts'
import { sharedPageKinds } from '../news/pages.ts'
import { likes } from '../personal/likes.ts'
import { refusal, success, type Studio, type StudioRequest } from '../studio.ts'
import { circleBook, postRow, posts, topics, type Post } from './posts.ts'

const base = '/vrk-web/webuser-selfmedia'

configuration.ssp_h5_url = '/pages/post-'

sharedPageKinds.set('post', (id) => {
  const post = posts.find((known) => known.id === id)
  // Takes the scene from the first picture's address: one that begins "/pictures/beach/" gives
  // "beach". A post without pictures, such as a video, falls back to "sea".
  const scene = /^\/(?:pictures|films)\/(\w+)/.exec(post?.attachments.img[0]?.url ?? '')?.[1] ?? 'sea'
  return post && { title: post.atype, scene, text: post.content.split('\n') }
})

/** The page that a request asks for with `pageNo` and `pageSize`, as the community's lists count. */
export function recordsPage<Item>({ query }: StudioRequest, list: Item[], row: (item: Item) => Row) {
  // Missing, zero or unreadable values fall back to page 1 and 10 rows. With 23 items, page 3
  // slices from 20 to 30 and holds 3 rows, and `pages` is 3.
  const current = Number(query.get('pageNo')) || 1
  const size = Number(query.get('pageSize')) || 10
  const records = list.slice((current - 1) * size, current * size).map(row)
  return { records, current, size, total: list.length, pages: Math.ceil(list.length / size) }
}

const rowFor = (request: StudioRequest) => (post: Post) =>
  postRow(post, userOf(request), `http://${request.headers.host}`)

/** The post that a request names, if its reader may see it. */
export function askedPost(request: StudioRequest) {
  const post = posts.find(({ id, isDeleted }) => id === request.query.get('id') && !isDeleted)
  // A post that isn't published is shown to its own author alone. Authors are compared as objects,
  // so somebody of the crowd never equals a logged-in account.
  return post && (post.approveStatus === 1 || post.author === userOf(request))
    ? rowFor(request)(post)
    : undefined
}

function listed(request: StudioRequest, belongs: (post: Post) => unknown) {
  const { query } = request
  // A filter that is absent or empty lets everything pass. Values are compared as text because the
  // query holds strings: a status of -1 matches "-1".
  const fits = (key: string, value: unknown) => !query.get(key) || query.get(key) === String(value)
  // `filter` makes a new array, so the sort below leaves the order of the shared posts alone.
  // Without `sort=view_cnt` the newest come first.
  const found = posts
    .filter((post) => belongs(post) && fits('atype', post.atype) && fits('approveStatus', post.approveStatus))
    .filter((post) => fits('topicId', post.topicId) && fits('grpId', post.circleId))
    .sort((a, b) => (query.get('sort') === 'view_cnt' ? b.views - a.views : +b.published - +a.published))
  return success({ result: recordsPage(request, found, rowFor(request)) })
}

/** The articles that aren't the community's, by `fromType`. Other features add theirs. */
export const articleFeeds = new Map<string | null, (request: StudioRequest) => Row>()

/**
 * Raised before use, so the first saved post gets 8300001, above the numbers that readPosts counts
 * down from.
 */
let lastId = 8_300_000

export function postRoutes(studio: Studio) {
  studio.get(`${base}/getArticles`, (request) => {
    // `get` gives null when the parameter is missing, so a feed stored under null would answer
    // plain requests.
    const feed = articleFeeds.get(request.query.get('fromType'))
    if (feed) return success({ result: feed(request) })
    const user = userOf(request)
    // Falsy for a visitor who isn't logged in and for a post outside any circle, so `onlyJoined`
    // leaves both out. The parameter's presence alone counts, whatever its value.
    const isJoined = ({ circleId }: Post) => user && circleId && circleBook.isMember(user, circleId)
    return listed(
      request,
      (post) => post.approveStatus === 1 && (!request.query.has('onlyJoined') || isJoined(post)),
    )
  })
  studio.get(
    `${base}/getArticlesList`,
    forUser((request, user) => listed(request, ({ author }) => author === user)),
  )
  studio.get(`${base}/hotest_topics`, (request) =>
    success({
      page: recordsPage(request, topics, ({ id, keyword, participants }) => ({
        id,
        keyword,
        num: participants,
      })),
    }),
  )
  studio.post(
    `${base}/saveArticle`,
    forUser(({ body }, user) => {
      if (body.atype === '圈子动态' && !body.grpId) return refusal('请选择圈子')
      const id = String(++lastId)
      likes.startAt(id, 0)
      // Put at the front and published at once, without a review. The attachments are parsed while
      // the record is built, so malformed JSON throws before the list changes. Empty topic and
      // circle ids are stored as undefined, as in posts that have none.
      posts.unshift({
        id,
        atype: body.atype,
        author: user,
        title: body.title,
        content: body.content,
        attachments: JSON.parse(body.attachJson),
        published: new Date(),
        views: 0,
        comments: 0,
        approveStatus: 1,
        topicId: body.topicId || undefined,
        circleId: body.grpId || undefined,
      })
      // The answer tells the id as a number, though the post keeps it as a string.
      return success({ result: Number(id) })
    }),
  )
}
