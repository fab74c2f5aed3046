import { currentUid } from '../../../account/local-session.ts'
import { Marks } from '../../../personal/marks/marks.ts'
import type { CircleUser } from '../circle-post.ts'
import { seedOwnSnapshots } from './own-snapshots.ts'
import { PostStore } from './post-store.ts'
import { newestFirst, sampleDelay, sampleUser, sampleUsers } from './samples.ts'

// The server has no paths for authors and follows yet: known are the sample users, and whoever wrote a post
// that this run has seen.

export const isSnapshotSelf = (authorId: string) => [sampleUsers.u_me.id, currentUid()].includes(authorId)

const postsBy = (id: string) =>
  PostStore.all()
    .filter(({ author }) => author.id === id)
    .sort(newestFirst)

/** As their newest post names them. */
function findAuthor(id: string): CircleUser | undefined {
  const seen = postsBy(id)[0]?.author
  return seen ? { ...sampleUser(id), ...seen } : sampleUser(id)
}

const follows = new Marks<{ id: string }>({
  idOf: ({ id }) => id,
  async send({ id }) {
    await sampleDelay({ short: true })
    if (isSnapshotSelf(id)) throw new Error('cannot follow self')
    if (!findAuthor(id)) throw new Error('user not found')
  },
})

/** Observable. */
export const isFollowed = (authorId: string) => follows.has(authorId)

/** Answers whether it went through. */
export const toggleFollow = (id: string) =>
  follows.want({ id }, !isFollowed(id), { source: 'snapshot-follow' })

export async function fetchSnapshotUser(authorId: string) {
  await sampleDelay({ short: true })
  return findAuthor(authorId)
}

/** Those of the author's posts that this run has seen. */
export async function fetchPostsByUser(authorId: string) {
  seedOwnSnapshots()
  await sampleDelay()
  return postsBy(authorId)
}
