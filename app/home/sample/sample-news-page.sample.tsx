/*
 * Shows the sample news page as the only tab of a real tab view, because the page starts loading
 * when its tab becomes active. The fixed height gives the list room to scroll.
 */
import type { CSSProperties } from 'react'
import { QvTabsController } from '../../ui/tabs/tabs-controller.ts'
import { QvTabsView } from '../../ui/tabs/tabs-view.tsx'
import { formatChannel } from '../channels/channel-map.ts'
import { SampleNewsPage } from './sample-news-page.tsx'

const tabs = new QvTabsController()
const channel = formatChannel({ subId: 'channel_hot', subNm: '热点' }, 0)

export const News = () => (
  <div style={{ height: 700, '--chrome': '0px' } as CSSProperties}>
    <QvTabsView
      controller={tabs}
      itemCount={1}
      itemBuilder={() => <SampleNewsPage key="sample" channel={channel} />}
    />
  </div>
)
