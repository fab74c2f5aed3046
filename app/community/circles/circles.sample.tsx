import { QvNavigator } from '../../core/navigator/navigator.ts'
import { storedCircle } from './store/circle-store.ts'

const pages: [label: string, route: string, args?: object][] = [
  ['发动态', '/tavrin-interest-compose', { circleId: 'c_island' }],
  ['评论', '/tavrin-interest-comments', { postId: 'p1' }],
  ['没有评论', '/tavrin-interest-comments'],
  ['已加入的圈子', '/tavrin-interest-discover'],
  ['圈子不可访问', '/tavrin-interest-circle-detail'],
  // The server tells no announcement, so this one shows until its answer comes.
  ['公告', '/tavrin-interest-circle-detail', { summary: storedCircle('c_island') }],
]

/** The routes and states that no tap in the app reaches. */
export const Circles = () =>
  pages.map(([label, route, args]) => (
    <button key={label} style={{ padding: 12 }} onClick={() => void QvNavigator.push(route, args)}>
      {label}
    </button>
  ))
