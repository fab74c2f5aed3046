import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { text } from '../../../core/language.ts'
import { PagedList } from '../../../core/paged-list.ts'
import { useController } from '../../../core/registry.ts'
import { QvPageLoading } from '../../../ui/status/page-loading.tsx'
import { Page } from '../../../ui/page/page.tsx'
import { PagedListView } from '../../../ui/refresh-list/paged-list-view.tsx'
import { ActivityIcon } from '../points-label.tsx'
import { LotteryRepository } from './lottery-repository.ts'
import { PrizeRecordCard } from './prize-record-card.tsx'
import css from './prizes-page.module.css'

const fetch = async () => ({ items: await LotteryRepository.records(), hasMore: false })

export const LotteryPrizesPage = observer(function LotteryPrizesPage() {
  const records = useController(() => new PagedList({ fetch }))
  useEffect(() => void records.ensureLoaded(), [records])
  const empty = (
    <div className={css.empty}>
      <ActivityIcon asset="assets/lottery/icons/ic_my_prizes.png" side={72} />
      {text('暂时还没有奖品', 'No prizes yet')}
    </div>
  )
  return (
    <Page
      title={text('我的奖品', 'My Prizes')}
      background="#ffeedd"
      backgroundColor="#f7692f"
      foregroundColor="#fff"
    >
      <PagedListView list={records} insets="16px 16px 4px" waiting={<QvPageLoading />} empty={empty}>
        {(record) => <PrizeRecordCard record={record} />}
      </PagedListView>
    </Page>
  )
})
