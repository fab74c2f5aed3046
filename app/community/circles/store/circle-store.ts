import { PerSignIn } from '../../../core/per-sign-in.ts'
import { pause } from '../../../phone/waiting.ts'
import { interestCategories, interestCircle } from '../interest-circle.ts'
import {
  beachCover,
  circleAuthor,
  circleSamples,
  interestPost,
  type InterestComment,
} from './circle-samples.ts'

// The server has no paths yet for founding a circle or for its comments: they stay in memory until the
// user changes. Some sample posts share their ids with the community's, so none of them enters the `PostStore`.

const me = circleAuthor('me', '我')

const store = new PerSignIn(() => ({ ...circleSamples(), lastId: 100 }))

/** Taken before the wait, so that what one user began never reaches the next one's store. */
async function storeAfterDelay() {
  const taken = store.current
  await pause(180)
  return taken
}

export const storedCircle = (id: string) => store.current.circles.get(id)

export const storedPost = (id: string) => store.current.posts.get(id)

export async function fetchInterestCategories() {
  await storeAfterDelay()
  return interestCategories
}

interface NewCircle {
  name: string
  intro: string
  categoryKey: string
  coverUrl?: string
  avatarUrl?: string
}

export async function createCircle({ name, intro, coverUrl = beachCover, ...told }: NewCircle) {
  const own = await storeAfterDelay()
  const circle = interestCircle({
    ...told,
    id: `c_user_${++own.lastId}`,
    name: name.trim(),
    intro: intro.trim(),
    coverUrl,
    memberCount: 1,
    joined: true,
    createdByMe: true,
  })
  own.circles.set(circle.id, circle)
  return circle
}

export async function publishPost(circleId: string, text: string, imageUrls: string[]) {
  const own = await storeAfterDelay()
  const circle = own.circles.get(circleId)
  if (!circle) throw new Error('圈子不存在')
  const post = interestPost(circle, {
    id: `p_${++own.lastId}`,
    author: me,
    content: text.trim(),
    imageUrls: [...imageUrls],
  })
  own.posts.set(post.id, post)
  own.circles.set(circleId, {
    ...circle,
    todayNewPosts: circle.todayNewPosts + 1,
    postCount: circle.postCount + 1,
  })
  return post
}

export const fetchComments = async (postId: string) => [
  ...((await storeAfterDelay()).comments.get(postId) ?? []),
]

/** The comment waits for a review, so no list holds it. */
export async function addComment(text: string, postId: string): Promise<InterestComment> {
  if (!text.trim()) throw new Error('empty comment')
  if (!postId.trim()) throw new Error('动态 ID 为空')
  const own = await storeAfterDelay()
  own.lastId++
  return { author: me, text: text.trim(), createdAt: new Date() }
}
