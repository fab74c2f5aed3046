import { observer } from 'mobx-react-lite'
import { LoginGuard } from '../../account/login-guard.ts'
import { openNotice } from '../taps/open-notice.tsx'
import { MessageInbox } from './message-inbox.ts'
import { sampleNotices } from './sample-notices.ts'

const list = { display: 'grid', gap: 12, justifyItems: 'start', padding: '0 16px' }

export const Inbox = observer(function Inbox() {
  const inbox = MessageInbox.ensure()
  const load = async () => (await LoginGuard.ensureLoggedIn()) && inbox.load()
  return (
    <div style={list}>
      <button onClick={load}>load · {inbox.unreadCount} unread</button>
      {inbox.notices.map((notice) => (
        <button key={notice.id} onClick={() => openNotice(notice)}>
          {notice.read ? '○' : '●'} {notice.titleZh}
        </button>
      ))}
      <button onClick={() => openNotice({ ...sampleNotices()[2]!, target: 'manage' })}>
        creator studio, once approved
      </button>
    </div>
  )
})
