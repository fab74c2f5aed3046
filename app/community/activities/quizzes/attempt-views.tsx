import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { text } from '../../../core/language.ts'
import { Page } from '../../../ui/page.tsx'
import { ActivityIcon } from '../points-label.tsx'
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

/** The frame of the history and of a review. */
export const HistoryPage = ({ title, children }: { title: string; children: ReactNode }) => (
  <Page
    title={title}
    titleClass={css.title}
    height={48}
    background="#f6f8fb"
    backgroundColor="#f6f8fb"
    leading={<ActivityIcon asset="assets/circle/quiz/icon_back_dark.png" side={22} />}
  >
    {children}
  </Page>
)

export const CorrectCount = observer(function CorrectCount({ attempt }: { attempt: QuizAttempt }) {
  return (
    <p className={css.count}>
      {text('答对 ', 'Correct ')}
      <b>{attempt.correctCount ?? 0}</b>
      {` / ${attempt.questions.length}${text(' 题', '')}`}
    </p>
  )
})
