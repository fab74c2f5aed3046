/*
 * Lists the user's own tips under one tab for all and one for each status. A CountedList fetches
 * them through the repository, narrowed by the chosen tab's status. Tapping a card opens the tip's
 * page, and afterwards that single row is brought in line with the copy that the store holds,
 * without fetching the list again.
 */
import { observer } from 'mobx-react-lite'
import { useCallback } from 'react'
import { useOwnController } from '../../core/own-controller.ts'
import { PageNote, TextButton } from '../../ui/status/page-note.tsx'
import { MinePage } from '../mine-page.tsx'
import { CountedList } from '../posts/counted-list.ts'
import { openTipDetail, openTipForm, type TipPlace } from './open-tip.ts'
import { TipReportCard } from './tip-card.tsx'
import { tipStatuses, tipStatusWords, type TipReport, type TipReportStatus } from './tip-report.ts'
import { TipReportRepository } from './tip-repository.ts'

type OwnTips = CountedList<TipReport, TipReportStatus | undefined>

/**
 * The first tab has no status, so its filter is undefined and leaves no status out.
 */
const tabs = [{ label: '全部' }, ...tipStatuses.map((status) => ({ status, label: tipStatusWords[status] }))]

/** The user's own tips by their status. */
export const TipMyReportsPage = observer(function TipMyReportsPage() {
  const list = useOwnController<OwnTips>(
    (before) => new CountedList(TipReportRepository.fetchMyReports, before?.filter),
  )
  const open = useCallback(
    async ({ id }: TipReport, place?: TipPlace) => {
      await openTipDetail(id, place)
      // This must wait for the push to end, since the tip changes while its page is open.
      takeSample(list, id)
    },
    [list],
  )
  return (
    <MinePage
      noun="爆料"
      action={{ label: '我要爆料', onTap: openTipForm }}
      tabs={tabs}
      list={list}
      storageKey="tavrin_tip_mine"
      empty={<PageNote action={<TextButton onTap={openTipForm}>我要爆料</TextButton>}>暂无爆料记录</PageNote>}
    >
      {(tip) => <TipReportCard report={tip} onOpen={open} />}
    </MinePage>
  )
})

/**
 * Only a difference in one of these fields replaces a row.
 */
const changing = ['status', 'progressText', 'content', 'viewCount', 'commentCount'] as const

/** A tip that the store holds may have changed meanwhile, or left the chosen status. */
function takeSample(list: OwnTips, id: string) {
  const copy = TipReportRepository.peek(id)
  const listed = list.items?.find((tip) => tip.id === id)
  if (!copy || !listed) return
  // With the filter "pending" and a copy that is now "following", the row goes and a total of 5
  // becomes 4. Without a filter a new status only replaces the row.
  if (list.filter && list.filter !== copy.status) {
    list.remove(listed)
    list.total = Math.max(list.total - 1, 0)
  } else if (changing.some((field) => copy[field] !== listed[field])) {
    list.items = list.items?.map((tip) => (tip === listed ? copy : tip))
  }
}
