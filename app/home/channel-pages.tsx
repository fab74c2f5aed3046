import type { ComponentType, ReactElement } from 'react'
import { lazyView } from '../core/navigator/lazy-view.tsx'
import { FaultBarrier } from '../ui/status/fault-barrier.tsx'
import type { HomeChannel } from './channels/channel-map.ts'
import { CodeWaiting, HomeContentStatus } from '../ui/status/content-status.tsx'

/**
 * What every page of a channel gets. It is built when it first shows, fills the room below the header,
 * scrolls by itself, and loads in `usePageBecameActive`. Two style variables tell it of its surroundings:
 * `--chrome`, the height from the top of the screen to the end of the channel strip, and `--bar-room`,
 * what it keeps free at its bottom for the tab bar.
 */
export interface ChannelPageProps {
  channel: HomeChannel
}

type ChannelPage = ComponentType<ChannelPageProps>

function page<Name extends string>(load: () => Promise<Record<Name, ChannelPage>>, name: Name) {
  const Page = lazyView(load, name, CodeWaiting)
  const Guarded: ChannelPage = (props) => (
    <FaultBarrier instead={(retry) => <HomeContentStatus kind="dataFailed" onRetry={retry} />}>
      <Page {...props} />
    </FaultBarrier>
  )
  return Object.assign(Guarded, { preload: Page.preload })
}

const NewsPage = page(() => import('./news/home-news-page.tsx'), 'HomeNewsPage')
/** Only the hot channel has a server's news. */
const SampleNewsPage = page(() => import('./sample/sample-news-page.tsx'), 'SampleNewsPage')
/** The column page of every channel without a page of its own. */
const PortPage = page(() => import('./column/home-port-page.tsx'), 'HomePortPage')
const VideoPage = page(() => import('./shorts/video-page.tsx'), 'HomeVideoPage')
const TopicPage = page(() => import('./topics/home-topic-page.tsx'), 'HomeTopicPage')
const LivePage = page(() => import('./live/home-live-page.tsx'), 'HomeLivePage')
const CreatorsPage = page(() => import('./creators/channel/channel-page.tsx'), 'SelvoraHaoPage')
const TouchPage = page(() => import('./touch/home-touch-page.tsx'), 'HomeTouchPage')

/** Everybody sees the hot page first: its code can come while the splash still shows. */
export const preloadFirstPage = () => NewsPage.preload().catch(() => {})

/** The channels that have their own page: by layout or, for some, by id. The first that fits counts. */
const pages: [layout: string, id: string, Page: ChannelPage][] = [
  ['theatre', '', PortPage],
  ['topic', 'channel_topic', TopicPage],
  ['video', 'channel_video', VideoPage],
  ['sports', 'channel_sports', PortPage],
  ['port', 'channel_port', PortPage],
  ['livelihood', 'channel_livelihood', PortPage],
  ['education', 'channel_education', PortPage],
  ['discover', 'channel_selvora_touch', TouchPage],
  ['politics', 'channel_politics', PortPage],
  ['tourism', 'channel_tourism', PortPage],
  ['ocean', 'channel_ocean_south', PortPage],
]

/** The page of a channel. Its key stays the same as long as the page may keep its state. */
export function channelPage(channel: HomeChannel, index: number): ReactElement {
  const { catid, sn, catname, hot, config } = channel
  const layout = String(config?.layout ?? '')
  const id = catid || `idx_${index}`
  if (sn === 'live' || layout === 'live' || catname === '直播') {
    return <LivePage key={`live_${id}`} channel={channel} />
  }
  if (sn === 'selvora_hao' || layout === 'selvora_hao' || catname === 'Selvora号') {
    return <CreatorsPage key="selvora_hao" channel={channel} />
  }
  const own = pages.find(([itsLayout, itsId]) => layout === itsLayout || id === itsId)
  if (own) {
    const [name, , Page] = own
    return <Page key={name === 'discover' ? 'selvora_touch' : `${name}_${id}`} channel={channel} />
  }
  if (hot) return <NewsPage key={`news_${id}`} channel={channel} />
  if (layout === 'news') return <SampleNewsPage key={`news_${id}`} channel={channel} />
  return <PortPage key={`channel_${id}`} channel={channel} />
}
