/*
 * Draws the coloured hash and the participant line of a topic. The hash is sized at 0.6 of the
 * given size, so 36 gives 21.6 units, and is hidden from screen readers as mere decoration.
 */
import { observer } from 'mobx-react-lite'
import type { SnapshotTopic } from '../../posts/store/topics.ts'
import { snapshotParticipantLabel } from '../../trade-copy.ts'
import css from './topics.module.css'

/** A hash mark in the topic's colour. */
export const TopicMark = ({ topic, size }: { topic: SnapshotTopic; size: number }) => (
  <span
    className={css.mark}
    style={{ color: topic.color, fontSize: `calc(${size} * var(--px) * 0.6)` }}
    aria-hidden="true"
  >
    #
  </span>
)

export const Participants = observer(function Participants({ topic }: { topic: SnapshotTopic }) {
  // An unknown count draws nothing, whereas a count of zero still gets its label.
  if (topic.participantCount === undefined) return null
  return <small className={css.participants}>{snapshotParticipantLabel(topic.participantCount)}</small>
})
