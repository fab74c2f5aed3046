import { useRef, useState } from 'react'
import { observer } from 'mobx-react-lite'
import { text } from '../../core/language.ts'
import { usePageBecameActive, usePageIsActive } from './tabs-page-scope.ts'
import { QvTabsController } from './tabs-controller.ts'
import { QvTabsView, type QvTabsViewState } from './tabs-view.tsx'
import { QvTabs } from './tabs.tsx'

type Channel = { zh: string; en: string; config?: { icon?: string } }

const channels: Channel[] = [
  { zh: '热点', en: 'Top stories' },
  { zh: '直播', en: 'Live' },
  { zh: 'Tidewell Touch', en: 'Tidewell Touch', config: { icon: 'assets/live/tv/tidewell_mark.png' } },
  { zh: '海洋', en: 'Ocean' },
  { zh: '自由贸易港建设与改革开放', en: 'Free trade port and reforms' },
  { zh: '体育', en: 'Sports' },
  { zh: '图标缺失', en: 'Missing icon', config: { icon: 'assets/nowhere.png' } },
]

/** What a page of the sample costs and tells. */
const Page = observer(function Page({ name }: { name: string }) {
  const [times, setTimes] = useState(0)
  usePageBecameActive(() => setTimes((count) => count + 1))
  return (
    <div style={{ height: '100%', overflow: 'auto', overscrollBehaviorY: 'contain', background: '#fff' }}>
      <p style={{ padding: '0 16px' }}>
        {name}: {usePageIsActive() ? 'active' : 'not active'}, {times} times
      </p>
      {Array.from({ length: 60 }, (_, i) => (
        <div key={i} style={{ display: 'flex', gap: 12, padding: 16, borderTop: '1px solid #eef0f3' }}>
          <div style={{ width: 96, height: 64, borderRadius: 6, background: `hsl(${i * 23} 50% 80%)` }} />
          {name} {i + 1}
        </div>
      ))}
    </div>
  )
})

const Pager = observer(function Pager({ list, height = 420 }: { list: Channel[]; height?: number }) {
  const [controller] = useState(() => new QvTabsController())
  const view = useRef<QvTabsViewState>(null)
  const nameOf = (channel: Channel) => text(channel.zh, channel.en)
  return (
    <div style={{ display: 'flex', flexDirection: 'column', height }}>
      <div style={{ padding: '0 6px 0 12px', background: 'linear-gradient(#1d5fb8, #3b86e0)' }}>
        <QvTabs
          tabs={list}
          labelOf={nameOf}
          controller={controller}
          onMenuTap={() => view.current?.animateToIndex(list.length - 1)}
        />
      </div>
      <QvTabsView
        ref={view}
        controller={controller}
        itemCount={list.length}
        itemBuilder={(i) => <Page name={nameOf(list[i]!)} />}
      />
    </div>
  )
})

const thirty = Array.from({ length: 30 }, (_, i) => ({ zh: `频道${i + 1}`, en: `Channel ${i + 1}` }))

export const Channels = () => <Pager list={channels} />
export const Thirty = () => <Pager list={thirty} height={200} />
export const OneTab = () => <Pager list={channels.slice(0, 1)} height={120} />
