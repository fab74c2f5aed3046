import { observer } from 'mobx-react-lite'
import type { ComponentType } from 'react'
import { LoginGuard } from '../../../account/login-guard.ts'
import { text } from '../../../core/language.ts'
import { useLayer } from '../../../core/navigator/navigator-view.tsx'
import { PagedList } from '../../../core/paged-list.ts'
import { ImmersiveAnnotatedRegion } from '../../../core/screen/immersive-region.tsx'
import { QvToast } from '../../../core/screen/toast.ts'
import { LoadFailure, loadFailedText } from '../../../ui/status/load-failure.tsx'
import { QvPageLoading } from '../../../ui/status/page-loading.tsx'
import { PageNote } from '../../../ui/status/page-note.tsx'
import { PagedListView } from '../../../ui/refresh-list/paged-list-view.tsx'
import { QvThumb } from '../../../ui/thumb.tsx'
import { useActivityList } from '../activity-list.ts'
import { ActivityIcon, Chevron, PointsLabel, RecordsEntry } from '../points-label.tsx'
import { openQuizRecords } from '../quizzes/open-quiz-records.ts'
import { refreshFailedText } from '../records-list.tsx'
import { openMySurveys } from '../surveys/open-survey.ts'
import { Hero, heroPictures, StatusScaffold } from './hero.tsx'
import { openPaper, type PaperArguments } from './open-paper.ts'
import css from './paper-list-page.module.css'
import { PaperKind, SurveyVoteRepository } from './survey-vote-repository.ts'
import type { SurveyVoteSummary } from './survey-vote.ts'

interface HeaderProps {
  onRecords: () => unknown
}

const QuizHero = observer(function QuizHero({ onRecords }: HeaderProps) {
  return (
    <div className={css.quizHead}>
      <Hero picture={heroPictures.quiz} title={text('Tavrin港答题', 'Port Quiz')}>
        <div className={css.quizPoints}>
          <PointsLabel coin="assets/circle/quiz/points_coin.png" />
          <RecordsEntry remoteSwitch="show_my_answer_records" onTap={onRecords}>
            <ActivityIcon asset="assets/circle/quiz/history_clock.png" side={16} />
            {text('答题记录', 'Quiz history')}
            <Chevron />
          </RecordsEntry>
        </div>
      </Hero>
    </div>
  )
})

const SurveyHeader = observer(function SurveyHeader({ onRecords }: HeaderProps) {
  return (
    <>
      <Hero picture={heroPictures.surveys}>
        <div className={css.surveyTitle}>
          <h1>{text('文旅调研', 'Tourism survey')}</h1>
          <p>{text('你的意见，让Selvora旅游更美好', 'Your feedback makes travel in Selvora better')}</p>
        </div>
      </Hero>
      <div className={css.surveyPoints}>
        <PointsLabel coin="assets/circle/survey/ic_coins_3d.png" />
        <RecordsEntry remoteSwitch="show_my_surveys" onTap={onRecords}>
          {text('我的调研', 'My surveys')}
          <Chevron />
        </RecordsEntry>
      </div>
    </>
  )
})

/** All in which the two lists differ. */
interface Look {
  mstType: number
  source: string
  background: string
  Header: ComponentType<HeaderProps>
  openRecords: () => Promise<unknown>
  argumentsOf: (paper: SurveyVoteSummary) => PaperArguments
  emptyText: () => string
  refreshFailure: () => string
}

const quizzes: Look = {
  mstType: PaperKind.quiz,
  source: 'tavrin-quiz',
  background: '#f2f7fe',
  Header: QuizHero,
  openRecords: openQuizRecords,
  argumentsOf: ({ id }) => ({ id }),
  emptyText: () => text('暂无答题', 'No quizzes yet'),
  refreshFailure: refreshFailedText,
}

const surveys: Look = {
  mstType: PaperKind.survey,
  source: 'tavrin-survey',
  background: '#f3faf8',
  Header: SurveyHeader,
  openRecords: openMySurveys,
  argumentsOf: ({ id, title, backgroundImage }) => ({
    id,
    source: 'survey',
    title,
    accent: 0xff10b98f,
    accentSoft: 0xffe8f8f4,
    accentTrack: 0xffd7f3ee,
    ...(backgroundImage && { backgroundUrl: backgroundImage }),
  }),
  emptyText: () => text('暂无调研', 'No surveys yet'),
  refreshFailure: loadFailedText,
}

export const TavrinQuizPage = () => <PaperListPage look={quizzes} />
export const TourismSurveyPage = () => <PaperListPage look={surveys} />

function paperList({ mstType, refreshFailure }: Look) {
  const list: PagedList<SurveyVoteSummary> = new PagedList({
    fetch: (page) => SurveyVoteRepository.fetchPage(page, { mstType }),
    onKeptRows: () => list.items?.length && QvToast.show(refreshFailure()),
  })
  return list
}

const PaperListPage = observer(function PaperListPage({ look }: { look: Look }) {
  const layer = useLayer()
  const { list, visit } = useActivityList(() => paperList(look))
  const visitSignedIn = (open: () => Promise<unknown>) =>
    visit(async () => (await LoginGuard.ensureLoggedIn(look.source)) && !layer.leaving && open())

  const failed = list.failure && !list.items?.length
  if (failed || !list.items) {
    return (
      <StatusScaffold>{failed ? <LoadFailure onRetry={list.refresh} /> : <QvPageLoading />}</StatusScaffold>
    )
  }
  return (
    <ImmersiveAnnotatedRegion brightness="dark">
      <section className={css.page} style={{ background: look.background }}>
        <PagedListView
          list={list}
          header={<look.Header onRecords={() => visitSignedIn(look.openRecords)} />}
          insets="0 0 calc(16px + env(safe-area-inset-bottom))"
          empty={<PageNote>{look.emptyText()}</PageNote>}
        >
          {(paper) => (
            <PaperCard paper={paper} onTap={() => visitSignedIn(() => openPaper(look.argumentsOf(paper)))} />
          )}
        </PagedListView>
      </section>
    </ImmersiveAnnotatedRegion>
  )
})

const PaperCard = observer(function PaperCard(props: { paper: SurveyVoteSummary; onTap: () => unknown }) {
  const { title, content, count, headImage } = props.paper
  return (
    <button className={css.paper} onClick={() => void props.onTap()}>
      {headImage && (
        <QvThumb className={css.thumb} source={headImage} width={64} height={64} radius={8} scaleSize />
      )}
      <span className={css.words}>
        <span className={css.title}>{title}</span>
        {content && <span className={css.content}>{content}</span>}
        {count > 0 && (
          <span className={css.count}>
            <ActivityIcon asset="assets/circle/quiz/question_count.png" side={14} />
            {text(`${count}题`, `${count} questions`)}
          </span>
        )}
      </span>
      <ActivityIcon asset="assets/circle/quiz/arrow_circle_blue.png" side={32} />
    </button>
  )
})
