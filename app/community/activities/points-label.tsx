import { observer } from 'mobx-react-lite'
import type { CSSProperties, ReactNode } from 'react'
import { text } from '../../core/language.ts'
import { AppRuntimeConfig } from '../../core/server/runtime-config.ts'
import { Picture } from '../../ui/picture.tsx'
import css from './points-label.module.css'
import { TavrinPoints } from './points.ts'

/** A square picture among the assets; its side is a design length. One that doesn't load leaves its room. */
export const ActivityIcon = ({ asset, side }: { asset: string; side: number }) => (
  <span className={css.icon} style={{ '--side': side } as CSSProperties}>
    <Picture source={asset} />
  </span>
)

export const Chevron = () => (
  <svg className={css.chevron} viewBox="0 0 12 12" aria-hidden="true">
    <path d="m4 1.5 4.5 4.5L4 10.5" />
  </svg>
)

/** The user's points behind a coin. The words take the colour around them, the number `--points`. */
export const PointsLabel = observer(function PointsLabel(props: { coin: string; coinSide?: number }) {
  return (
    <p className={css.points}>
      <ActivityIcon asset={props.coin} side={props.coinSide ?? 16} />
      <span>{text('当前积分', 'Points')}</span>
      <b>{TavrinPoints.displayText}</b>
    </p>
  )
})

/** The way to the user's own records, where the server has switched it on. */
export const RecordsEntry = observer(function RecordsEntry(props: {
  remoteSwitch: 'show_my_answer_records' | 'show_my_surveys' | 'show_my_votes'
  onTap: () => unknown
  children: ReactNode
}) {
  if (!AppRuntimeConfig.isOn(props.remoteSwitch)) return null
  return (
    <button className={css.entry} onClick={() => void props.onTap()}>
      {props.children}
    </button>
  )
})
