import { observer } from 'mobx-react-lite'
import { text } from '../../../core/language.ts'
import { QvThumb } from '../../../ui/thumb.tsx'
import { dayAndTime } from '../day-label.ts'
import { ActivityIcon } from '../points-label.tsx'
import type { VoteRecord } from './ballots.ts'
import { endedText } from './vote-labels.tsx'
import css from './vote-record-card.module.css'
import { VotingCatalog } from './voting-catalog.ts'
import { TimeLabel } from '../../../ui/time-label.tsx'
import { now } from '../../../core/formats/now.ts'

/** What a record lacks comes from the catalogue, where that knows its activity. */
export const VoteRecordCard = observer(function VoteRecordCard(props: {
  record: VoteRecord
  onOpen: (record: VoteRecord) => unknown
}) {
  const { record, onOpen } = props
  const activity = VotingCatalog.activitySpec(record.activityId)
  const candidate = activity?.candidates.find(({ key }) => key === record.candidateId)
  const endsAt = record.endsAt ?? activity?.endsAt
  const isOpen = !endsAt || now() < endsAt
  return (
    <article className={css.card} onClick={() => void onOpen(record)}>
      <header>
        <h3>{record.activityTitle || activity?.title || record.activityId}</h3>
        <span className={css.status} data-open={isOpen}>
          {isOpen ? text('进行中', 'Ongoing') : endedText()}
        </span>
      </header>
      <div className={css.target}>
        <QvThumb
          source={record.coverUrl || candidate?.imageAsset || ''}
          width={76}
          height={76}
          radius={8}
          placeholderColor="#ede7ff"
          scaleSize
        />
        <div className={css.column}>
          <h4 className={css.name}>{record.candidateName || candidate?.name || record.candidateId}</h4>
          <p className={css.role}>{record.candidateIntro || candidate?.role}</p>
          <p>
            {text('已投', 'Cast')} <b>{record.votes}</b> {text('票', 'vote')}
          </p>
        </div>
      </div>
      <footer>
        <time>
          <TimeLabel>{() => dayAndTime(record.votedAt, { yearFirst: true })}</TimeLabel>
        </time>
        <button>
          {text('查看结果', 'View results')}
          <ActivityIcon asset="assets/voting/icons/icon_chevron_right_purple.png" side={12} />
        </button>
      </footer>
    </article>
  )
})
