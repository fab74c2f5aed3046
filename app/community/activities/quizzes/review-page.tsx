/*
 * Shows a finished quiz attempt again: its category, score and time, then each question with the
 * right option and a wrong choice marked. The record id comes from the page's arguments, and the
 * attempt is looked up once the sign-in check has passed. Until then the page shows its loading
 * state, afterwards the review or a failure note. The components below the page hold no state and
 * draw only what the attempt contains.
 */
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { text } from '../../../core/language.ts'
import { useArguments } from '../../../core/navigator/navigator-view.tsx'
import { fieldText } from '../../../core/server/fields.ts'
import { loadFailedText } from '../../../ui/status/load-failure.tsx'
import { QvPageLoading } from '../../../ui/status/page-loading.tsx'
import { PageNote } from '../../../ui/status/page-note.tsx'
import { RecordsPage, useSignedIn } from '../records-list.tsx'
import { categoryOf, CorrectCount } from './attempt-views.tsx'
import type { QuizReviewArguments } from './open-quiz-records.ts'
import type { QuizAttempt, QuizSnapshotQuestion } from './quiz-attempt.ts'
import { QuizAttempts } from './quiz-attempts.ts'
import css from './review-page.module.css'

/** A completed quiz, question by question, with what was chosen and what was right. */
export const QuizReviewPage = observer(function QuizReviewPage() {
  const id = fieldText(useArguments<QuizReviewArguments>().recordId)
  // Undefined means that the lookup hasn't run yet, an object without an attempt that it ran and
  // found nothing. Without the wrapper a missing record would look like endless loading.
  const [found, setFound] = useState<{ attempt?: QuizAttempt }>()
  // The callback is skipped when the sign-in is refused or the layer is already leaving, so the
  // page then goes away in its loading state.
  useSignedIn('tavrin-quiz', () => {
    QuizAttempts.ensure()
    setFound({ attempt: QuizAttempts.find(id) })
  })
  return (
    <RecordsPage title={text('查看解析', 'View explanation')}>
      {!found ? (
        <QvPageLoading />
      ) : found.attempt ? (
        <Review attempt={found.attempt} />
      ) : (
        <PageNote>{loadFailedText()}</PageNote>
      )}
    </RecordsPage>
  )
})

const Review = observer(function Review({ attempt }: { attempt: QuizAttempt }) {
  // A negative duration counts as zero. 252 seconds give 4 and '12', and 65 give 1 and '05', as
  // only the seconds are padded.
  const elapsed = Math.max(attempt.elapsedSeconds, 0)
  const [minutes, seconds] = [Math.floor(elapsed / 60), String(elapsed % 60).padStart(2, '0')]
  return (
    <div className={css.review}>
      <div className={css.card}>
        <h2 className={css.heading}>{categoryOf(attempt).name}</h2>
        <CorrectCount attempt={attempt} />
        <p className={css.note}>{text(`用时 ${minutes}分${seconds}秒`, `Time ${minutes}m ${seconds}s`)}</p>
      </div>
      {attempt.questions.map((question, i) => (
        <ReviewedQuestion
          key={i}
          number={i + 1}
          question={question}
          chosen={attempt.answers.get(question.id)}
        />
      ))}
    </div>
  )
})

const ReviewedQuestion = observer(function ReviewedQuestion(props: {
  number: number
  question: QuizSnapshotQuestion
  chosen?: number
}) {
  // A question without an answer gets -1, which is no option's index: no row is marked as wrongly
  // chosen, the answer reads '-', and the verdict is "Incorrect".
  const { number, question, chosen = -1 } = props
  const { options, correctIndex } = question
  // `in` asks whether the array has that index, so -1 or an index past the end gives '-' and not
  // "undefined". Index 1 gives "B. " and the option's text, since 65 + 1 is the character code of
  // B.
  const choice = (i: number) => (i in options ? `${String.fromCharCode(65 + i)}. ${options[i]}` : '-')
  const isRight = chosen === correctIndex
  return (
    <article className={css.card}>
      <h3 className={css.heading}>{`${number}. ${question.stem}`}</h3>
      <ul className={css.choices}>
        {options.map((_, i) => (
          <li key={i} className={i === correctIndex ? css.right : i === chosen ? css.wrong : undefined}>
            {choice(i)}
          </li>
        ))}
      </ul>
      <div className={css.verdict}>
        <b className={isRight ? css.right : css.wrong}>
          {isRight ? text('答对', 'Correct') : text('答错', 'Incorrect')}
        </b>
        <span>{text('你的答案：', 'Your answer: ') + choice(chosen)}</span>
        <span>{text('正确答案：', 'Correct answer: ') + choice(correctIndex)}</span>
      </div>
      <p className={css.note}>{question.explanation ?? text('暂无解析', 'No explanation yet')}</p>
    </article>
  )
})
