import { makeAutoObservable, observableRef } from 'mobx'
import type { Controller } from '../../../core/registry.ts'
import { QvToast } from '../../../core/screen/toast.ts'
import { BrowseHistoryRepository } from '../../../personal/history/browse-history-repository.ts'
import type { TipComment } from '../store/records.ts'
import { shareTitle, type TipPublicDetail, type TipReport } from '../tip-report.ts'
import { TipReportRepository } from '../tip-repository.ts'

type Load = 'loading' | 'failed' | 'done'

/** One public tip with its comments. */
export class TipDetail implements Controller {
  state: Load = 'loading'
  /** Nothing also where the server knows no such tip. */
  detail?: TipPublicDetail = undefined
  comments: TipComment[] = []
  commentsState: Load = 'done'
  hasMoreComments = false
  /** The first comments have come or failed, so the page has its height. */
  settled = false
  replyTo?: TipComment = undefined
  /** A comment that is still to be sent, however often its sheet closes. */
  written = ''
  /** Its page is gone, or belongs to somebody else by now. */
  closed = false
  #id: string
  #commentPage = 0
  #submitting = false

  constructor(id: string) {
    this.#id = id
    makeAutoObservable(this, { detail: observableRef, comments: observableRef, replyTo: observableRef })
  }

  onInit() {
    this.closed = false
    void this.load()
  }

  onClose() {
    this.closed = true
  }

  load = async () => {
    this.state = 'loading'
    try {
      this.detail = await TipReportRepository.fetchPublicDetail(this.#id)
      this.state = 'done'
    } catch {
      this.state = 'failed'
    }
    if (!this.detail || this.closed) return
    rememberHistory(this.detail.report)
    await this.loadComments()
    this.settled = true
  }

  /** The page after the last one that came. */
  loadComments = async () => {
    if (this.commentsState === 'loading') return
    this.commentsState = 'loading'
    try {
      const { items, page, hasMore } = await TipReportRepository.fetchComments(
        this.#commentPage + 1,
        this.#id,
      )
      this.comments = [...this.comments, ...items]
      this.#commentPage = page
      this.hasMoreComments = hasMore
      this.commentsState = 'done'
    } catch {
      this.commentsState = 'failed'
    }
  }

  /** Without a comment, what is written goes to the tip itself. */
  answer(comment: TipComment | undefined) {
    this.replyTo = comment
  }

  /** Answers why the comment wasn't taken. */
  async submit() {
    if (this.#submitting) return '正在提交'
    this.#submitting = true
    const sent = this.written
    try {
      const { message } = await TipReportRepository.submitComment(sent, this.#id, {
        replyToId: this.replyTo?.id,
      })
      if (message) return message
      // Whoever closed the sheet meanwhile may be writing the next one.
      if (this.written === sent) this.written = ''
      QvToast.show('评论已提交，待审核')
      return undefined
    } catch {
      return '提交失败，请稍后重试'
    } finally {
      this.#submitting = false
    }
  }
}

function rememberHistory(tip: TipReport) {
  const { name, avatar } = tip.user
  void BrowseHistoryRepository.record({
    kind: 'tip',
    id: tip.id,
    title: shareTitle(tip),
    cover: tip.videoCover?.trim() || tip.imageUrls[0] || '',
    source: name,
    summary: tip.content,
    userName: name,
    userAvatar: avatar,
  })
}
