import { compareStructural, observable, runInAction } from 'mobx'
import type { Fields } from '../../../core/server/fields.ts'
import { favoriteKey, favorites } from '../../../personal/favorites/favorites.ts'
import { favoritedIn, likedIn, parseSnapshotArticle, type CirclePost } from '../circle-post.ts'
import { postLikes } from './post-likes.ts'
import { rememberSnapshotTopicTitle } from './topics.ts'

/** What `withMarks` derives. */
const marked = ['isLiked', 'isFavorited', 'likeCount']

const posts = new Map<string, CirclePost>()

export const starOf = (id: string) => favoriteKey({ kind: 'snapshot', id })

/** Every post that was seen, each as one observable record, which all lists and pages show. */
export const PostStore = {
  get: (id: string) => posts.get(id.trim()),

  all: () => [...posts.values()],

  /** Answers the post's record, which has taken its fields. A post without id is kept nowhere. */
  remember(post: CirclePost): CirclePost {
    rememberSnapshotTopicTitle(post.topicId, post.topicTitle)
    const record = PostStore.get(post.id) ?? withMarks(post)
    postLikes.offerCount(post.id, post.likeCount)
    if (post.id.trim()) posts.set(post.id.trim(), record)
    const news = Object.entries(post).filter(
      ([key, value]) => !marked.includes(key) && !compareStructural(record[key as keyof CirclePost], value),
    )
    runInAction(() => Object.assign(record, Object.fromEntries(news)))
    return record
  },

  /** For samples, which give way to whatever is known under their id. */
  offer: (post: CirclePost) => PostStore.get(post.id) ?? PostStore.remember(post),

  forget: (id: string) => void posts.delete(id),

  /** Taken before a request, it reads the answer's records into the store. */
  reader() {
    const [tellLike, tellFavorite] = [postLikes.reader(), favorites.reader()]
    return (record: Fields, categoryId?: string) => {
      const post = parseSnapshotArticle(record, categoryId)
      if (!post) return undefined
      tellLike(post.id, { on: likedIn(record), count: post.likeCount })
      tellFavorite(starOf(post.id), { on: favoritedIn(record) })
      return PostStore.remember(post)
    }
  },
}

/** What the user likes and has saved is known for each user, not for each record. */
const withMarks = ({ id, ...told }: CirclePost): CirclePost =>
  observable(
    {
      ...told,
      id,
      get isLiked() {
        return postLikes.has(id)
      },
      get isFavorited() {
        return favorites.has(starOf(id))
      },
      get likeCount() {
        return postLikes.count(id) ?? 0
      },
    },
    {},
    { deep: false },
  )
