/*
 * Shows one voting activity with its cover, vote total, rules and two tabs, one for voting and one
 * for the ranking. A single `VoteDetail` holds the view and the chosen tab; the parts below read
 * from it and send taps back to it. The view arrives by loading, so the frame and back button
 * appear first and the rest follows. On leaving, the page answers whether a vote has changed
 * something.
 */
import { observer } from 'mobx-react-lite'
import { text } from '../../../core/language.ts'
import { useArguments, useLayer } from '../../../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../../../core/navigator/navigator.ts'
import { useController } from '../../../core/registry.ts'
import { fieldText } from '../../../core/server/fields.ts'
import { LoadFailure } from '../../../ui/status/load-failure.tsx'
import { QvPageLoading } from '../../../ui/status/page-loading.tsx'
import { PageNote } from '../../../ui/status/page-note.tsx'
import { QvRefreshList } from '../../../ui/refresh-list/refresh-list.tsx'
import { Sheet, SheetGrip, showSheet } from '../../../ui/modals/sheet.tsx'
import { QvThumb } from '../../../ui/thumb.tsx'
import { HeroBack } from '../hero-back.tsx'
import { PersonCard, ResultCard } from './candidate-cards.tsx'
import { useClosingWith, type VoteDetailArguments } from './open-vote.ts'
import { Tab, TabList } from '../../../ui/tabs/tab-list.tsx'
import css from './vote-detail-page.module.css'
import { VoteDetail, type VoteTab } from './vote-detail.ts'
import { activitiesFailedText, countText, endedText, TimeLeft, votingOverText } from './vote-labels.tsx'
import { ranked, totalVotes, type VotingDetailView } from './voting-repository.ts'

type Props = { detail: VoteDetail; view: VotingDetailView }

export const VoteDetailPage = observer(function VoteDetailPage() {
  const layer = useLayer()
  const { activityId, tab } = useArguments<VoteDetailArguments>()
  // Arguments are checked before use: only the exact word 'results' opens that tab, and anything
  // else opens the candidates.
  const detail = useController(
    () => new VoteDetail(layer, fieldText(activityId), tab === 'results' ? tab : 'candidates'),
  )
  // Passed as a function so that `changed` is read when the page closes, not when it first
  // renders.
  useClosingWith(() => detail.changed)

  // The view is tested before `loading`, so a reload leaves the shown page in place. The loading
  // and failure screens appear only while there is no view.
  const { view } = detail
  return (
    <section className={css.page} aria-label={view?.title}>
      <Header view={view} />
      {view ? (
        <>
          <Summary view={view} />
          <Tabs detail={detail} />
          {detail.tab === 'results' ? (
            <ResultList view={view} />
          ) : (
            <CandidateList detail={detail} view={view} />
          )}
          <BottomBar detail={detail} view={view} />
        </>
      ) : detail.loading ? (
        <QvPageLoading />
      ) : (
        <LoadFailure onRetry={detail.load}>{activitiesFailedText()}</LoadFailure>
      )}
    </section>
  )
})

/**
 * A function, so the language is looked up at each use and not once when the module loads.
 */
const rulesText = () => text('活动规则', 'Rules')
const limitInEnglish = ({ dailyLimit }: VotingDetailView) => `${dailyLimit} vote per person each day`

const Header = observer(function Header({ view }: { view?: VotingDetailView }) {
  // `view!` holds because the button that calls this is rendered only with a view. The sheet keeps
  // the view of the moment it was opened.
  const showRules = () => showSheet(() => <RulesSheet view={view!} />)
  return (
    <header className={view?.coverUrl ? css.cover : css.bare}>
      {view?.coverUrl && (
        <QvThumb className={css.picture} source={view.coverUrl} placeholderColor="#cdb8f2" />
      )}
      <HeroBack />
      {view && (
        <button className={css.rules} onClick={showRules}>
          <span>{rulesText()}</span>
        </button>
      )}
    </header>
  )
})

/**
 * Chinese puts a word before the number where English has none, hence the empty English text.
 */
const Summary = observer(function Summary({ view }: { view: VotingDetailView }) {
  return (
    <p className={css.summary}>
      {text('累计', '')}
      <b>{countText(totalVotes(view))}</b>
      {text('票', ' votes')} · <TimeLeft endsAt={view.endsAt} />
    </p>
  )
})

