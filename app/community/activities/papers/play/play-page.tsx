import { observer } from 'mobx-react-lite'
import { useLayoutEffect, useRef } from 'react'
import { useWriterController } from '../../../../account/whose-page.ts'
import { text } from '../../../../core/language.ts'
import { useArguments, useLayer, useUnsentWriting } from '../../../../core/navigator/navigator-view.tsx'
import { ImmersiveAnnotatedRegion } from '../../../../core/screen/immersive-region.tsx'
import { fieldText } from '../../../../core/server/fields.ts'
import { Keyboard } from '../../../../phone/keyboard.ts'
import { LoadFailure } from '../../../../ui/status/load-failure.tsx'
import { QvPageLoading } from '../../../../ui/status/page-loading.tsx'
import { ProgressRing } from '../../../../ui/status/progress-ring.tsx'
import { Hero, heroPictures, StatusScaffold } from '../hero.tsx'
import { lookStyle, quizLook, surveyLook, withColors } from '../look.ts'
import type { PaperArguments } from '../open-paper.ts'
import { ProgressCard } from '../progress-card.tsx'
import { PaperPlay } from './paper-play.ts'
import css from './play-page.module.css'
import { QuestionCard } from './question-card.tsx'

/** Where a server's quiz or survey is answered. */
export const TavrinQuizPlayPage = observer(function TavrinQuizPlayPage() {
  const given = useArguments<PaperArguments>()
  const layer = useLayer()
  const play = useWriterController(() => new PaperPlay(given, layer))
  useUnsentWriting(() => play.holdsAnswers)

  const { shown, index } = play
  const list = useRef<HTMLDivElement>(null)
  useLayoutEffect(() => void list.current?.scrollTo({ top: 0 }), [index])

  if (play.loading || !shown) {
    return (
      <StatusScaffold>
        {play.loading ? (
          <QvPageLoading />
        ) : (
          !play.alreadySubmitted && <LoadFailure onRetry={play.boot}>{play.failure}</LoadFailure>
        )}
      </StatusScaffold>
    )
  }
  const isSurvey = fieldText(given.source) === 'survey'
  return (
    <ImmersiveAnnotatedRegion brightness="dark">
      <section
        className={isSurvey ? css.survey : css.quiz}
        style={lookStyle(withColors(isSurvey ? surveyLook : quizLook, given))}
      >
        <Hero
          picture={isSurvey ? heroPictures.survey : heroPictures.quiz}
          address={play.backgroundUrl}
          title={isSurvey ? '' : play.title}
        >
          {isSurvey && play.title && <h1 className={css.title}>{play.title}</h1>}
        </Hero>
        <div ref={list} className={css.list} onTouchMove={Keyboard.hideOnDrag}>
          <ProgressCard
            index={index}
            count={play.questions.length}
            coin="assets/circle/quiz/play_coin.png"
            coinSide={18}
          />
          <QuestionCard key={index} inputs={shown} locked={play.locked} />
        </div>
        <NextButton play={play} />
      </section>
    </ImmersiveAnnotatedRegion>
  )
})

const NextButton = observer(function NextButton({ play }: { play: PaperPlay }) {
  return (
    <button
      className={css.next}
      disabled={!play.canGoOn}
      onPointerDown={(press) => press.preventDefault()}
      onClick={() => void play.next()}
    >
      {play.submitting && <ProgressRing />}
      {play.isLast ? text('提交', 'Submit') : text('下一题', 'Next')}
    </button>
  )
})
