/*
 * Draws a candidate in two forms on one shared card: with a vote button, or with rank and share of
 * the votes. The button takes its state from the `VoteDetail` and its words from the view, so both
 * follow a vote or a reload. The result form gets rank, total and the voted mark from its caller
 * and computes just the share.
 */
import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { text } from '../../../core/language.ts'
import { useOneAtATime } from '../../../ui/one-at-a-time.ts'
import { QvThumb } from '../../../ui/thumb.tsx'
import css from './candidate-cards.module.css'
import type { VoteDetail } from './vote-detail.ts'
import { countText, endedText, usedUpText, voteText } from './vote-labels.tsx'
import type { VotingCandidateView, VotingDetailView } from './voting-repository.ts'

/**
 * The order decides: an ended activity says so even on the candidate voted for. While it is open,
 * today's vote marks that candidate as voted and the others as used up. Only then does the
 * candidate's own `canVote` count.
 */
function actionLabel({ id, canVote }: VotingCandidateView, view: VotingDetailView) {
  if (!view.isOpen) return endedText()
  if (view.votedCandidateId) return view.votedCandidateId === id ? text('已投票', 'Voted') : usedUpText()
  return canVote ? view.voteButtonText || voteText() : endedText()
}

export const PersonCard = observer(function PersonCard(props: {
  detail: VoteDetail
  view: VotingDetailView
  candidate: VotingCandidateView
}) {
  const { detail, view, candidate } = props
  // `canVoteFor` is false while a vote is under way, so one tap disables the buttons of the other
  // candidates too.
  const action = (
    <button
      className={css.action}
      disabled={!detail.canVoteFor(candidate)}
      onClick={useOneAtATime(() => detail.vote(candidate))}
    >
      <span>{actionLabel(candidate, view)}</span>
    </button>
  )
  return <CandidateCard candidate={candidate} besideVotes={action} />
})

export const ResultCard = observer(function ResultCard(props: {
  candidate: VotingCandidateView
  rank: number
  total: number
  voted: boolean
}) {
  const { candidate, rank, total, voted } = props
  // 1 of 3 votes gives '33.3', and a total of 0 gives '0.0' instead of dividing by zero. The same
  // text serves as label and bar width, so they agree.
  const share = (total ? (candidate.votes * 100) / total : 0).toFixed(1)
  return (
    <CandidateCard
      candidate={candidate}
      besideName={
        <span className={css.badge} data-rank={rank}>
          {text(`第${rank}名`, `No. ${rank}`)}
        </span>
      }
      besideVotes={voted && <span className={css.badge}>{text('今日已投', 'Voted today')}</span>}
    >
      <p className={css.share}>
        <span>{text(`得票占比 ${share}%`, `${share}% of votes`)}</span>
        <i style={{ backgroundSize: `${share}% 100%` }} />
      </p>
    </CandidateCard>
  )
})

/**
 * The cards above may use this constant before its definition, as they reach for it only when they
 * render.
 */
const CandidateCard = observer(function CandidateCard(props: {
  candidate: VotingCandidateView
  besideName?: ReactNode
  besideVotes: ReactNode
  children?: ReactNode
}) {
  const { name, intro, mediaUrl, votes } = props.candidate
  return (
    <article className={css.card} aria-label={name}>
      <QvThumb source={mediaUrl} width={112} height={120} radius={8} placeholderColor="#ede7ff" scaleSize />
      <div className={css.column}>
        <div className={css.line}>
          <h3 className={css.name}>{name}</h3>
          {props.besideName}
        </div>
        {intro && <p className={css.intro}>{intro}</p>}
        <div className={css.votes}>
          <span>
            <b>{countText(votes)}</b> {text('票', 'votes')}
          </span>
          {props.besideVotes}
        </div>
        {props.children}
      </div>
    </article>
  )
})
