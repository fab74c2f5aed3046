import { observer } from 'mobx-react-lite'
import { useLayoutEffect, useRef, type ReactNode } from 'react'
import { autorun } from 'mobx'
import { text } from '../../core/language.ts'
import { ProgressRing } from '../status/progress-ring.tsx'
import {
  holdHeight,
  maxHeight,
  triggerDistance,
  type PullRefresh,
  type QvRefreshHeaderState,
} from './pull-refresh.ts'
import css from './refresh-list.module.css'

export type HeaderBuilder = (
  state: QvRefreshHeaderState,
  height: number,
  triggerDistance: number,
  holdHeight: number,
) => ReactNode

interface Props {
  pull: PullRefresh
  color?: string
  backdrop?: ReactNode
  builder: HeaderBuilder
}

/** The area above the list: as high as the pull, with what it shows in its middle. */
export function RefreshHeader({ pull, color, backdrop, builder }: Props) {
  const area = useRef<HTMLDivElement>(null)
  const middle = useRef<HTMLDivElement>(null)
  useLayoutEffect(
    () =>
      autorun(() => {
        // An open header reaches under the list, or a fraction of a pixel stays free between them.
        const overlap = pull.height && 1
        area.current!.style.translate = `0 ${pull.height + overlap - maxHeight}px`
        middle.current!.style.translate = `0 ${(maxHeight - pull.height) / 2}px`
      }),
    [pull],
  )
  return (
    <div ref={area} className={css.header} style={{ height: maxHeight, background: color }}>
      <Backdrop pull={pull}>{backdrop}</Backdrop>
      <div ref={middle} className={css.middle} role="status">
        <Shown pull={pull} builder={builder} />
      </div>
    </div>
  )
}

/** Closed, it would still be painted and kept up to date for nobody. */
const Backdrop = observer(function Backdrop({ pull, children }: { pull: PullRefresh; children: ReactNode }) {
  return pull.open && children
})

const Shown = observer(function Shown({ pull, builder }: Pick<Props, 'pull' | 'builder'>) {
  return pull.open && builder(pull.state, pull.height, triggerDistance, holdHeight)
})

const arrow = 'M12 4v15m-6-6 6 6 6-6'
const check = 'm5 12.5 4.5 4.5L19 7.5'

export function defaultHeader(releaseText: string, refreshingText: string): HeaderBuilder {
  return (state, height) => {
    const turned = 1 - Math.min(height / triggerDistance, 1)
    if (state === 'pulling')
      return <Note path={arrow} turn={turned / 2} text={text('下拉刷新', 'Pull to refresh')} />
    if (state === 'readyToRefresh') return <Note path={arrow} turn={0.5} text={releaseText} />
    if (state === 'done') return <Note path={check} turn={0} text={text('刷新完成', 'Up to date')} />
    if (state === 'idle') return undefined
    return (
      <div className={css.note}>
        <ProgressRing />
        {refreshingText}
      </div>
    )
  }
}

function Note({ path, turn, text }: { path: string; turn: number; text: string }) {
  return (
    <div className={css.note}>
      <svg className={css.symbol} viewBox="0 0 24 24" style={{ rotate: `${turn}turn` }} aria-hidden="true">
        <path d={path} />
      </svg>
      {text}
    </div>
  )
}
