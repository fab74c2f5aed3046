import { observer } from 'mobx-react-lite'
import { text } from '../../core/language.ts'
import { Keyboard } from '../../phone/keyboard.ts'
import { ProgressRing } from '../../ui/status/progress-ring.tsx'
import { QvThumb } from '../../ui/thumb.tsx'
import { lumioIcon, TintedIcon } from '../lumio-icon.tsx'
import css from './welcome-panel.module.css'
import type { LumioWelcome } from './welcome.ts'

interface Props {
  welcome: LumioWelcome
  onAsk: (question: string) => void
}

const tiles = ['island-tile', 'luggage-tile', 'hotel-tile']
const chipIcons = ['weather', 'luggage-shortcut', 'signpost']

export const WelcomePanel = observer(function WelcomePanel({ welcome, onAsk }: Props) {
  return (
    <div className={css.panel} data-testid="lumio-welcome" onTouchMove={Keyboard.hideOnDrag}>
      <div className={css.hero}>
        <img src="/assets/images/lumio/ip/lumio-thinking.webp" alt="" />
        <p>{text('您好呀！\n我是Lumio\n很高兴为您服务～', "Hi!\nI'm Lumio\nGlad to help.")}</p>
      </div>
      <section className={css.card}>
        <header>
          <h2>{text('你可以这样问我', 'Try asking')}</h2>
          {welcome.canRotate && (
            <button onClick={() => welcome.rotateSuggestions()}>
              <TintedIcon name="action_refresh" size="calc(14 * var(--px))" />
              {text('换一换', 'More')}
            </button>
          )}
        </header>
        <Suggestions welcome={welcome} onAsk={onAsk} />
      </section>
    </div>
  )
})

const Suggestions = observer(function Suggestions({ welcome, onAsk }: Props) {
  if (welcome.status === 'loading') {
    return (
      <div className={css.loading} role="status" aria-label={text('加载中', 'Loading')}>
        <ProgressRing size={22} />
      </div>
    )
  }
  if (welcome.status === 'failed') {
    return (
      <div className={css.status} role="alert">
        {text('推荐问题加载失败', "Couldn't load suggestions")}
        <button onClick={() => void welcome.loadSuggestions()}>{text('重试', 'Retry')}</button>
      </div>
    )
  }
  if (!welcome.batch.length)
    return <div className={css.status}>{text('暂无推荐问题', 'No suggestions yet')}</div>
  return welcome.batch.map((question, place) => (
    <button key={place} className={css.suggestion} onClick={() => onAsk(question)}>
      <img src={lumioIcon(tiles[place % 3]!)} alt="" />
      <span>{question}</span>
      <svg viewBox="0 0 24 24" aria-hidden="true">
        <path d="M9 5L16 12L9 19" />
      </svg>
    </button>
  ))
})

/** The row unfolds when its chips come, and folds when the chat begins. */
export const QuickChips = observer(function QuickChips({
  welcome,
  onAsk,
  shown,
}: Props & { shown: boolean }) {
  return (
    <div className={css.fold} inert={!shown || !welcome.chips.length}>
      <div>
        <div className={css.chips}>
          {welcome.chips.map(({ name, iconUrl }, place) => (
            <button key={name} onClick={() => onAsk(name)}>
              <QvThumb
                source={iconUrl || lumioIcon(chipIcons[place % 3]!)}
                width={21}
                height={21}
                scaleSize
                fit="contain"
                placeholderColor="transparent"
                markSize={16}
              />
              <span className={css.name}>{name}</span>
            </button>
          ))}
        </div>
      </div>
    </div>
  )
})
