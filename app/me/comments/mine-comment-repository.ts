/*
 * Remembers deleted comments per user and answers for replies, with short pauses in place of a
 * server.
 */
import { currentUid } from '../../account/local-session.ts'
import { json, Kept } from '../../core/kept.ts'
import type { ListPage } from '../../core/paged-list.ts'
import { pause } from '../../phone/waiting.ts'
import { commentCatalogue } from './comment-catalogue.ts'
import type { MineComment, MineCommentReply } from './mine-comment.ts'

const removed = new Kept(
  'mine_comment_removed_',
  currentUid,
  json((stored) => (Array.isArray(stored) ? stored.map(String) : [])),
)

/** The user's own comments. No server lists them yet; deleting and replies work on the catalogue. */
export const MineCommentRepository = {
  async fetch(_page: number): Promise<ListPage<MineComment>> {
    return { items: [], hasMore: false }
  },

  async delete(ids: string[]) {
    // Read before the pause, so that a change of user meanwhile does not put the deletion under
    // another account.
    const { owner } = removed
    await pause(200)
    const known = commentCatalogue().map(({ id }) => id)
    // Ids outside the catalogue are dropped, and the Set below keeps a repeated one from being
    // stored twice.
    const gone = ids.filter((id) => known.includes(id))
    removed.change((now) => [...new Set([...now, ...gone])], owner)
  },

  async fetchReplies(id: string): Promise<MineCommentReply[]> {
    await pause(160)
    // Removed and unknown ids both give an empty list, not an error.
    return removed.value.includes(id)
      ? []
      : (commentCatalogue().find((comment) => comment.id === id)?.replies ?? [])
  },
}
