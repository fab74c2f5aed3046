import { QvNavigator } from '../../core/navigator/navigator.ts'
import { openSelvoraHaoAccount, openSelvoraHaoList } from './open-creators.ts'
import { HomeSelvoraHaoRecommendSection } from './recommend-section.tsx'
import { SelvoraHaoCatalogue } from './store/catalogue.ts'
import { selvoraHaoArticles } from './store/records.ts'
import { SelvoraHaoAvatar } from './views/avatar.tsx'
import { SelvoraHaoFeedTile } from './views/feed-tile.tsx'

export const Pages = () => (
  <div style={{ display: 'grid', gap: 12, justifyItems: 'start', padding: '0 16px' }}>
    <button onClick={() => void QvNavigator.push('/selvora-hao-search')}>search</button>
    {['gov', 'media', 'org', 'talent', 'circle', 'subscribe', 'unknown'].map((key) => (
      <button key={key} onClick={() => void openSelvoraHaoList(key)}>
        category {key}
      </button>
    ))}
    <button onClick={() => void openSelvoraHaoAccount('hao-126')}>account without articles</button>
    <button onClick={() => void QvNavigator.push('/selvora-hao-account')}>account without an id</button>
  </div>
)

const accounts = SelvoraHaoCatalogue.fetchRecommended()

export const Avatars = () => (
  <div style={{ display: 'flex', alignItems: 'center', gap: 12, padding: '0 16px' }}>
    <SelvoraHaoAvatar account={accounts[0]!} />
    <SelvoraHaoAvatar account={accounts[1]!} framed />
    <SelvoraHaoAvatar account={{ avatar: 'null', isVerified: false }} size={64} />
  </div>
)

export const Strip = () => <HomeSelvoraHaoRecommendSection items={accounts} title="" onRefresh={() => {}} />

const records = [
  {
    id: 7100001,
    createBy: 'hao-101',
    title:
      '在雾岭种了六年咖啡，我想说说那些没结果的树，还有隔壁阿婆教给我的、比任何一本种植手册都管用的那一句话',
    pubAuthor: '住在雾岭东坡第三垄的半山咖啡笔记编辑部',
    pubDate: '2025-03-08 09:30:00',
    cover169: '/pictures/coffee/7100001/640x360.jpg',
    originalStatus: 1,
  },
  { id: 2, title: '没有封面、作者和时间' },
]

export const FeedTiles = () =>
  selvoraHaoArticles({ result: { records } }).items.map((article) => (
    <SelvoraHaoFeedTile key={article.id} article={article} />
  ))
