import type { ListPage } from '../../core/paged-list.ts'
import { parseJson } from '../../core/server/fields.ts'
import { QvStorage } from '../../core/storage.ts'
import { pause } from '../../phone/waiting.ts'
import { commentCatalogue } from './comment-catalogue.ts'
import type { MineComment, MineCommentReply } from './mine-comment.ts'

const removedKey = 'mine_comment_removed'

let removed: Set<string> | undefined

/** The user's own comments. No server lists them yet; deleting and replies work on the catalogue. */
export const MineCommentRepository = {
  async fetch(_page: number): Promise<ListPage<MineComment>> {
    return { items: [], hasMore: false }
  },

  async delete(ids: string[]) {
    await pause(200)
    const known = commentCatalogue().map(({ id }) => id)
    for (const id of ids) if (known.includes(id)) removedIds().add(id)
    await QvStorage.set(removedKey, JSON.stringify([...removedIds()]))
  },

  async fetchReplies(id: string): Promise<MineCommentReply[]> {
    await pause(160)
    return removedIds().has(id)
      ? []
      : (commentCatalogue().find((comment) => comment.id === id)?.replies ?? [])
  },
}

const removedIds = () => (removed ??= new Set(readRemoved()))

function readRemoved() {
  const stored = parseJson(QvStorage.get(removedKey, 'text'))
  return Array.isArray(stored) ? stored.map(String) : []
}
