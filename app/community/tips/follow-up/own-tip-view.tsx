/*
 * Turns the state of an OwnTip into a loading view, a retry, the caller's content or a note of
 * refusal. The children are a function, so their content is built only once there is a follow-up
 * to give it.
 */
import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { QvPageLoading } from '../../../ui/status/page-loading.tsx'
import { PageNote, RetryNote } from '../../../ui/status/page-note.tsx'
import { refusalOf, type TipFollowUp } from '../store/records.ts'
import type { OwnTip } from './own-tip.ts'

/** What is made of the follow-up, or why there is none. */
export const OwnTipView = observer(function OwnTipView(props: {
  tip: OwnTip
  children: (followUp: TipFollowUp) => ReactNode
}) {
  // restart can be taken off the tip because it is an arrow function in a field and keeps its
  // this.
  const { state, followUp, result, restart } = props.tip
  if (state === 'loading') return <QvPageLoading />
  if (state === 'failed') return <RetryNote onRetry={restart} />
  return followUp ? props.children(followUp) : <PageNote>{refusalOf(result?.access)}</PageNote>
})
