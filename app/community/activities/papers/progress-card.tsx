import { observer } from 'mobx-react-lite'
import type { CSSProperties } from 'react'
import { text } from '../../../core/language.ts'
import { PointsLabel } from '../points-label.tsx'
import css from './progress-card.module.css'

export const questionNumber = (index: number) => String(index + 1).padStart(2, '0')

interface Props {
  index: number
  count: number
  coin: string
  coinSide?: number
}

/** Which question shows, a segment for each, and the user's points. */
export const ProgressCard = observer(function ProgressCard({ index, count, ...coin }: Props) {
  return (
    <div className={css.progress}>
      <div className={css.place}>
        <p aria-live="polite" aria-atomic="true">
          {text('第', '')}
          <b>{questionNumber(index)}</b>
          {text(`/${count}题`, `/${count}`)}
        </p>
        <div className={css.bar} style={{ '--count': count } as CSSProperties}>
          {Array.from({ length: count }, (_, i) => (
            <i key={i} className={i <= index ? css.reached : undefined} />
          ))}
        </div>
      </div>
      <hr />
      <PointsLabel {...coin} />
    </div>
  )
})
