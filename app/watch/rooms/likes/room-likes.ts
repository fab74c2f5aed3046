/*
 * Counts a room's likes on the screen first and settles with the server afterwards. onLikeTap
 * raises the count and the burst at once, then takes one of two ways: a subject room sends the tap
 * by itself, any other gathers taps until a pause. Corrections go through count, which also writes
 * the total to the repository. After dispose, a late answer changes neither the count nor the
 * screen.
 */
import { makeAutoObservable } from 'mobx'
import type { LiveProgram } from '../../../content/live-program.ts'
import { text } from '../../../core/language.ts'
import { Listeners } from '../../../core/listeners.ts'
import { PerSignIn } from '../../../core/per-sign-in.ts'
import { QvToast } from '../../../core/screen/toast.ts'
import { LiveAlreadyLikedException, LiveRoomRepository, logRoom } from '../live-room-repository.ts'
import { isSlowRoom, isSubjectRoom } from '../room-detail.ts'

/** Counts the taps that have not become hearts yet. */
export class LikeBurstNotifier extends Listeners {
  #bursts = 0

  burst() {
    this.#bursts++
    this.notify()
  }

  consumeBurst() {
    const count = this.#bursts
    this.#bursts = 0
    return count
  }
}

/**
 * Measured from the last tap, so taps at 0, 500 and 1000 ms go out together at 1800.
 */
const batchDelay = 800

/** The likes of one open room. The server hears of each tap; without one, a run of taps is one batch. */
export class RoomLikes {
  likeCount = 0
  readonly likeBurst = new LikeBurstNotifier()
  #room: { readonly program: LiveProgram }
  #pendingLikes = 0
  /** The server takes no further like from this user; the next one may still have some. */
  #refusal = new PerSignIn(() => ({ alreadyLiked: false }))
  #flushTimer?: ReturnType<typeof setTimeout>
  #disposed = false

  constructor(room: { readonly program: LiveProgram }) {
    this.#room = room
    makeAutoObservable(this, { likeBurst: false })
  }

  onLikeTap() {
    if (this.#refusal.current.alreadyLiked)
      return QvToast.show(text('您已经点赞过了，不能重复点赞', "You've already liked this"))
    this.count(this.likeCount + 1)
    this.likeBurst.burst()
    if (isSubjectRoom(this.#room.program)) return void this.submitSubjectLike()
    this.#pendingLikes++
    clearTimeout(this.#flushTimer)
    this.#flushTimer = setTimeout(() => this.flushPendingLikes(), batchDelay)
  }

  dispose() {
    // Set before the flush, which still hands in the waiting taps but then leaves count and toast
    // alone.
    this.#disposed = true
    clearTimeout(this.#flushTimer)
    if (this.#pendingLikes) void this.flushPendingLikes()
  }

  private count(likes: number) {
    this.likeCount = Math.max(likes, 0)
    LiveRoomRepository.setLikeCountLocal(this.#room.program.id, this.likeCount)
  }

  private async submitSubjectLike() {
    const { program } = this.#room
    // Taken before the await: if another user signs in meanwhile, the refusal still marks the one
    // who tapped.
    const refusal = this.#refusal.current
    try {
      await LiveRoomRepository.likeSubject(program.effectiveLiveSubjectId, isSlowRoom(program))
    } catch (error) {
      if (!(error instanceof LiveAlreadyLikedException)) {
        return logRoom(`likeSubject failed slowLive=${isSlowRoom(program)}: ${error}`)
      }
      if (this.#disposed) return
      refusal.alreadyLiked = true
      this.count(this.likeCount - 1)
      QvToast.show(error.message)
    }
  }

  private async flushPendingLikes() {
    const taps = this.#pendingLikes
    // Emptied before the await, so taps made meanwhile form the next batch and none is sent twice.
    this.#pendingLikes = 0
    const { ok, submitted, likeCount, message } = await LiveRoomRepository.submitLikeBatch(
      this.#room.program.id,
      taps,
    )
    if (this.#disposed) return
    // A failure takes back only what was submitted. A total from the server is not adopted while
    // newer taps wait, as it would wipe them from the count.
    if (!ok) {
      this.count(this.likeCount - submitted)
      QvToast.show(message ?? text('点赞失败', "Couldn't like"))
    } else if (likeCount !== undefined && !this.#pendingLikes) this.count(likeCount)
  }
}
