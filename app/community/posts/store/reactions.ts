/*
 * Turns likes and favourites of a post on and off, builds its share address and lets the list of
 * liked things read and change snapshots. Flags aren't written to the post: they go to `postLikes`
 * and `favorites`, from which its record derives them.
 */
import { text } from '../../../core/language.ts'
import { toastUnlessExpired } from '../../../core/server/failures.ts'
import { firstText } from '../../../core/server/fields.ts'
import { AppRuntimeConfig } from '../../../core/server/runtime-config.ts'
import { favorites } from '../../../personal/favorites/favorites.ts'
import { MineLikeRepository } from '../../../personal/likes/mine-like-repository.ts'
import { postTypes, type CirclePost } from '../circle-post.ts'
import { postLikes } from './post-likes.ts'
import { PostStore } from './post-store.ts'
import { ensureSeeded } from './samples.ts'

const onFailure = () => toastUnlessExpired(text('操作失败，请重试', "Couldn't do that. Try again."))

export const toggleLike = (post: CirclePost) =>
  postLikes.want(post, !post.isLiked, { source: 'snapshot-like', onFailure })

export function toggleFavorite(post: CirclePost) {
  const { id, author, content } = post
  // Either sign is enough, so a post without `atype` still counts as a circle's by its category.
  const inCircle = post.atype === postTypes.circle || post.categoryId === 'interest'
  const item = {
    id,
    kind: inCircle ? 'moment' : 'snapshot',
    title: firstText([content, post.topicTitle, author.name, id]),
    cover: firstText([post.videoCover, post.imageUrls[0]]),
    source: author.name,
    summary: content,
    userName: author.name,
    userAvatar: author.avatar,
    atype: inCircle ? postTypes.circle : (post.atype ?? postTypes.snapshot),
  } as const
  return favorites.want(item, !post.isFavorited, { source: 'snapshot-favorite', onFailure })
}

/** Nothing where the configuration names no page for posts. */
export function resolveSspShareUrl(id: string) {
  const prefix = AppRuntimeConfig.get('ssp_h5_url')?.trim()
  return prefix && id.trim() ? prefix + id.trim() : undefined
}

/**
 * Seeds first, as the list of likes may be opened before a feed was. Other categories, such as
 * 'mine_snapshot', give nothing.
 */
function storedSnapshot(id: string) {
  ensureSeeded()
  const post = PostStore.get(id)
  return post?.categoryId === 'snapshot' ? post : undefined
}

export const snapshotLiked = (id: string) => storedSnapshot(id)?.isLiked

MineLikeRepository.registerOwner('snapshot', {
  adopt(id) {
    const post = storedSnapshot(id)
    // The count rises together with the heart: 128 becomes 129, and a snapshot that is already
    // liked isn't counted again.
    if (post && !post.isLiked) postLikes.tell(id, { on: true, count: post.likeCount + 1 })
  },
  liked: snapshotLiked,
  setLiked: (id, liked) => postLikes.set({ id }, liked),
})
