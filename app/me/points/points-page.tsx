import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { MineController } from '../../account/mine-controller.ts'
import { retrySignedIn } from '../../account/retry-signed-in.ts'
import { QvDate } from '../../core/formats/date.ts'
import { text } from '../../core/language.ts'
import { useOwnController } from '../../core/own-controller.ts'
import { PagedList } from '../../core/paged-list.ts'
import { toastUnlessExpired, userText } from '../../core/server/failures.ts'
import { QvPageLoading } from '../../ui/status/page-loading.tsx'
import { TextButton } from '../../ui/status/page-note.tsx'
import { Page } from '../../ui/page/page.tsx'
import { PagedListView } from '../../ui/refresh-list/paged-list-view.tsx'
import { ListEmpty, ListFailure } from '../lists/mine-list-view.tsx'
import { formatMineCount, mineStatusLabel } from '../mine-wording.ts'
import css from './points-page.module.css'
import { MineScoreFailure, MineScoreRepository, type MineScoreRecord } from './score-repository.ts'
import { TimeLabel } from '../../ui/time-label.tsx'

const title = () => text('积分中心', 'Points')
const retryText = () => text('点击重试', 'Retry')

const failureText = (error: unknown) =>
  error instanceof MineScoreFailure && error.kind === 'network'
    ? text(error.message, 'Network error. Try again later.')
    : userText(error, text('加载失败，请重试', "Couldn't load. Try again."))

const newLedger = () =>
  new PagedList({
    fetch: MineScoreRepository.fetchPage,
    onKeptRows: (error) => toastUnlessExpired(failureText(error)),
  })

/** The total and the ledger fail apart, and a pull refreshes both. */
export const MinePointsPage = observer(function MinePointsPage() {
  const ledger = useOwnController(newLedger)
  const refresh = () => {
    void MineController.ensure().refreshUserAndPoints()
    return ledger.refresh()
  }
  useEffect(() => void refresh(), [ledger])

  const { items = [], hasMore } = ledger
  return (
    <Page title={title()}>
      <Summary />
      <PagedListView
        list={ledger}
        onRefresh={items.length || hasMore ? refresh : undefined}
        insets="0 calc(16 * var(--px)) calc(env(safe-area-inset-bottom) + 16px)"
        header={items.length > 0 && <h2 className={css.heading}>{text('积分明细', 'Points history')}</h2>}
        waiting={<QvPageLoading />}
        failed={
          <ListFailure onRetry={() => retrySignedIn(ledger.refresh)} retryText={retryText()}>
            {failureText(ledger.error)}
          </ListFailure>
        }
        empty={<ListEmpty title={text('暂无积分明细', 'No points history yet')} />}
      >
        {(record, i) => <ScoreTile record={record} isLast={i === items.length - 1} />}
      </PagedListView>
    </Page>
  )
})

const Summary = observer(function Summary() {
  const mine = MineController.ensure()
  const { points, pointsError } = mine
  if (pointsError) {
    return (
      <div className={css.lost} role="alert">
        <span>{pointsError}</span>
        <TextButton onTap={() => mine.refreshUserAndPoints()}>{retryText()}</TextButton>
      </div>
    )
  }
  return (
    <div className={css.summary}>
      <span>{mineStatusLabel(points?.caption ?? '可用积分')}</span>
      <strong>{points?.available === undefined ? '—' : formatMineCount(points.available)}</strong>
      <img src="/assets/mine/icon_points.png" alt="" />
    </div>
  )
})

const ScoreTile = observer(function ScoreTile(props: { record: MineScoreRecord; isLast: boolean }) {
  const { reason, time, amount, amountLabel } = props.record
  return (
    <div className={props.isLast ? css.lastTile : css.tile}>
      <span className={css.reason}>{reason || title()}</span>
      {time && (
        <time>
          <TimeLabel>{() => QvDate.friendlyTime(time)}</TimeLabel>
        </time>
      )}
      <strong className={amount < 0 ? css.spent : css.gained}>{amountLabel}</strong>
    </div>
  )
})
