import { observer } from 'mobx-react-lite'
import { AppLanguage, text } from '../../../core/language.ts'
import { QvThumb } from '../../../ui/thumb.tsx'
import { LotteryCatalog, prizeName } from './lottery-catalog.ts'
import type { LotteryPrizeRecord } from './lottery-engine.ts'
import css from './prize-record-card.module.css'

const timeFormat = { dateStyle: 'medium', timeStyle: 'short', hourCycle: 'h23' } as const

export const PrizeRecordCard = observer(function PrizeRecordCard({ record }: { record: LotteryPrizeRecord }) {
  const prize = LotteryCatalog.byId(record.prizeId)
  return (
    <article className={css.card}>
      <QvThumb source={prize.image} width={72} height={72} radius={12} fit="contain" scaleSize />
      <div>
        <h2>{prizeName(prize)}</h2>
        <time>{record.wonAt.toLocaleString(AppLanguage.locale, timeFormat)}</time>
        <p>{text('已加入我的奖品', 'Added to My Prizes')}</p>
      </div>
    </article>
  )
})
