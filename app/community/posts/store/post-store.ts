import { action, compareStructural, observable, runInAction } from 'mobx'
import { AuthSession } from '../../../core/server/auth-session.ts'
import type { Fields } from '../../../core/server/fields.ts'
import { QvToken } from '../../../core/server/token.ts'
import { parseSnapshotArticle, type CirclePost } from '../circle-post.ts'
import { rememberSnapshotTopicTitle } from './topics.ts'

export type Flag = 'isLiked' | 'isFavorited'

const posts = new Map<string, CirclePost>()

/** When the user last changed a flag, by `clock`; infinite while the server is being told. */
const changed = new WeakMap<CirclePost, Partial<Record<Flag, number>>>()
let clock = 0

/** The token with which the server was asked for a post's flags. Samples have none. */
const askedWith = new WeakMap<CirclePost, string>()

/** Every post that was seen, each as one observable record, which all lists and pages show. */
export const PostStore = {
  get: (id: string) => posts.get(id.trim()),

  all: () => [...posts.values()],

  /** Answers the post's record, which has taken its fields. A post without id is kept nowhere. */
  remember(post: CirclePost): CirclePost {
    rememberSnapshotTopicTitle(post.topicId, post.topicTitle)
    const record = PostStore.get(post.id) ?? observable(post, {}, { deep: false })
    if (post.id.trim()) posts.set(post.id.trim(), record)
    const news = Object.entries(post).filter(
      ([key, value]) => !compareStructural(record[key as keyof CirclePost], value),
    )
    runInAction(() => Object.assign(record, Object.fromEntries(news)))
    return record
  },

  /** For samples, which give way to whatever is known under their id. */
  offer: (post: CirclePost) => PostStore.get(post.id) ?? PostStore.remember(post),

  /** Its flags were told to a guest or to another user: the server may know better. */
  isUnsure: (post: CirclePost) => askedWith.has(post) && askedWith.get(post) !== QvToken.getToken(),

  forget: (id: string) => void posts.delete(id),

  /**
   * Taken before a request, it reads the answer's records into the store. What the user did meanwhile
   * is newer than the answer, and flags that were asked for somebody else don't count.
   */
  reader() {
    const [asked, token] = [++clock, QvToken.getToken()]
    return (record: Fields, categoryId?: string) => {
      const post = parseSnapshotArticle(record, categoryId)
      if (!post) return undefined
      const known = PostStore.get(post.id)
      const isOutdated = (flag: Flag) => known && (changed.get(known)?.[flag] ?? 0) > asked
      const keep = (flag: Flag, keys: string[]) => {
        if (token !== QvToken.getToken() || isOutdated(flag) || !keys.some((key) => key in record))
          post[flag] = known?.[flag] ?? false
      }
      keep('isLiked', ['likeStaus', 'likeStatus'])
      keep('isFavorited', ['isFav', 'isFavorited'])
      if (isOutdated('isLiked')) post.likeCount = known!.likeCount
      const kept = PostStore.remember(post)
      if (!known || token === QvToken.getToken()) askedWith.set(kept, token)
      return kept
    }
  },

  /** Turns a flag once `send` has told the server, or `atOnce` and back if that fails. One turn at a time. */
  async turn(post: CirclePost, flag: Flag, send: () => Promise<unknown>, atOnce = false) {
    const mark = (time: number) => changed.set(post, { ...changed.get(post), [flag]: time })
    if (changed.get(post)?.[flag] === Infinity) return
    const token = QvToken.getToken()
    const before = { on: post[flag], likes: post.likeCount }
    const after = { on: !before.on, likes: Math.max(before.likes + (before.on ? -1 : 1), 0) }
    const show = ({ on, likes }: typeof before) =>
      runInAction(() => {
        post[flag] = on && token === QvToken.getToken()
        if (flag === 'isLiked') post.likeCount = likes
      })
    mark(Infinity)
    try {
      const sent = send()
      if (atOnce) show(after)
      await sent
      show(after)
    } catch (error) {
      show(before)
      throw error
    } finally {
      mark(++clock)
    }
  },
}

const clearFlags = action((stale: CirclePost[]) => {
  for (const post of stale) post.isLiked = post.isFavorited = false
})

AuthSession.addListener(() => clearFlags(PostStore.all()))
// A sign-in may come on top of another's.
AuthSession.addUidListener(() => clearFlags(PostStore.all().filter(PostStore.isUnsure)))
