import { useBackGuard, useLayer } from '../../../core/navigator/navigator-view.tsx'
import { QvNavigator } from '../../../core/navigator/navigator.ts'

export interface VoteDetailArguments {
  activityId: string
  title?: string
  tab?: 'results'
}

/** Both answer whether a vote has changed something. */
export const openVoteDetail = async (args: VoteDetailArguments) =>
  (await QvNavigator.push('/tavrin-vote-detail', args)) === true

export const openVoteRecords = async () => (await QvNavigator.push('/tavrin-vote-records')) === true

/** Lets those pages give their answer on every way back. */
export function useClosingWith(changed: () => boolean) {
  const layer = useLayer()
  useBackGuard(() => {
    QvNavigator.close(layer, changed())
    return true
  })
}
