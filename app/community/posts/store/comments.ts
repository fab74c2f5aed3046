/*
 * Serves the comments under posts from a fixed set of samples kept in memory. Both reading and
 * writing go through `allComments`, which builds the list once; reading then sorts and pages the
 * top-level comments and hangs the replies beneath them, while writing only checks its input.
 * Likes are held apart in `likes`, and the getters of a comment read them there, so a toggle
 * reaches a comment that is already on screen.
 */
import { Marks } from '../../../personal/marks/marks.ts'
import type { CircleUser } from '../circle-post.ts'
import { pageOfList } from '../server-page.ts'
import { seedOwnSnapshots } from './own-snapshots.ts'
import { PostStore } from './post-store.ts'
import { minutesAgo, newestFirst, sampleDelay, sampleUsers } from './samples.ts'

// The server has no paths for comments yet: they are samples, and a new one is checked but goes nowhere.

/** Observable: whoever shows a comment sees its like. */
export interface SnapshotComment {
  readonly id: string
  readonly postId: string
  readonly author: CircleUser
  readonly content: string
  readonly createdAt: Date
  readonly locationLabel: string
  readonly likeCount: number
  readonly isLiked: boolean
  /** The comment that it answers. */
  readonly parentId?: string
}

export interface SnapshotCommentThread {
  comment: SnapshotComment
  /** Oldest first. */
  replies: SnapshotComment[]
}

export interface SnapshotCommentPage {
  threads: SnapshotCommentThread[]
  page: number
  hasMore: boolean
  /** Replies don't count. */
  total: number
}

export type SnapshotCommentSort = 'hot' | 'latest'

/** In code points. */
export const longestComment = 200

const { c_coconut, c_seaside, u3 } = sampleUsers

const samples = [
  {
    id: 'sc1',
    postId: 'p4',
    author: c_coconut,
    age: 120,
    likeCount: 12,
    content: '这个光线太温柔了，周末就去走走。',
  },
  {
    id: 'sc2',
    postId: 'p4',
    author: c_seaside,
    age: 40,
    likeCount: 8,
    content: '请问几点去能拍到这样的天色？',
  },
  {
    id: 'sc3',
    postId: 'p4',
    author: u3,
    age: 10,
    likeCount: 0,
    content: '六点一刻左右，路灯刚亮的时候。',
    parentId: 'sc2',
  },
  { id: 'sc4', postId: 'p5', author: c_coconut, age: 240, likeCount: 3, content: '隔着屏幕都吹到海风了。' },
]

let comments: SnapshotComment[] | undefined

async function allComments() {
  seedOwnSnapshots()
  // Built on the first call and then reused, so the ages count from that call and the order by
  // time doesn't shift between pages.
  comments ??= samples.map(({ age, likeCount, ...told }) => ({
    ...told,
    createdAt: minutesAgo(age),
    locationLabel: 'Selvora',
    // `likes` is declared further down, which works because a getter runs only when it is read,
    // after the module has loaded.
    get isLiked() {
      return likes.has(told.id)
    },
    // Adds the user's own like to the sample's number: 12 shows as 13 once liked, and as 12 again
    // after the like is taken back.
    get likeCount() {
      return likeCount + Number(this.isLiked)
    },
  }))
  await sampleDelay({ short: true })
  return comments
}

export async function fetchSnapshotComments(
  postId: string,
  sort: SnapshotCommentSort,
  { page = 1 } = {},
): Promise<SnapshotCommentPage> {
  const all = await allComments()
  // An unknown post reads as an empty page, whereas `addComment` throws for it.
  if (!PostStore.get(postId)) return { threads: [], page: 1, hasMore: false, total: 0 }
  // Equal likes give 0 and `latest` gives false, so both fall through to the time. For p4, `hot`
  // puts sc1 (12 likes) before sc2 (8).
  const roots = all
    .filter((comment) => comment.postId === postId && !comment.parentId)
    .sort((a, b) => (sort === 'hot' && b.likeCount - a.likeCount) || newestFirst(a, b))
  const { items, ...paging } = pageOfList(roots, page, 10)
  const repliesTo = (id: string) =>
    all.filter(({ parentId }) => parentId === id).sort((a, b) => newestFirst(b, a))
  return { threads: items.map((comment) => ({ comment, replies: repliesTo(comment.id) })), ...paging }
}

/** A comment from a post's card. */
export async function addComment(postId: string, text: string) {
  await allComments()
  if (!text.trim()) throw new Error('empty comment')
  if (!PostStore.get(postId)) throw new Error('post not found')
}

export async function submitSnapshotComment(postId: string, parentId: string | undefined, text: string) {
  // `Array.from` splits by code points, so an emoji of two UTF-16 units counts once. Exactly 200
  // still passes.
  if (Array.from(text.trim()).length > longestComment) throw new Error('comment too long')
  await addComment(postId, text)
  // `comments` is set by now, since `addComment` has awaited `allComments`. The parent must belong
  // to the same post: sc2 is refused under p5.
  if (parentId && !comments!.some((comment) => comment.id === parentId && comment.postId === postId))
    throw new Error('comment not found')
}

const likes = new Marks<{ id: string }>({ idOf: ({ id }) => id, send: () => sampleDelay({ short: true }) })

/** Answers whether it went through. */
export const toggleCommentLike = (id: string) =>
  likes.want({ id }, !likes.has(id), { source: 'snapshot-comment-like' })
