/*
 * Stores a signed-in user's votes on the phone: a history of records, and the latest ballot for
 * each activity. `add` updates both in one change, so they cannot drift apart, and `votedToday`
 * consults just the ballot. A ballot is not removed when the day ends; its day simply stops
 * matching.
 */
import { parseDateTime } from '../../../core/formats/date-parsing.ts'
import { QvDate } from '../../../core/formats/date.ts'
import { fieldNumber, fieldText, isFields, readRows, type Fields } from '../../../core/server/fields.ts'
import { keptState, localDay, newestFirst } from '../kept-state.ts'

/** A vote, with the texts and the picture of that time. */
export interface VoteRecord {
  id: string
  activityId: string
  candidateId: string
  votes: number
  votedAt: Date
  requestId: string
  activityTitle: string
  candidateName: string
  candidateIntro: string
  coverUrl: string
  /** The activity's end; older records lack it. */
  endsAt?: Date
}

/** The last vote in an activity. */
interface Ballot {
  /**
   * Has the form that `localDay` gives, as the two are compared as text.
   */
  day: string
  votedCandidateId: string | null
  requestId: string | null
}

/**
 * The records grow with each vote, while `activities` holds one ballot per activity id.
 */
interface AccountState {
  rewardCredited: number
  demoSeeded: boolean
  records: VoteRecord[]
  activities: Map<string, Ballot>
}

/**
 * Each part is read by itself, so a damaged counter becomes 0 and a ballot that is no object is
 * dropped while the rest survives.
 */
const kept = keptState(
  'vote',
  ({ rewardCredited, demoSeeded, records, activities }): AccountState => {
    const ballots = Object.entries(isFields(activities) ? activities : {})
    return {
      rewardCredited: Number.isInteger(rewardCredited) ? Number(rewardCredited) : 0,
      demoSeeded: demoSeeded === true,
      records: mergeVoteRecords([], readRows(records, readRecord)),
      activities: new Map(ballots.flatMap(([id, one]) => (isFields(one) ? [[id, readBallot(one)]] : []))),
    }
  },
  (state) => ({
    ...state,
    records: state.records.map(writeRecord),
    activities: Object.fromEntries(state.activities),
  }),
)

/** What the phone keeps of the votes of whoever is signed in when this is made. */
export class Ballots {
  /**
   * Fixed when the instance is made, so its reads and writes stay with that owner even if another
   * user signs in later.
   */
  readonly #owner = kept.owner

  read() {
    return kept.of(this.#owner)
  }

  /** The candidate who got today's vote in an activity. */
  votedToday(activityId: string) {
    const ballot = this.read().activities.get(activityId)
    // `||` turns both a ballot of another day and a null candidate into undefined.
    return (ballot?.day === localDay() && ballot.votedCandidateId) || undefined
  }

  /**
   * The new ballot replaces an earlier one of the same activity, because the last entry for a key
   * wins in a `Map`.
   */
  add(record: VoteRecord) {
    const { activityId, candidateId, requestId } = record
    const ballot = { day: localDay(), votedCandidateId: candidateId, requestId }
    kept.change(
      (state) => ({
        ...state,
        records: [...state.records, record],
        activities: new Map([...state.activities, [activityId, ballot]]),
      }),
      this.#owner,
    )
  }
}

/** Of records with one id the first stays. */
function mergeVoteRecords(current: VoteRecord[], further: VoteRecord[]) {
  const known = new Set<string>()
  // `add` returns the set, which is truthy, so the filter tests and remembers an id in one step:
  // ids a, b, a leave a, b.
  return [...current, ...further].filter(({ id }) => !known.has(id) && known.add(id))
}

/**
 * `toSorted` returns a new array and leaves the kept records in their stored order.
 */
export const latestVotesFirst = (records: VoteRecord[]) =>
  records.toSorted(newestFirst(({ votedAt }) => votedAt))

const readBallot = (stored: Fields): Ballot => ({
  day: fieldText(stored.day),
  votedCandidateId: fieldText(stored.votedCandidateId) || null,
  requestId: fieldText(stored.requestId) || null,
})

/**
 * A record needs its three ids, the request id, a vote count and a readable time; otherwise the
 * result is undefined. A count of 0 is accepted, and the descriptive texts may be empty.
 */
function readRecord(stored: Fields): VoteRecord | undefined {
  const textOf = (name: keyof VoteRecord) => fieldText(stored[name])
  const ids = { id: textOf('id'), activityId: textOf('activityId'), candidateId: textOf('candidateId') }
  const requestId = textOf('requestId')
  const votes = fieldNumber(stored.votes)
  const votedAt = parseDateTime(textOf('votedAt'))
  if (Object.values(ids).includes('') || !requestId || votes === undefined || !votedAt) return undefined
  return {
    ...ids,
    votes,
    votedAt,
    requestId,
    activityTitle: textOf('activityTitle'),
    candidateName: textOf('candidateName'),
    candidateIntro: textOf('candidateIntro'),
    coverUrl: textOf('coverUrl'),
    endsAt: parseDateTime(textOf('endsAt')),
  }
}

/**
 * Dates are written as text for `readRecord` to parse; an absent end stays undefined.
 */
const writeRecord = (record: VoteRecord) => ({
  ...record,
  votedAt: QvDate.localIso(record.votedAt),
  endsAt: record.endsAt && QvDate.localIso(record.endsAt),
})
