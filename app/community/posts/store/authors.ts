import { observable } from 'mobx'
import { currentUid } from '../../../account/local-session.ts'
import { AuthSession } from '../../../core/server/auth-session.ts'
import type { CircleUser } from '../circle-post.ts'
import { seedOwnSnapshots } from './own-snapshots.ts'
import { PostStore } from './post-store.ts'
import { newestFirst, sampleDelay, sampleUser, sampleUsers } from './samples.ts'

// The server has no paths for authors and follows yet: known are the sample users, and whoever wrote a post
// that this run has seen.

const followed = observable.set<string>()

AuthSession.addUidListener(() => followed.clear())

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

/** Observable. */
export const isFollowed = (authorId: string) => followed.has(authorId)

/** Answers whether the author is followed afterwards. */
export async function toggleFollow(authorId: string) {
  await sampleDelay({ short: true })
  if (isSnapshotSelf(authorId)) throw new Error('cannot follow self')
  if (!findAuthor(authorId)) throw new Error('user not found')
  if (!followed.delete(authorId)) followed.add(authorId)
  return isFollowed(authorId)
}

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
