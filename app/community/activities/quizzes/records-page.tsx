import { observer } from 'mobx-react-lite'
import { text } from '../../../core/language.ts'
import { useLayer } from '../../../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../../../core/navigator/navigator.ts'
import { loadFailedText } from '../../../ui/status/load-failure.tsx'
import { PageNote } from '../../../ui/status/page-note.tsx'
import { dayAndTime } from '../day-label.ts'
import { pageOfRecords } from '../kept-state.ts'
import { ActivityIcon } from '../points-label.tsx'
import { RecordsList, RecordsPage, useRecords } from '../records-list.tsx'
import { categoryOf, CorrectCount } from './attempt-views.tsx'
import { openQuizReview } from './open-quiz-records.ts'
import { filterQuizAttempts, type QuizAttempt } from './quiz-attempt.ts'
import { QuizAttempts } from './quiz-attempts.ts'
import { TimeLabel } from '../../../ui/time-label.tsx'
import css from './records-page.module.css'

/** The quizzes that the user has completed, newest first. */
export const QuizRecordsPage = observer(function QuizRecordsPage() {
  const layer = useLayer()
  const list = useRecords('tavrin-quiz', async (page) => {
    QuizAttempts.ensure()
    return pageOfRecords(filterQuizAttempts(QuizAttempts.list), page)
  })
  return (
    <RecordsPage title={text('答题记录', 'Quiz history')}>
      <RecordsList
        list={list}
        insets="4px 0 calc(4px + env(safe-area-inset-bottom))"
        failed={<Message words={loadFailedText()} action={text('重试', 'Retry')} onTap={list.refresh} />}
        empty={
          <Message
            words={text('暂无答题记录', 'No quiz records yet')}
            action={text('去答题', 'Start a quiz')}
            onTap={() => QvNavigator.close(layer)}
          />
        }
      >
        {(attempt) => <RecordCard attempt={attempt} />}
      </RecordsList>
    </RecordsPage>
  )
})

const Message = ({ words, action, onTap }: { words: string; action: string; onTap: () => unknown }) => (
  <PageNote
    action={
      <button className={css.action} onClick={() => void onTap()}>
        {action}
      </button>
    }
  >
    {words}
  </PageNote>
)

const RecordCard = observer(function RecordCard({ attempt }: { attempt: QuizAttempt }) {
  const { name, icon } = categoryOf(attempt)
  const finished = attempt.submittedAt ?? attempt.lastAnsweredAt
  return (
    <article className={css.record}>
      <h2 className={css.category}>
        <ActivityIcon asset={icon} side={38} />
        {name}
      </h2>
      <CorrectCount attempt={attempt} />
      <footer className={css.foot}>
        <span>
          {finished && <TimeLabel>{() => text('完成于 ', 'Finished ') + dayAndTime(finished)}</TimeLabel>}
        </span>
        <button onClick={() => void openQuizReview({ recordId: attempt.id, categoryId: attempt.categoryId })}>
          {text('查看解析', 'View explanation')}
          <ActivityIcon asset="assets/circle/quiz/icon_chevron_right_blue.png" side={12} />
        </button>
      </footer>
    </article>
  )
})
