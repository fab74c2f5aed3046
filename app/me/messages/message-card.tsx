/*
 * Draws one system message as a card that opens its detail page. The card shows the message's read
 * state but never changes it, so an unread mark is still there after the user comes back.
 */
import { observer } from 'mobx-react-lite'
import { text } from '../../core/language.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import type { SystemMessage } from '../../notices/system-messages.ts'
import { Signature, SystemMessageDetailPage } from './message-detail-page.tsx'
import css from './messages.module.css'

const bell = '/assets/mine/messages/ic_system_message.svg'
const person = '/assets/mine/messages/ic_user_message.svg'

export const MessageCard = observer(function MessageCard({ message }: { message: SystemMessage }) {
  // `read` can be neither 'unread' nor 'read', when the server doesn't tell. Such a card gets no
  // dot and no 已读.
  const { title, content, read, usesBell } = message
  // The page receives the message object itself, so it needs no request.
  const open = () => void QvNavigator.pushPage(<SystemMessageDetailPage message={message} />)
  return (
    <button className={css.card} onClick={open}>
      <span className={css.icon}>
        <img src={usesBell ? bell : person} alt="" />
        {read === 'unread' && <i role="img" aria-label={text('未读', 'Unread')} />}
      </span>
      <span className={css.words}>
        <span className={css.title}>
          <strong>{title}</strong>
          {read === 'read' && <small>已读</small>}
        </span>
        {content && <span className={css.content}>{content}</span>}
        <Signature message={message} />
      </span>
    </button>
  )
})
