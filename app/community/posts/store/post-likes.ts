/*
 * Keeps the user's likes by post id, apart from the post records, which derive their heart and
 * count from here.
 */
import { currentUid } from '../../../account/local-session.ts'
import { selfMediaArticlePath } from '../../../content/self-media-article.ts'
import { isFields } from '../../../core/server/fields.ts'
import { QvHttp } from '../../../core/server/http.ts'
import { ArticleApproveRepository } from '../../../personal/likes/approve-repository.ts'
import { Marks } from '../../../personal/marks/marks.ts'
import { likedIn } from '../circle-post.ts'

/** The user's likes of posts. */
export const postLikes = new Marks<{ id: string }>({
  idOf: ({ id }) => id.trim(),
  // The repository gets the state before the change: turning a like on sends `liked: false`.
  send: ({ id }, on) => ArticleApproveRepository.toggle({ id, liked: !on }),
  async ask({ id }) {
    const { result } = await askForPost(id)
    // Undefined means that the answer told nothing, which differs from not liked.
    return isFields(result) ? likedIn(result) : undefined
  },
})

export const askForPost = (id: string) =>
  QvHttp.get(selfMediaArticlePath, { data: { id, uid: currentUid() } })
