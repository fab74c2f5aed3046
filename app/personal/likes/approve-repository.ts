/*
 * Likes and unlikes items under two separate sets of server paths. `likesAt` builds the same three
 * methods for either set, and all of them end in one `send`, which checks the sign-in, then the
 * id, and posts. Only the newsroom's repository can also ask whether an item is liked. Nothing is
 * remembered here: `toggle` relies on the state that its caller passes.
 */
import { MineRepository } from '../../account/mine-repository.ts'
import { userText } from '../../core/server/failures.ts'
import { QvHttp, wbId } from '../../core/server/http.ts'
import { saysMine } from '../mine-flag.ts'
import { isCancellation, OperationFailure } from '../operation-failure.ts'

export class ApproveFailure extends OperationFailure<'check' | 'toggle' | 'approve' | 'cancel'> {}

type Change = 'approve' | 'cancel'

const withoutId = { approve: '点赞参数无效', cancel: '取消点赞参数无效' }

const failure = (op: ApproveFailure['op'], error: unknown) =>
  new ApproveFailure(op, userText(error, '操作失败，请重试'), error)

/** Liking and unliking, at the paths of one of the server's two kinds of likes. */
function likesAt(paths: Record<Change, (id: string) => string>) {
  // A guest with a blank id hears about the sign-in, because that is checked first; `toggle` looks
  // at the id before it comes here.
  async function send(change: Change, id: string) {
    if (!MineRepository.loggedIn) throw new ApproveFailure(change, '请先登录')
    if (!id.trim()) throw new ApproveFailure(change, withoutId[change])
    try {
      await QvHttp.post(paths[change](id.trim()))
    } catch (error) {
      // A failed toggle therefore carries 'approve' or 'cancel'. 'toggle' itself appears only for
      // a blank id.
      throw failure(change, error)
    }
  }

  return {
    approve: (id: string) => send('approve', id),
    cancel: (id: string) => send('cancel', id),

    /** Answers whether the item is liked afterwards. */
    async toggle({ id, liked }: { id: string; liked: boolean }): Promise<boolean> {
      if (!id.trim()) throw new ApproveFailure('toggle', '内容 ID 无效')
      await send(liked ? 'cancel' : 'approve', id)
      return !liked
    },
  }
}

/** The likes of the newsroom's articles, videos and VR items. */
export const ArticlesApproveRepository = {
  ...likesAt({
    approve: (id) => `/vrk-web/articles/approve_article/${encodeURIComponent(id)}?wbId=${wbId}`,
    cancel: (id) => `/vrk-web/articles/cancel_approve_article/${encodeURIComponent(id)}?wbId=${wbId}`,
  }),

  async checkLiked(id: string, cancelToken?: AbortSignal): Promise<boolean> {
    const data = { miId: id.trim() }
    // A guest or a blank id gets false without a request, not a failure.
    if (!MineRepository.loggedIn || !data.miId) return false
    try {
      return saysMine(
        await QvHttp.get('/vrk-web/articles/check_like_status', { data, cancelToken, needsAccount: true }),
      )
    } catch (error) {
      // A cancellation keeps its own form, so that callers can still tell it from a failed check.
      throw isCancellation(error) ? error : failure('check', error)
    }
  },
}

/** The likes of what creators and the community post. */
export const ArticleApproveRepository = likesAt({
  // Here the id is a query value, so `URLSearchParams` does the escaping: 'a b' becomes `a+b`,
  // where the paths above have `a%20b`.
  approve: (id) => `/vrk-web/webuser-selfmedia/approveArticle?${new URLSearchParams({ id })}`,
  cancel: (id) => `/vrk-web/webuser-selfmedia/cancel_approve_article?${new URLSearchParams({ id })}`,
})
