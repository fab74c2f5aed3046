import { observer } from 'mobx-react-lite'
import { useEffect, useLayoutEffect, useRef } from 'react'
import { text } from '../../core/language.ts'
import { ProgressRing } from '../../ui/status/progress-ring.tsx'
import { LumioAnswerBody } from '../answer/answer-body.tsx'
import type { LumioChat } from '../lumio-chat.ts'
import { TintedIcon } from '../lumio-icon.tsx'
import type { LumioTurn } from '../lumio-session.ts'
import type { LumioSpeechPhase } from '../speech/speech-controller.ts'
import css from './chat-list.module.css'

interface TurnProps {
  chat: LumioChat
  turn: LumioTurn
  /** Only the last turn can be answered again. */
  isLast: boolean
}

export const ChatList = observer(function ChatList({ chat }: { chat: LumioChat }) {
  const { session, scroll } = chat
  const list = useRef<HTMLDivElement>(null)
  useLayoutEffect(() => scroll.attach(list.current!), [scroll])
  return (
    <div className={css.chat} data-testid="lumio-chat">
      <div
        ref={list}
        className={css.list}
        style={{ paddingBottom: scroll.jumpVisible ? 56 : 16 }}
        role="log"
        aria-label={text('对话', 'Conversation')}
        tabIndex={0}
        data-testid="lumio-chat-list"
      >
        <div>
          {session.turns.map((turn) => (
            <Turn key={turn.id} chat={chat} turn={turn} isLast={turn === session.last} />
          ))}
        </div>
      </div>
      {scroll.jumpVisible && (
        <button className={css.jump} data-testid="lumio-jump" onClick={() => scroll.followBottom()}>
          <svg viewBox="0 0 24 24" aria-hidden="true">
            <path d="M12 4V20M5 13L12 20L19 13" />
          </svg>
          {text('回到最新', 'Latest')}
        </button>
      )}
    </div>
  )
})

const Turn = observer(function Turn({ chat, turn, isLast }: TurnProps) {
  const { phase, hasText } = turn
  return (
    <article className={css.turn}>
      <p className={css.question}>{turn.question}</p>
      <header>
        <img src="/assets/images/lumio/ip/lumio-head.png" width={36} height={36} alt="" />
        Lumio
      </header>
      <div className={css.card}>
        {(phase === 'waiting' || (phase === 'streaming' && !hasText)) && (
          <p className={css.waiting}>
            {text('正在整理回答…', 'Preparing an answer...')}
            <TypingDots />
          </p>
        )}
        <Segments turn={turn} />
        {phase === 'stopped' && <p className={css.note}>{text('已停止生成', 'Stopped')}</p>}
        {phase === 'failed' && (
          <p className={css.failure}>
            {text('这次没能完成回答', "Couldn't finish")}
            {isLast && (
              <button data-testid="lumio-retry" onClick={() => void chat.retry()}>
                {text('重试', 'Retry')}
              </button>
            )}
          </p>
        )}
        {(hasText ? !turn.inProgress : isLast && phase === 'stopped') && (
          <Actions chat={chat} turn={turn} isLast={isLast} />
        )}
      </div>
    </article>
  )
})

const Segments = observer(function Segments({ turn }: { turn: LumioTurn }) {
  return turn.segments.map((segment, place) => (
    <LumioAnswerBody key={place} text={segment} streaming={turn.inProgress} />
  ))
})

const readLabels: Record<LumioSpeechPhase, [zh: string, en: string]> = {
  idle: ['朗读', 'Read'],
  preparing: ['准备中', 'Preparing'],
  playing: ['停止', 'Stop'],
  paused: ['继续', 'Resume'],
}

const Actions = observer(function Actions({ chat, turn, isLast }: TurnProps) {
  const reading = chat.speech.phaseFor(turn.id)
  return (
    <div className={css.actions}>
      {turn.hasText && (
        <>
          <button data-testid={`lumio-copy-${turn.id}`} onClick={() => void chat.copyAnswer(turn)}>
            <TintedIcon name="action_copy" size={16} />
            {text('复制', 'Copy')}
          </button>
          <button
            className={css.read}
            data-phase={reading}
            data-testid={`lumio-read-${turn.id}`}
            onClick={() => chat.speech.read(turn)}
          >
            {reading === 'preparing' ? <ProgressRing /> : <TintedIcon name="action_speak" size={16} />}
            {text(...readLabels[reading])}
          </button>
        </>
      )}
      {isLast && (
        <button data-testid="lumio-regenerate" onClick={() => void chat.redo(turn)}>
          <TintedIcon name="action_refresh" size={16} />
          {text('重新生成', 'Redo')}
        </button>
      )}
    </div>
  )
})

function TypingDots() {
  const dots = useRef<HTMLSpanElement>(null)
  useEffect(() => {
    const pulses = [...dots.current!.children].map((dot, place) =>
      dot.animate(
        { opacity: [0.25, 0.75, 0.25] },
        { duration: 900, iterations: Infinity, iterationStart: 0.2 * place },
      ),
    )
    return () => pulses.forEach((pulse) => pulse.cancel())
  }, [])
  return (
    <span ref={dots} className={css.dots}>
      <i />
      <i />
      <i />
    </span>
  )
}
