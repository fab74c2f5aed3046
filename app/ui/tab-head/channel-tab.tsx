import { useLayoutEffect, useRef } from 'react'
import { Tab } from '../tabs/tab-list.tsx'
import css from './channel-tab.module.css'

interface Props {
  label: string
  selected: boolean
  /** How strongly the label shows while the tab isn't selected. */
  unselectedOpacity: number
  onTap: () => void
  /** A style length. */
  height: string
  /** Shrinks a label that is too long, in place of cutting it. */
  scaleDown?: boolean
}

/** A tab in the blue head of a main tab. */
export function HomeTabHeadChannelTab(props: Props) {
  const { label, selected, unselectedOpacity, onTap, height, scaleDown = false } = props
  const text = useRef<HTMLSpanElement>(null)
  useLayoutEffect(() => {
    const span = text.current!
    span.style.scale = scaleDown ? String(Math.min(1, span.clientWidth / span.scrollWidth)) : ''
  }, [label, selected, scaleDown])
  return (
    <Tab className={css.tab} selected={selected} style={{ height }} onClick={onTap}>
      <span
        ref={text}
        className={scaleDown ? css.whole : css.cut}
        style={{ opacity: selected ? 1 : unselectedOpacity }}
      >
        {label}
      </span>
    </Tab>
  )
}
