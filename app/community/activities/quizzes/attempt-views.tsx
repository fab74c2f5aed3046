import { observer } from 'mobx-react-lite'
import { text } from '../../../core/language.ts'
import css from './attempt-views.module.css'
import type { QuizAttempt } from './quiz-attempt.ts'

const categories = new Map<string, { name: [zh: string, en: string]; icon?: string }>([
  [
    'knowledge',
    { name: ['Tavrin港基础知识', 'Port basics'], icon: 'assets/circle/quiz/icon_quiz_basics.png' },
  ],
  ['policy', { name: ['全岛封关与政策', 'Closure policy'], icon: 'assets/circle/quiz/icon_quiz_policy.png' }],
  ['trade', { name: ['贸易与投资', 'Trade and investment'], icon: 'assets/circle/quiz/icon_quiz_trade.png' }],
  ['livelihood', { name: ['产业与民生', 'Industry and daily life'] }],
])

export function categoryOf({ categoryId }: QuizAttempt) {
  const { name, icon = '' } = categories.get(categoryId) ?? {}
  return { name: name ? text(...name) : categoryId, icon }
}

export const CorrectCount = observer(function CorrectCount({ attempt }: { attempt: QuizAttempt }) {
  return (
    <p className={css.count}>
      {text('答对 ', 'Correct ')}
      <b>{attempt.correctCount ?? 0}</b>
      {` / ${attempt.questions.length}${text(' 题', '')}`}
    </p>
  )
})
