import { makeAutoObservable, observableRef } from 'mobx'
import { LoginGuard } from '../../../account/login-guard.ts'
import type { Controller } from '../../../core/registry.ts'
import { QvToast } from '../../../core/screen/toast.ts'
import { CountedList } from '../../posts/counted-list.ts'
import type { SnapshotComment, SnapshotCommentSort } from '../../posts/store/comments.ts'
import { TavrinRepository } from '../../posts/tavrin-repository.ts'

/** Chooses between a text's Chinese and its English. */
export type Wording = (zh: string, en: string) => string

/** A post's comments as one page shows them, and the comment that is being written there. */
export class PostComments implements Controller {
  readonly threads
  readonly say: Wording
  /** Both stay until a comment has been sent, however often the sheet closes. */
  written = ''
  replyTo?: SnapshotComment = undefined
  sending = false
  #postId: string
  #closed = false

  constructor(postId: string, sort: SnapshotCommentSort, say: Wording) {
    this.#postId = postId
    this.say = say
    this.threads = new CountedList(
      (page, order: SnapshotCommentSort) => fetchThreads(postId, order, page),
      sort,
    )
    makeAutoObservable(this, { threads: false, say: false, replyTo: observableRef })
  }

  onInit() {
    this.#closed = false
  }

  onClose() {
    this.#closed = true
    this.threads.onClose()
  }

  /** Somebody else is signed in now. */
  forgetWriting() {
    this.written = ''
    this.replyTo = undefined
  }

  get hint() {
    const name = this.replyTo?.author.name
    return name ? this.say(`回复 ${name}`, `Reply ${name}`) : this.say('说点什么…', 'Say something…')
  }

  /** Whether the user may write now. Without a comment to answer, the earlier choice stays. */
  async begin(replyTo = this.replyTo) {
    if (!(await LoginGuard.ensureLoggedIn('snapshot-comment')) || this.#closed) return false
    this.replyTo = replyTo
    return true
  }

  /** Whether it was taken. It then waits for review, so the threads stay as they are. */
  async send() {
    const comment = this.written.trim()
    if (!comment) QvToast.show(this.say('请输入评论内容', 'Write a comment'))
    if (!comment || this.sending) return false
    this.sending = true
    try {
      await TavrinRepository.submitSnapshotComment(this.#postId, this.replyTo?.id, comment)
      this.written = ''
      this.replyTo = undefined
      QvToast.show(this.say('评论已提交，待审核', 'Sent. Waiting for review.'))
      return true
    } catch {
      QvToast.show(this.say('提交失败，请重试', "Couldn't send. Try again."))
      return false
    } finally {
      this.sending = false
    }
  }
}

async function fetchThreads(postId: string, sort: SnapshotCommentSort, page: number) {
  if (!postId) throw new Error('No post was named')
  const { threads, ...paging } = await TavrinRepository.fetchSnapshotComments(postId, sort, { page })
  return { ...paging, items: threads.map((thread) => ({ ...thread, id: thread.comment.id })) }
}
