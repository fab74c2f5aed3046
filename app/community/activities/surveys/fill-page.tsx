/*
 * Leads through a built-in survey one question at a time, below a header with title and reward and
 * above a bar with the two step buttons. The progress is held by a SurveyFill, which supplies the
 * current question, its answer and whether each button may be used. The components observe it and
 * hand taps back to it, so they keep no copy of the answers.
 */
import { observer } from 'mobx-react-lite'
import { text } from '../../../core/language.ts'
import { useLayer } from '../../../core/navigator/navigator-view.tsx'
import { useController } from '../../../core/registry.ts'
import { loadFailedText } from '../../../ui/status/load-failure.tsx'
import { PageNote } from '../../../ui/status/page-note.tsx'
import { Hero, heroPictures, StatusScaffold } from '../papers/hero.tsx'
import { lookStyle, surveyLook } from '../papers/look.ts'
import { ProgressCard } from '../papers/progress-card.tsx'
import { ActivityIcon } from '../points-label.tsx'
import { FillCard } from './fill-card.tsx'
import css from './fill-page.module.css'
import { useSurveyId } from './open-survey.ts'
import { SurveyLoading, surveyTexts } from './record-views.tsx'
import { TourismSurveyCatalog } from './survey-catalog.ts'
import { SurveyFill } from './survey-fill.ts'

/** The list's title of this one is too long for the picture. */
const fillTitle = (surveyId: string) =>
  surveyId === 'service' ? text('旅游服务满意度', 'Service satisfaction') : surveyTexts.title(surveyId)

/** Where a built-in survey is answered, or taken up again. */
export const TourismSurveyFillPage = observer(function TourismSurveyFillPage() {
  const surveyId = useSurveyId()
  const layer = useLayer()
  const fill = useController(() => new SurveyFill(surveyId, layer))

  const { question, index } = fill
  // Both cases without a question to draw end here: loading while the fill isn't ready, and the
  // failure note if it is ready but has none. Below this check the question is defined.
  if (!fill.ready || !question) {
    return (
      <StatusScaffold>
        {fill.ready ? <PageNote>{loadFailedText()}</PageNote> : <SurveyLoading />}
      </StatusScaffold>
    )
  }
  // The data-scroller mark is what the comment field looks for when it scrolls itself into view;
  // without it the field would stay where it is. The bar is outside the list and doesn't scroll
  // with it. Keying the card by question id mounts a new one at each step, so focus and field
  // state don't carry over to the next question.
  return (
    <section className={css.page} style={lookStyle(surveyLook)}>
      <div className={css.list} data-scroller>
        <FillHeader surveyId={surveyId} />
        <div className={css.cards}>
          <ProgressCard
            index={index}
            count={fill.questions.length}
            coin="assets/circle/survey/points_coins.png"
          />
          <FillCard
            key={question.id}
            question={question}
            index={index}
            answer={fill.answer}
            onGive={fill.give}
          />
        </div>
      </div>
      <FillBar fill={fill} />
    </section>
  )
})

const FillHeader = observer(function FillHeader({ surveyId }: { surveyId: string }) {
  // A survey that isn't in the catalogue counts as 0 points, and at 0 the reward line is left out,
  // as it is for 'night'.
  const points = TourismSurveyCatalog.find(surveyId)?.rewardPoints ?? 0
  return (
    <Hero picture={heroPictures.survey}>
      <div className={css.title}>
        <h1>{fillTitle(surveyId)}</h1>
        {points > 0 && (
          <p>
            <ActivityIcon asset="assets/circle/survey/reward_coins.png" side={16} />
            {text(`+${points}积分`, `+${points} pts`)}
          </p>
        )}
      </div>
    </Hero>
  )
})

const FillBar = observer(function FillBar({ fill }: { fill: SurveyFill }) {
  // Only the label sets the last question apart. The button calls fill.next() in both cases, so
  // whether to move on or submit is decided there.
  const onward = fill.isLast ? text('提交调研', 'Submit') : text('下一题', 'Next')
  // Cancelling the pointerdown holds back the mouse events that would follow it, but not the
  // click, so both buttons still respond.
  return (
    <footer className={css.bar} onPointerDown={(press) => press.preventDefault()}>
      <button className={css.previous} disabled={!fill.canGoBack} onClick={() => fill.previous()}>
        {text('上一题', 'Previous')}
      </button>
      <button className={css.next} disabled={!fill.canGoOn} onClick={() => fill.next()}>
        {onward}
      </button>
    </footer>
  )
})
