import { observer } from 'mobx-react-lite'
import { useRef } from 'react'
import { isSameDay } from '../../../core/formats/days.ts'
import { text } from '../../../core/language.ts'
import { QvNavigator } from '../../../core/navigator/navigator.ts'
import { LoadFailure } from '../../../ui/status/load-failure.tsx'
import { PageNote, TextButton } from '../../../ui/status/page-note.tsx'
import { dayLabel } from '../day-label.ts'
import { RecordsList, RecordsPage, useRecords } from '../records-list.tsx'
import type { VoteRecord } from './ballots.ts'
import { openVoteDetail, useClosingWith } from './open-vote.ts'
import { VoteRecordCard } from './vote-record-card.tsx'
import css from './vote-records-page.module.css'
import { VotingRepository } from './voting-repository.ts'
import { TimeLabel } from '../../../ui/time-label.tsx'

export const VoteRecordsPage = observer(function VoteRecordsPage() {
  const list = useRecords('tavrin-vote', VotingRepository.loadRecords, false)
  const changed = useRef(false)
  useClosingWith(() => changed.current)
  const openResults = async ({ activityId }: VoteRecord) => {
    if (!(await openVoteDetail({ activityId, tab: 'results' }))) return
    changed.current = true
    await list.refresh()
  }

  const join = (
    <TextButton onTap={() => QvNavigator.maybePop()}>{text('去参与投票', 'Join a vote')}</TextButton>
  )
  return (
    <div className={css.page}>
      <RecordsPage title={text('我的投票', 'My votes')} background="none" foregroundColor="#1f1f2e">
        <RecordsList
          list={list}
          insets="0 0 calc(16px + env(safe-area-inset-bottom))"
          empty={<PageNote action={join}>{text('还没有投票记录', 'No votes yet')}</PageNote>}
          failed={
            <LoadFailure onRetry={list.refresh}>
              {text('投票记录加载失败，请重试', "Couldn't load your votes. Try again")}
            </LoadFailure>
          }
        >
          {(record, place) => {
            const before = list.items?.[place - 1]
            const beginsDay = !before || !isSameDay(before.votedAt, record.votedAt)
            return (
              <div>
                {beginsDay && (
                  <h2 className={css.day}>
                    <TimeLabel>{() => dayLabel(record.votedAt, { yearFirst: true })}</TimeLabel>
                  </h2>
                )}
                <VoteRecordCard record={record} onOpen={openResults} />
              </div>
            )
          }}
        </RecordsList>
      </RecordsPage>
    </div>
  )
})
