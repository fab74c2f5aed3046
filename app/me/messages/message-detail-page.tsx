/*
 * Shows a single message in full, and holds the frame and the signature line that the list of
 * messages uses too.
 */
import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { text } from '../../core/language.ts'
import type { SystemMessage } from '../../notices/system-messages.ts'
import { Page } from '../../ui/page/page.tsx'
import css from './messages.module.css'

export function SystemMessageDetailPage({ message }: { message: SystemMessage }) {
  return (
    <MessagesFrame background="#fff">
      <article className={css.detail}>
        <h2>{message.title}</h2>
        {message.content && <p>{message.content}</p>}
        <Signature message={message} />
      </article>
    </MessagesFrame>
  )
}

export const MessagesFrame = observer(function MessagesFrame(props: {
  background?: string
  children: ReactNode
}) {
  // The empty `alt` marks the arrow as decoration, so it adds nothing to an accessible name.
  const back = <img width={22} src="/assets/mine/messages/ic_back.svg" alt="" />
  return <Page title={text('消息通知', 'Notifications')} leading={back} {...props} />
})

/**
 * Made of inline elements only, because `MessageCard` puts it inside a button, where block
 * elements aren't allowed.
 */
export const Signature = ({ message }: { message: SystemMessage }) => (
  <span className={css.signature}>
    <span>{message.sender}</span>
    <time>{message.timeLabel}</time>
  </span>
)
