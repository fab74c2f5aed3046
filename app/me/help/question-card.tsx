import { observer } from 'mobx-react-lite'
import { text } from '../../core/language.ts'
import { ListIcon } from '../lists/list-icon.tsx'
import { helpArt, type MineHelpQuestion } from './help-catalog.ts'
import css from './help-page.module.css'

export const QuestionCard = observer(function QuestionCard(props: {
  question: MineHelpQuestion
  open: boolean
  onToggle: () => void
}) {
  const { question, open, onToggle } = props
  return (
    <div className={css.card}>
      <button className={css.question} aria-expanded={open} onClick={onToggle}>
        <ListIcon asset={open ? `${helpArt}/ic_q_open.png` : `${helpArt}/ic_q_idle.png`} size={28} />
        <span className={css.words}>{text(...question.title)}</span>
        <ListIcon
          asset={open ? `${helpArt}/ic_chevron_up.png` : `${helpArt}/ic_chevron_down.png`}
          size={18}
        />
      </button>
      <div className={css.fold}>
        <div>
          <p className={css.answer}>{text(...question.answer)}</p>
        </div>
      </div>
    </div>
  )
})
