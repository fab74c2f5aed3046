import { useState } from 'react'
import { HomeTabHeadChannelTab } from './channel-tab.tsx'
import { homeTabHead } from './tab-head.ts'

export function FourTabs() {
  const [selected, select] = useState(0)
  return (
    <div style={{ display: 'grid', gridTemplateColumns: 'repeat(4, 1fr)', background: '#1268f9' }}>
      {['推荐', '电视', 'A longer label', 'Cut when long enough'].map((label, i) => (
        <HomeTabHeadChannelTab
          key={label}
          label={label}
          selected={i === selected}
          unselectedOpacity={0.72}
          onTap={() => select(i)}
          height={homeTabHead.titleRowHeight}
          scaleDown={i === 2}
        />
      ))}
    </div>
  )
}
