import type { VoteRecord } from './ballots.ts'
import { VoteRecordCard } from './vote-record-card.tsx'
import { VotingCatalog } from './voting-catalog.ts'

const card = (activityId: string, candidateId: string, rest?: Partial<VoteRecord>) => {
  const ids = { id: candidateId, requestId: candidateId, activityId, candidateId }
  const blank = { activityTitle: '', candidateName: '', candidateIntro: '', coverUrl: '' }
  const record = { ...ids, ...blank, votes: 1, votedAt: new Date(), ...rest }
  return <VoteRecordCard key={candidateId} record={record} onOpen={() => {}} />
}

export const DemoRecords = () =>
  ['role_models', 'practice'].flatMap((id) =>
    VotingCatalog.activitySpec(id)!.candidates.map(({ key }) => card(id, key)),
  )

export const EndedAndUnknown = () =>
  card('4021', '17', { votedAt: new Date(2025, 11, 31, 9), endsAt: new Date(2026, 0, 7) })
