import { compareShallow, computed } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useMemo } from 'react'
import { TranslatedText } from '../../../content/translation/translated-text.tsx'
import { text } from '../../../core/language.ts'
import { LiveRoomAvatar, LiveRoomSvgIcon } from '../room-icons.tsx'
import css from './chat-list.module.css'
import type { LiveChatMessage } from './chat-messages.ts'
import { keyOf, type RoomChat } from './room-chat.ts'
import { useChatScroll } from './use-chat-scroll.ts'

type Props = { chat: RoomChat }

/** Lines are drawn in blocks, so that a new one costs the same in a long chat as in a short one. Whole ones go again. */
const blockSize = 20

export const LiveRoomChatList = observer(function LiveRoomChatList({ chat }: Props) {
  const { list, scrollToLatest } = useChatScroll(chat)
  const blocks = useMemo(
    () => computed(() => Math.ceil(chat.visibleMessages.length / blockSize)),
    [chat],
  ).get()
  return (
    <>
      <div ref={list} className={css.list} role="log" aria-live="off" tabIndex={0}>
        <div className={css.lines}>
          <p className={css.welcome}>
            <LiveRoomSvgIcon asset="info_gray" size={15} />
            <span>{text('欢迎来到直播间，请文明发言', 'Welcome! Please keep the chat friendly')}</span>
          </p>
          {Array.from({ length: blocks }, (_, i) => chat.gone + i * blockSize).map((from) => (
            <Block key={from} chat={chat} from={from} />
          ))}
        </div>
      </div>
      {chat.showNewMessageHint && (
        <button className={css.hint} onClick={scrollToLatest}>
          {text('有新消息', 'New messages')}
        </button>
      )}
    </>
  )
})

const Block = observer(function Block({ chat, from }: Props & { from: number }) {
  const lines = useMemo(
    () =>
      computed(() => chat.visibleMessages.slice(from - chat.gone, from - chat.gone + blockSize), {
        equals: compareShallow,
      }),
    [chat, from],
  ).get()
  return (
    <div className={css.block}>
      {lines.map((line) => (
        <ChatRow key={keyOf(line)} chat={chat} message={line} />
      ))}
    </div>
  )
})

const ChatRow = observer(function ChatRow({ chat, message }: Props & { message: LiveChatMessage }) {
  const { sendState, isHost } = message
  const bubble = (
    <span className={isHost ? css.hostBubble : css.bubble}>
      <bdi className={css.name}>{isHost ? <TranslatedText text={message.userName} /> : message.userName}</bdi>
      {isHost && <span className={css.badge}>{text('主播', 'Host')}</span>}
      {message.text}
    </span>
  )
  return (
    <div className={css.row}>
      <LiveRoomAvatar url={message.avatarUrl} radius={14} />
      {sendState === 'failed' ? (
        <button className={css.said} onClick={() => chat.retryComment(message)}>
          {bubble}
          <span className={css.failed}>{text('发送失败，点击重试', 'Not sent. Tap to retry')}</span>
        </button>
      ) : (
        <div className={css.said}>
          {bubble}
          {sendState === 'sending' && <span className={css.sending}>{text('发送中…', 'Sending…')}</span>}
        </div>
      )}
    </div>
  )
})
