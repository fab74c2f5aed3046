import { firstText } from '../../../core/server/fields.ts'
import { AppRuntimeConfig } from '../../../core/server/runtime-config.ts'
import { QvToken } from '../../../core/server/token.ts'
import { FavoriteRepository } from '../../../personal/favorites/favorite-repository.ts'
import { ArticleApproveRepository } from '../../../personal/likes/approve-repository.ts'
import { MineLikeRepository } from '../../../personal/likes/mine-like-repository.ts'
import { postTypes, type CirclePost } from '../circle-post.ts'
import { fetchSnapshotDetail } from './feeds.ts'
import { PostStore, type Flag } from './post-store.ts'
import { ensureSeeded } from './samples.ts'

interface Manner {
  /** Shows the change before the server has agreed, and takes it back on a failure. */
  atOnce?: boolean
  /** What the tap asked for, where a sign-in came between it and this call. */
  to?: boolean
}

/** Sends nothing where the server already has what the user wants. */
async function turn(post: CirclePost, flag: Flag, send: () => Promise<unknown>, manner: Manner) {
  const { atOnce, to = !post[flag] } = manner
  if (PostStore.isUnsure(post) && !QvToken.isMockSession) await fetchSnapshotDetail(post.id)
  if (post[flag] !== to) await PostStore.turn(post, flag, send, atOnce)
}

/** Changes the post itself, so every card follows. Fails as the server does. */
export function toggleLike(post: CirclePost, manner: Manner = {}) {
  const send = () => ArticleApproveRepository.toggle({ id: post.id, liked: post.isLiked })
  return turn(post, 'isLiked', send, manner)
}

export function toggleFavorite(post: CirclePost, manner: Manner = {}) {
  const { id, author, content } = post
  const inCircle = post.atype === postTypes.circle || post.categoryId === 'interest'
  const send = () =>
    FavoriteRepository.toggle({
      id,
      kind: inCircle ? 'moment' : 'snapshot',
      favorited: post.isFavorited,
      title: firstText([content, post.topicTitle, author.name, id]),
      cover: firstText([post.videoCover, post.imageUrls[0]]),
      source: author.name,
      summary: content,
      userName: author.name,
      userAvatar: author.avatar,
      atype: inCircle ? postTypes.circle : (post.atype ?? postTypes.snapshot),
    })
  return turn(post, 'isFavorited', send, manner)
}

/** The list of favourites has let it go. */
export function alignPostUnfavorited(id: string) {
  const post = PostStore.get(id)
  if (post) post.isFavorited = false
}

/** Nothing where the configuration names no page for posts. */
export function resolveSspShareUrl(id: string) {
  const prefix = AppRuntimeConfig.get('ssp_h5_url')?.trim()
  return prefix && id.trim() ? prefix + id.trim() : undefined
}

function storedSnapshot(id: string) {
  ensureSeeded()
  const post = PostStore.get(id)
  return post?.categoryId === 'snapshot' ? post : undefined
}

export const snapshotLiked = (id: string) => storedSnapshot(id)?.isLiked

function alignSnapshotLiked(id: string) {
  const post = storedSnapshot(id)
  if (post && !post.isLiked) PostStore.remember({ ...post, isLiked: true, likeCount: post.likeCount + 1 })
}

MineLikeRepository.registerOwner('snapshot', {
  adopt: alignSnapshotLiked,
  liked: snapshotLiked,
  async setLiked(id, liked) {
    const post = storedSnapshot(id)
    if (post && post.isLiked !== liked) await toggleLike(post)
  },
})