const Tabs = observer(function Tabs({ detail }: { detail: VoteDetail }) {
  // One name serves both the comparison and the selection, so a tab cannot highlight one list and
  // open another.
  const tab = (name: VoteTab, label: string) => (
    <Tab selected={detail.tab === name} onClick={() => detail.select(name)}>
      {label}
    </Tab>
  )
  return (
    <TabList className={css.tabs}>
      {tab('candidates', text('候选人', 'Candidates'))}
      {tab('results', text('投票结果', 'Results'))}
    </TabList>
  )
})

/**
 * Gives false when there are candidates: `||` then goes on to the list, and as a child it renders
 * nothing.
 */
const nobody = (view: VotingDetailView) =>
  !view.candidates.length && <PageNote>{text('暂时没有候选人', 'No candidates yet')}</PageNote>

const CandidateList = observer(function CandidateList({ detail, view }: Props) {
  return (
    nobody(view) || (
      <QvRefreshList
        storageKey="candidates"
        insets="8px 0 0"
        itemCount={view.candidates.length}
        itemBuilder={(i) => <PersonCard detail={detail} view={view} candidate={view.candidates[i]!} />}
      />
    )
  )
})

const ResultList = observer(function ResultList({ view }: { view: VotingDetailView }) {
  // Ranking and total come from the same view, so the shares on the cards match the order shown.
  const [ranking, total] = [ranked(view), totalVotes(view)]
  return (
    <QvRefreshList
      storageKey="results"
      header={
        <div className={css.rankingHead}>
          <h2>{text('当前排名', 'Current ranking')}</h2>
          <span>{view.isOpen ? text('投票进行中', 'Voting open') : endedText()}</span>
        </div>
      }
      itemCount={ranking.length}
      itemBuilder={(i) => {
        // The index stays below `itemCount`, which is the length of this same ranking, so the
        // entry exists.
        const candidate = ranking[i]!
        // Before today's vote `votedCandidateId` is undefined, which matches no candidate's id, so
        // no card is marked. The rank below is the position plus 1, so candidates with equal votes
        // still get successive numbers.
        const voted = candidate.id === view.votedCandidateId
        return (
          <ResultCard
            key={`by ${candidate.order}`}
            candidate={candidate}
            rank={i + 1}
            total={total}
            voted={voted}
          />
        )
      }}
      trailing={
        <>
          {nobody(view)}
          <p className={css.note}>
            {view.isOpen ? text('投票尚未结束', 'Voting is still open') : votingOverText()}
          </p>
        </>
      }
    />
  )
})

const BottomBar = observer(function BottomBar({ detail, view }: Props) {
  const { isOpen, dailyLimit, votedCandidateId } = view
  // The button is absent on the candidates tab of an open activity, so "open" here means the
  // results tab, and a tap switches back. Once voting is over it leaves the page by way of
  // `maybePop`, which lets the back guard hand over the answer.
  const goBack = () => (isOpen ? detail.select('candidates') : QvNavigator.maybePop())
  // The number left goes from `dailyLimit` straight to 0 after today's vote, in step with
  // `canVoteFor`, which then refuses further ones.
  return (
    <footer className={css.bar}>
      {isOpen && detail.tab === 'candidates' ? (
        <>
          <p>
            {text('今日剩余', 'Left today')} <b>{votedCandidateId ? 0 : dailyLimit}</b> {text('票', 'votes')}
          </p>
          <small>{text(`每人每天限投${dailyLimit}票`, limitInEnglish(view))}</small>
        </>
      ) : (
        <button className={css.wide} onClick={goBack}>
          {isOpen ? text('返回投票', 'Back to voting') : text('返回活动列表', 'Back to activities')}
        </button>
      )}
    </footer>
  )
})

/**
 * Both texts are optional, but the line with the daily limit always appears, so the sheet is never
 * blank.
 */
const RulesSheet = observer(function RulesSheet({ view }: { view: VotingDetailView }) {
  return (
    <Sheet className={css.sheet} label={rulesText()}>
      <SheetGrip className={css.grip}>
        <h2>{rulesText()}</h2>
        <TimeLeft endsAt={view.endsAt} />
      </SheetGrip>
      <div className={css.rulesText}>
        {view.gameIntro && <p>{view.gameIntro}</p>}
        {view.ruleIntro && <p>{view.ruleIntro}</p>}
        <p className={css.limit}>{text(`每人每天可投${view.dailyLimit}票`, limitInEnglish(view))}</p>
      </div>
    </Sheet>
  )
})
