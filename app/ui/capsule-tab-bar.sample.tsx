/*
 * Shows the tab bar over a gradient with labels of different lengths. `Bar` holds the selected
 * index, so taps move the selection.
 */
import { useState } from 'react'
import { QvCapsuleTabBar } from './capsule-tab-bar.tsx'

const Bar = ({ labels, selected = 0 }: { labels: string[]; selected?: number }) => {
  const [index, setIndex] = useState(selected)
  return (
    <div style={{ padding: '40px 0 0', background: 'linear-gradient(#9fc7ee, #2e6da8)' }}>
      <QvCapsuleTabBar labels={labels} selectedIndex={index} onTap={setIndex} />
    </div>
  )
}

/**
 * The longest label sets the size for all: 7 characters give 112 / 7 = 16, while 'Services' below
 * gives 112 / 8 = 14.
 */
export const Chinese = () => <Bar labels={['首页', 'Watch', 'Tavrin圈', '服务', '我的']} />
export const English = () => <Bar labels={['Home', 'Watch', 'Trade', 'Services', 'Me']} selected={3} />
export const LongNames = () => <Bar labels={['今日要闻', 'Watch', '', 'Services', '我的']} selected={3} />
