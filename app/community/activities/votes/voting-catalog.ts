import { text } from '../../../core/language.ts'
import type { VotingActivityStatus } from './civilization-vote-repository.ts'

export interface VotingCandidateSpec {
  key: string
  name: string
  role: string
  imageAsset: string
  baseVotes: number
  order: number
  isPerson: boolean
}

export interface VotingActivitySpec {
  title: string
  endsAt: Date
  status: VotingActivityStatus
  candidates: VotingCandidateSpec[]
}

const person = (key: string, name: string, role: string, baseVotes: number) => ({
  key,
  name,
  role,
  imageAsset: `assets/voting/detail/candidate_${key}.jpg`,
  baseVotes,
  isPerson: true,
})

const running = (title: string, days: number, candidates: Omit<VotingCandidateSpec, 'order'>[]) => ({
  title,
  endsAt: new Date(Date.now() + days * 86_400_000),
  status: 'open' as const,
  candidates: candidates.map((candidate, order) => ({ ...candidate, order })),
})

/** The two demo activities, in the app's language. Their records were stored without texts or pictures. */
export const VotingCatalog = {
  activitySpec(id: string): VotingActivitySpec | undefined {
    if (id === 'role_models')
      return running(text('寻找身边的文明榜样', 'Role models around you'), 3, [
        person('lin_haiyan', text('林海燕', 'Lin Haiyan'), text('社区志愿者', 'Community volunteer'), 856),
        person('zhou_dechang', text('周德昌', 'Zhou Dechang'), text('文明劝导员', 'Civic guide'), 642),
        person(
          'fu_xiaoman',
          text('符小满', 'Fu Xiaoman'),
          text('邻里守望志愿者', 'Neighborhood watch volunteer'),
          512,
        ),
      ])
    if (id === 'practice')
      return running(text('最美文明实践场景', 'Best civilized moments'), 5, [
        {
          key: 'coast_cleanup',
          name: text('海岸清洁行动', 'Coastal cleanup'),
          role: text('文明实践场景', 'Civilized practice'),
          imageAsset: 'assets/voting/detail/scene_coast_cleanup.jpg',
          baseVotes: 628,
          isPerson: false,
        },
      ])
    return undefined
  },
}
