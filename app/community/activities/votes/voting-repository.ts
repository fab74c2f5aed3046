import { KeptMap } from '../../../core/kept-map.ts'
import type { ListPage } from '../../../core/paged-list.ts'
import { ApiFailure } from '../../../core/server/failures.ts'
import { signInScope } from '../../../core/sign-in-scope.ts'
import { LaggingCounts } from '../../../personal/marks/lagging-counts.ts'
import { localDay, pageOfRecords } from '../kept-state.ts'
import { TavrinPoints } from '../points.ts'
import { Ballots, latestVotesFirst, type VoteRecord } from './ballots.ts'
import {
  CivilizationVoteException,
  CivilizationVoteRepository,
  type CivilizationVoteTopic,
} from './civilization-vote-repository.ts'

const mostCandidatePages = 21

const voteCounts = new LaggingCounts()

/** Who was to get a vote that has no answer. The app may have been closed while it was on its way. */
const unanswered = new KeptMap<string>('unanswered_votes')

export interface VotingCandidateView {
  id: string
  /** What the vote is cast for. */
  userId: string
  name: string
  intro: string
  mediaUrl: string
  votes: number
  /** The place in the server's list, from 0. */
  order: number
  canVote: boolean
}

export interface VotingDetailView extends Omit<CivilizationVoteTopic, 'bizId' | 'maxVotesPerDay'> {
  activityId: string
  /** Only shown: the phone allows one vote a day whatever it says. */
  dailyLimit: number
  /** In the server's order. */
  candidates: VotingCandidateView[]
  /** Who got today's vote. */
  votedCandidateId?: string
  points: number
}

export const ranked = ({ candidates }: VotingDetailView) =>
  candidates.toSorted((a, b) => b.votes - a.votes || a.order - b.order)

export const totalVotes = ({ candidates }: VotingDetailView) =>
  candidates.reduce((sum, { votes }) => sum + votes, 0)

export type VoteSubmitStatus = 'success' | 'missing' | 'usedUp' | 'closed' | 'failed'

export interface VoteSubmitResult {
  status: VoteSubmitStatus
  view?: VotingDetailView
  message?: string
}

/** The server's activities joined with the ballots on the phone. */
export const VotingRepository = {
  /** Fails also when a page of candidates does: a ranking of some of them would be wrong. */
  async loadDetail(id: string): Promise<VotingDetailView> {
    const { bizId, maxVotesPerDay, ...topic } = await CivilizationVoteRepository.fetchTopic(id)
    const candidates = await candidatesOf(bizId)
    const ballots = new Ballots()
    const available = TavrinPoints.availableOrNull
    return {
      ...topic,
      activityId: bizId,
      dailyLimit: Math.max(maxVotesPerDay, 1),
      candidates,
      votedCandidateId: ballots.votedToday(bizId),
      points: available === undefined ? 0 : available + ballots.read().rewardCredited,
    }
  },

  /** The phone notes a vote only once the server has taken it, and counts it on the given view. Never fails. */
  async submit(candidate: VotingCandidateView, view: VotingDetailView): Promise<VoteSubmitResult> {
    if (!candidate.userId) return { status: 'missing' }
    const { activityId } = view
    const ballots = new Ballots()
    if (ballots.votedToday(activityId)) return { status: 'usedUp', view }
    if (!view.isOpen) return { status: 'closed', view }
    const ballot = `${signInScope('anonymous')} ${localDay()} ${activityId}`
    const tried = view.candidates.find(({ id }) => id === unanswered.get(ballot))
    // Of several without an answer, the first has counted.
    if (!tried) unanswered.set(ballot, candidate.id)
    try {
      const message = await CivilizationVoteRepository.vote(activityId, candidate.userId)
      ballots.add(recordOf(candidate, view))
      return { status: 'success', view: viewWithVote(view, candidate), message }
    } catch (error) {
      if (!(error instanceof CivilizationVoteException)) return { status: 'failed', view }
      const status = statusOf(error.message)
      const isFirstRefused = !tried && error.cause instanceof ApiFailure
      if (status !== 'failed' || isFirstRefused) unanswered.delete(ballot)
      if (status !== 'usedUp' || !tried) return { status, view, message: error.message }
      // The vote before has arrived, and only its answer was lost.
      ballots.add(recordOf(tried, view))
      const counted = { ...view, votedCandidateId: tried.id }
      return { status: tried.id === candidate.id ? 'success' : 'usedUp', view: counted }
    }
  },

  /** Pages count from 1. */
  async loadRecords(page: number): Promise<ListPage<VoteRecord>> {
    return pageOfRecords(latestVotesFirst(new Ballots().read().records), page)
  },
}

async function candidatesOf(activityId: string): Promise<VotingCandidateView[]> {
  let last = await CivilizationVoteRepository.fetchItems(activityId)
  const items = [...last.items]
  for (let pages = 1; last.hasMore && pages < mostCandidatePages; pages++) {
    last = await CivilizationVoteRepository.fetchItems(activityId, { page: last.page + 1 })
    if (!last.items.length) break
    items.push(...last.items)
  }
  return items.map(({ optionId, totalVotes, confirmStatus, ...item }, order) => {
    const id = optionId || item.userId
    const votes = voteCounts.take(`${activityId} ${id}`, totalVotes)
    return { ...item, id, votes, order, canVote: confirmStatus === 0 }
  })
}

function recordOf(candidate: VotingCandidateView, view: VotingDetailView): VoteRecord {
  const id = crypto.randomUUID()
  return {
    id,
    activityId: view.activityId,
    candidateId: candidate.id,
    votes: 1,
    votedAt: new Date(),
    requestId: id,
    activityTitle: view.title,
    candidateName: candidate.name,
    candidateIntro: candidate.intro,
    coverUrl: candidate.mediaUrl,
    endsAt: view.endsAt,
  }
}

function viewWithVote(view: VotingDetailView, { id, votes }: VotingCandidateView): VotingDetailView {
  voteCounts.put(`${view.activityId} ${id}`, votes + 1, true)
  const candidates = view.candidates.map((one) => (one.id === id ? { ...one, votes: votes + 1 } : one))
  return { ...view, votedCandidateId: id, candidates }
}

/** The server tells why it refuses in words only. */
function statusOf(refusal: string): VoteSubmitStatus {
  if (/次数|已投|用完|上限/.test(refusal)) return 'usedUp'
  if (/结束|关闭/.test(refusal)) return 'closed'
  return /不存在|无效/.test(refusal) ? 'missing' : 'failed'
}
