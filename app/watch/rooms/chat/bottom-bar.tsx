import { observer } from 'mobx-react-lite'
import { useRef, useState } from 'react'
import { useAnotherUser } from '../../../account/whose-page.ts'
import { watchAudienceFigure } from '../../../content/live-program.ts'
import { text } from '../../../core/language.ts'
import { ProgressRing } from '../../../ui/status/progress-ring.tsx'
import { insertAtCaret, keepFocus, type TextElement } from '../../../ui/text-field/editing.ts'
import { TextField } from '../../../ui/text-field/text-field.tsx'
import type { RoomLikes } from '../likes/room-likes.ts'
import { LiveRoomSvgIcon } from '../room-icons.tsx'
import css from './bottom-bar.module.css'
import type { RoomChat } from './room-chat.ts'

interface Props {
  chat: RoomChat
  likes: RoomLikes
  onShare(): void
}

const emojis = '😀 😄 😊 😍 🥰 😂 👍 👏 ❤️ 🎉 🌊 🌴 ☀️ 🔥 💙 🤝'.split(' ')

/** The field for a line, with its emoji; beside it "send" while the user writes, else share and like. */
export const LiveRoomBottomBar = observer(function LiveRoomBottomBar({ chat, likes, onShare }: Props) {
  const { chatEnabled, sending } = chat
  const field = useRef<TextElement>(null)
  const [writing, setWriting] = useState<'keys' | 'emoji'>()
  if (writing && !chatEnabled) setWriting(undefined)
  useAnotherUser(() => (chat.draft = ''))
  const hasText = chat.draft.trim() !== ''
  const emojiOpen = writing === 'emoji'
  const hint = chatEnabled ? text('说点什么…', 'Say something…') : text('暂不可发言', 'Chat is closed')

  const leaveKeys = (next?: 'emoji') => {
    field.current?.blur()
    setWriting(next)
  }
  const trySend = () => {
    if (!hasText || sending) return
    leaveKeys()
    void chat.sendComment()
  }

  return (
    <footer className={css.bar}>
      <div className={css.row}>
        <div className={css.pill}>
          <TextField
            ref={field}
            value={chat.draft}
            onValue={(value) => (chat.draft = value)}
            onEnter={trySend}
            onFocus={() => setWriting('keys')}
            onBlur={() => setWriting(undefined)}
            disabled={!chatEnabled}
            placeholder={hint}
            aria-label={hint}
            enterKeyHint="send"
            autoComplete="off"
          />
          {chatEnabled && (
            <button
              className={css.smile}
              aria-label={text('表情', 'Emoji')}
              aria-expanded={emojiOpen}
              disabled={sending}
              onMouseDown={keepFocus}
              onClick={() => leaveKeys(emojiOpen ? undefined : 'emoji')}
            >
              {sending ? (
                <ProgressRing size={20} />
              ) : (
                <LiveRoomSvgIcon asset="smile_gray" size={22} color="currentColor" />
              )}
            </button>
          )}
        </div>
        {writing && hasText ? (
          <button
            key="send"
            className={css.send}
            aria-disabled={sending}
            onMouseDown={keepFocus}
            onClick={trySend}
          >
            {text('发送', 'Send')}
          </button>
        ) : (
          <>
            <button className={css.share} aria-label={text('分享', 'Share')} onClick={onShare}>
              <LiveRoomSvgIcon asset="share_dark" size={24} />
            </button>
            <LikeButton likes={likes} />
          </>
        )}
      </div>
      {emojiOpen && (
        <div className={css.emojis}>
          {emojis.map((emoji) => (
            <button key={emoji} onClick={() => insertAtCaret(field.current, emoji)}>
              {emoji}
            </button>
          ))}
        </div>
      )}
    </footer>
  )
})

const LikeButton = observer(function LikeButton({ likes }: Pick<Props, 'likes'>) {
  const press = useRef<Animation>(null)
  return (
    <button
      className={css.like}
      onClick={({ currentTarget }) => {
        // Of two at once, the browser would leave the second to the page, frame by frame.
        press.current?.cancel()
        press.current = currentTarget.animate({ scale: [1, 0.88, 1] }, 360)
        likes.onLikeTap()
      }}
    >
      <LiveRoomSvgIcon asset="heart_filled" size={26} semanticLabel={text('点赞', 'Like')} />
      {watchAudienceFigure(likes.likeCount)}
    </button>
  )
})
