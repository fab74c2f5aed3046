import { observable } from 'mobx'
import { AuthSession } from '../../../core/server/auth-session.ts'
import { seedOwnSnapshots } from './own-snapshots.ts'
import { PostStore } from './post-store.ts'
import { newestFirst, sampleDelay, sampleUser, sampleUsers } from './samples.ts'

// The server has no paths for authors and follows yet: only the sample users are known.

const followed = observable.set<string>()

AuthSession.addUidListener(() => followed.clear())

export const isSnapshotSelf = (authorId: string) => authorId === sampleUsers.u_me.id

/** Observable. */
export const isFollowed = (authorId: string) => followed.has(authorId)

/** Answers whether the author is followed afterwards. */
export async function toggleFollow(authorId: string) {
  await sampleDelay({ short: true })
  if (isSnapshotSelf(authorId)) throw new Error('cannot follow self')
  if (!sampleUser(authorId)) throw new Error('user not found')
  if (!followed.delete(authorId)) followed.add(authorId)
  return isFollowed(authorId)
}

export async function fetchSnapshotUser(authorId: string) {
  await sampleDelay({ short: true })
  return sampleUser(authorId)
}

/** Those of the author's posts that this run has seen. */
export async function fetchPostsByUser(authorId: string) {
  seedOwnSnapshots()
  await sampleDelay()
  return PostStore.all()
    .filter(({ author }) => author.id === authorId)
    .sort(newestFirst)
}
