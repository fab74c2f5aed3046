import { when } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { useWriterController } from '../account/whose-page.ts'
import { text } from '../core/language.ts'
import { useLayer } from '../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../core/navigator/navigator.ts'
import { useController } from '../core/registry.ts'
import { CrossFade } from '../ui/cross-fade.tsx'
import { keepFocus } from '../ui/text-field/editing.ts'
import { TextField } from '../ui/text-field/text-field.tsx'
import { ChatList } from './chat/chat-list.tsx'
import { LumioChat } from './lumio-chat.ts'
import { lumioIcon, TintedIcon } from './lumio-icon.tsx'
import css from './lumio-page.module.css'
import { QuickChips, WelcomePanel } from './welcome/welcome-panel.tsx'
import { LumioWelcome } from './welcome/welcome.ts'

/** The assistant: a welcome until the first question, then the chat. */
export const LumioPage = observer(function LumioPage() {
  const layer = useLayer()
  const chat = useWriterController(() => new LumioChat())
  const welcome = useController(() => new LumioWelcome())
  // Answer and voice end when the page begins to go.
  useEffect(
    () =>
      when(
        () => layer.leaving,
        () => chat.onClose(),
      ),
    [layer, chat],
  )

  const { chatting } = chat.session
  const ask = (question: string) => void chat.ask(question)
  return (
    <section className={css.page} data-chatting={chatting || undefined}>
      <TopBar chat={chat} onBack={() => QvNavigator.close(layer)} />
      <div className={css.body}>
        <CrossFade show={chatting ? 'chat' : 'welcome'}>
          {(body) =>
            body === 'chat' ? <ChatList chat={chat} /> : <WelcomePanel welcome={welcome} onAsk={ask} />
          }
        </CrossFade>
      </div>
      <QuickChips welcome={welcome} onAsk={ask} shown={!chatting} />
      <InputBar chat={chat} />
      <p className={css.disclaimer}>{text('内容由AI生成，仅供参考', 'AI-generated. For reference only.')}</p>
    </section>
  )
})

const TopBar = observer(function TopBar({ chat, onBack }: { chat: LumioChat; onBack: () => void }) {
  const { enabled } = chat.speech
  return (
    <header className={css.bar}>
      <button aria-label={text('返回', 'Back')} onClick={onBack}>
        <img src={lumioIcon('nav_back')} alt="" />
      </button>
      <div>
        <h1>Lumio</h1>
        <p>{text('Selvoraapp AI小助手', 'Selvora AI assistant')}</p>
      </div>
      <button
        aria-label={
          enabled
            ? text('语音播报已开启', 'Voice reading is on')
            : text('语音播报已关闭', 'Voice reading is off')
        }
        data-testid="lumio-broadcast"
        onClick={() => chat.toggleBroadcast()}
      >
        {enabled ? (
          <TintedIcon name="action_speak" size="calc(20 * var(--px))" />
        ) : (
          <img src={lumioIcon('nav_speak_off')} alt="" />
        )}
      </button>
    </header>
  )
})

const InputBar = observer(function InputBar({ chat }: { chat: LumioChat }) {
  const hint = chat.session.chatting
    ? text('继续向Lumio提问…', 'Ask Lumio...')
    : text('有什么问题都可以问我...', 'Ask me anything...')
  return (
    <div className={css.input}>
      <TextField
        value={chat.draft}
        onValue={(draft) => (chat.draft = draft)}
        onEnter={() => void chat.ask(chat.draft)}
        lines={[1, 4]}
        enterKeyHint="send"
        placeholder={hint}
        aria-label={hint}
        data-testid="lumio-input"
      />
      <SendSlot chat={chat} />
    </div>
  )
})

const SendSlot = observer(function SendSlot({ chat }: { chat: LumioChat }) {
  if (chat.session.busy) {
    return (
      <button
        className={css.stop}
        aria-label={text('停止生成', 'Stop generating')}
        data-testid="lumio-stop"
        onMouseDown={keepFocus}
        onClick={() => chat.session.stop()}
      />
    )
  }
  if (!chat.draft.trim()) return <img className={css.slot} src={lumioIcon('send_idle')} alt="" />
  return (
    <button
      className={css.send}
      aria-label={text('发送', 'Send')}
      data-testid="lumio-send"
      onMouseDown={keepFocus}
      onClick={() => void chat.ask(chat.draft)}
    >
      <svg viewBox="0 0 38 38" aria-hidden="true">
        <path d="M19 27V11.5M12.5 18L19 11.5L25.5 18" />
      </svg>
    </button>
  )
})
