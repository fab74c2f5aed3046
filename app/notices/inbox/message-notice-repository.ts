import { json, Kept } from '../../core/kept.ts'
import { PerSignIn } from '../../core/per-sign-in.ts'
import { ApiFailure } from '../../core/server/failures.ts'
import { readRows } from '../../core/server/fields.ts'
import { signInScope } from '../../core/sign-in-scope.ts'
import { MessageNotice } from '../../personal/notifications/message-notice.ts'
import { sampleNotices } from './sample-notices.ts'

export interface MessageNoticeSnapshot {
  /** Newest first. */
  items: MessageNotice[]
  unreadCount: number
}

export class MessageNoticeUnavailable extends ApiFailure {}

const kept = new Kept(
  'message_notice_mocks_',
  () => signInScope('guest'),
  json(readMocks, (mocks) => mocks.map(MessageNotice.toJson)),
)
/** Their marks last until the app ends. */
const server = new PerSignIn((): { samples?: MessageNotice[] } => ({}))

/** Stands in for a notice server: the samples, and the notices that the phone keeps for this sign-in. */
export const MessageNoticeRepository = {
  async load() {
    return snapshot((server.current.samples ??= sampleNotices()))
  },

  async markRead(id: string) {
    const { samples } = server.current
    if (!samples) throw new MessageNoticeUnavailable('操作失败，请重试')
    const marked = (notices: MessageNotice[]) =>
      notices.map((notice) => (notice.id === id ? { ...notice, read: true } : notice))
    if (kept.value.some((notice) => notice.id === id)) kept.change(marked)
    return snapshot((server.current.samples = marked(samples)))
  },
}

function snapshot(samples: MessageNotice[]): MessageNoticeSnapshot {
  const others = kept.value.filter(({ id }) => !samples.some((sample) => sample.id === id))
  const notices = [...samples, ...others]
  return {
    items: notices.toSorted((a, b) => +b.time - +a.time),
    unreadCount: notices.filter(({ read }) => !read).length,
  }
}

function readMocks(stored: unknown): MessageNotice[] {
  const mocks = readRows(stored, MessageNotice.tryParse).filter(({ isMock }) => isMock)
  return [...new Map(mocks.map((notice) => [notice.id, notice])).values()]
}
