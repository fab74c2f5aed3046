import { PerSignIn } from '../../core/per-sign-in.ts'
import { ApiFailure } from '../../core/server/failures.ts'
import { parseJson } from '../../core/server/fields.ts'
import { signInScope } from '../../core/sign-in-scope.ts'
import { QvStorage } from '../../core/storage.ts'
import { MessageNotice } from '../../personal/notifications/message-notice.ts'
import { sampleNotices } from './sample-notices.ts'

export interface MessageNoticeSnapshot {
  /** Newest first. */
  items: MessageNotice[]
  unreadCount: number
}

export class MessageNoticeUnavailable extends ApiFailure {}

const server = new PerSignIn((): { notices?: MessageNotice[] } => ({}))

/** Stands in for a notice server: the samples, and the notices that the phone keeps for this sign-in. */
export const MessageNoticeRepository = {
  mockStorageKey: () => `message_notice_mocks_${signInScope('guest')}`,

  async load() {
    return snapshot((server.current.notices ??= hydrate()))
  },

  async markRead(id: string) {
    const account = server.current
    if (!account.notices) throw new MessageNoticeUnavailable('操作失败，请重试')
    const notices = account.notices.map((notice) => (notice.id === id ? { ...notice, read: true } : notice))
    account.notices = notices
    const mocks = notices.filter(({ isMock }) => isMock)
    if (mocks.some((notice) => notice.id === id)) persistMocks(mocks)
    return snapshot(notices)
  },
}

const snapshot = (notices: MessageNotice[]): MessageNoticeSnapshot => ({
  items: notices.toSorted((a, b) => +b.time - +a.time),
  unreadCount: notices.filter(({ read }) => !read).length,
})

function hydrate() {
  const notices = sampleNotices()
  const stored = parseJson(QvStorage.get(MessageNoticeRepository.mockStorageKey(), 'text'))
  for (const value of Array.isArray(stored) ? stored : []) {
    const notice = MessageNotice.tryParse(value)
    if (notice?.isMock && !notices.some(({ id }) => id === notice.id)) notices.push(notice)
  }
  return notices
}

function persistMocks(mocks: MessageNotice[]) {
  void QvStorage.set(
    MessageNoticeRepository.mockStorageKey(),
    JSON.stringify(mocks.map(MessageNotice.toJson)),
  )
}
