import { makeAutoObservable, observableRef } from 'mobx'
import { AppExitGate, exitCleanUp } from '../../core/exit/app-exit-runtime.ts'
import { AppPresence, shouldRefreshInbox, type AppPresenceEvent } from '../../core/exit/app-presence.ts'
import { Latest } from '../../core/latest.ts'
import { PerSignIn } from '../../core/per-sign-in.ts'
import { Registry, type Controller } from '../../core/registry.ts'
import { userText } from '../../core/server/failures.ts'
import { QvToken } from '../../core/server/token.ts'
import {
  MessageNoticeRepository,
  MessageNoticeUnavailable,
  type MessageNoticeSnapshot,
} from './message-notice-repository.ts'

export type MessageWriteResult = 'success' | 'ignored' | 'failed'

/** What the inbox holds for one sign-in. */
class AccountInbox {
  snapshot: MessageNoticeSnapshot = { items: [], unreadCount: 0 }
  errorText?: string = undefined
  loadedAt?: number = undefined
  readonly marking = new Set<string>()

  constructor() {
    makeAutoObservable(this, { snapshot: observableRef, loadedAt: false, marking: false })
  }
}

/** The notices of whoever is signed in, and how many are unread. Views that read them follow. */
export class MessageInbox implements Controller {
  #account = new PerSignIn(() => new AccountInbox())
  #load = new Latest()
  #mark = new Latest()
  #loadsInFlight = 0

  static ensure() {
    return Registry.ensure(MessageInbox)
  }

  onInit() {
    AppPresence.addListener(this.#userReturned)
    exitCleanUp.plug('message inbox', () => this.ignoreInFlight())
    void this.load()
  }

  onClose() {
    AppPresence.removeListener(this.#userReturned)
  }

  /** Newest first. */
  get notices() {
    return this.#account.current.snapshot.items
  }

  get unreadCount() {
    return this.#account.current.snapshot.unreadCount
  }

  /** Why the last load failed. */
  get errorText() {
    return this.#account.current.errorText
  }

  /** Never fails. */
  async load() {
    const account = this.#account.current
    if (AppExitGate.blocksStart || !QvToken.getToken()) return
    this.#loadsInFlight++
    try {
      const snapshot = await this.#load.run(MessageNoticeRepository.load())
      if (snapshot) Object.assign(account, { snapshot, errorText: undefined, loadedAt: AppPresence.now() })
    } catch (error) {
      account.errorText = userText(error, '加载失败，请重试')
    } finally {
      this.#loadsInFlight--
    }
  }

  async markRead(id: string): Promise<MessageWriteResult> {
    const account = this.#account.current
    const notice = this.notices.find((notice) => notice.id === id)
    if (!notice) return 'failed'
    if (notice.read) return 'success'
    if (account.marking.has(id)) return 'ignored'
    account.marking.add(id)
    // Its answer would show the notice as unread again.
    this.#load.drop()
    try {
      const snapshot = await this.#mark.run(MessageNoticeRepository.markRead(id))
      if (!snapshot || account !== this.#account.current) return 'ignored'
      Object.assign(account, { snapshot, errorText: undefined })
      return 'success'
    } catch (error) {
      if (error instanceof MessageNoticeUnavailable) return 'failed'
      throw error
    } finally {
      account.marking.delete(id)
    }
  }

  ignoreInFlight() {
    this.#load.drop()
  }

  #userReturned = ({ signal, sequence }: AppPresenceEvent) => {
    if (sequence !== AppPresence.sequence) return
    const { loadedAt } = this.#account.current
    const sinceLoad = loadedAt === undefined ? undefined : AppPresence.now() - loadedAt
    if (shouldRefreshInbox(this.#loadsInFlight > 0, signal, sinceLoad)) void this.load()
  }
}
