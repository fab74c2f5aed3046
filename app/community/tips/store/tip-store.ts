/*
 * Plays the server for the sample tips, answering after a delay. Public samples and comments live
 * as long as the module, while the user's own tips belong to one token: they are made on first use
 * and dropped when the token differs or the uid changes. Submissions are checked in a fixed order,
 * and the first fault is answered as text; no text means accepted.
 */
import { AuthSession } from '../../../core/server/auth-session.ts'
import { QvToken } from '../../../core/server/token.ts'
import { Files, isLocalFile } from '../../../phone/files.ts'
import { pageOfList } from '../../posts/server-page.ts'
import { sampleDelay } from '../../posts/store/samples.ts'
import {
  longestNote,
  mostSupplementFiles,
  noSupplements,
  refusalOf,
  type TipCommentSubmitResult,
  type TipFollowResult,
  type TipFollowUp,
} from './records.ts'
import { ownSamples, publicSamples, sampleComments } from './samples.ts'

const longestComment = 200

const samples = publicSamples()
const comments = sampleComments()

/** The samples of one sign-in, with the supplements that they have taken. */
let mine: { token: string; followUps: TipFollowUp[]; supplements: Set<string> } | undefined

function clearUserCache() {
  const files = mine?.followUps.flatMap(({ events }) => events.flatMap(({ media }) => media)) ?? []
  // Media may also hold addresses, so only the phone's own files are removed. A failed removal is
  // ignored, since nothing waits for it.
  for (const path of files.filter(isLocalFile)) Files.remove(path).catch(() => {})
  mine = undefined
}

AuthSession.addUidListener(clearUserCache)

function ensureMine() {
  const token = QvToken.getToken()
  // Comparing tokens on each access catches a change even when no uid notice came. A guest gets an
  // empty list.
  if (mine?.token !== token) clearUserCache()
  return (mine ??= { token, followUps: token ? ownSamples() : [], supplements: new Set() })
}

const publicSample = (id: string) => samples.find((tip) => tip.id === id)
const ownSample = (id: string) => ensureMine().followUps.find(({ report }) => report.id === id)
const peek = (id: string) => publicSample(id) ?? ownSample(id)?.report

function lookUp(id: string): TipFollowResult {
  const followUp = ownSample(id)
  if (followUp) return { access: 'ok', followUp }
  // A guest is refused even for an unknown id. With a token, "tip1" is forbidden because it is
  // public but not the user's, and "8400900" is missing.
  return { access: !QvToken.getToken() || publicSample(id) ? 'forbidden' : 'missing' }
}

function faultOfComment(text: string, tipId: string, replyToId?: string) {
  if (!peek(tipId)) return '内容不存在或暂不可公开'
  if (!text) return '请输入评论内容'
  if (text.length > longestComment) return '评论不能超过200字'
  // No replyToId means a plain comment. A reply must name a comment of this same tip.
  const isAnswerable = replyToId === undefined || comments.get(tipId)?.some(({ id }) => id === replyToId)
  return isAnswerable ? undefined : '回复的评论不存在'
}

/** Comments, timelines and supplements of sample tips, in memory. It answers late, as a server would. */
export const tipStore = {
  /** The sample with that id; the server's tips aren't known here. */
  peek,
  clearUserCache,

  async fetchComments(page: number, tipId: string) {
    await sampleDelay({ short: true })
    return pageOfList(comments.get(tipId)?.toSorted((a, b) => +b.time - +a.time) ?? [], page, 10)
  },

  /** One that is accepted awaits its review, and isn't kept. */
  async submitComment(
    text: string,
    tipId: string,
    { replyToId }: { replyToId?: string } = {},
  ): Promise<TipCommentSubmitResult> {
    await sampleDelay({ short: true })
    const message = faultOfComment(text.trim(), tipId, replyToId)
    return { ok: !message, message }
  },

  async fetchFollowUp(tipId: string) {
    await sampleDelay({ short: true })
    // The copy is a snapshot: later supplements change the held follow-up in place, and callers
    // can't alter it through theirs.
    return structuredClone(lookUp(tipId))
  },

  /** Answers why not. A token counts once. The files that it takes are removed with the sign-in. */
  async submitSupplement(submitToken: string, tipId: string, attachments: string[], written: string) {
    await sampleDelay({ short: true })
    const { access, followUp } = lookUp(tipId)
    if (!followUp) return refusalOf(access)
    if (!followUp.canSupplement) return noSupplements
    const [note, media] = [written.trim(), attachments.filter((path) => path.trim())]
    if (!note && !media.length) return '请填写补充说明或添加图片、视频'
    if (Array.from(note).length > longestNote) return '补充说明不能超过1000字'
    if (media.length > mostSupplementFiles) return '最多添加 9 个文件'
    const { supplements } = ensureMine()
    // A repeat is answered as a success, so a retry after a lost answer adds nothing. Nothing is
    // awaited between this check and the next line, so two calls at once can't both pass. An empty
    // token is never remembered.
    if (supplements.has(submitToken)) return undefined
    if (submitToken) supplements.add(submitToken)
    const [title, time] = ['已补充材料', new Date()]
    followUp.events.unshift({ title, time, content: note || `已补充${media.length}个现场文件`, media })
    followUp.updatedAt = time
    // The report is replaced, not changed, so a list still holding the old object can see the
    // difference.
    followUp.report = { ...followUp.report, progressText: title }
    return undefined
  },
}
