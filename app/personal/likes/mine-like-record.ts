import { observable } from 'mobx'
import { daysAgoAt } from '../../core/formats/days.ts'

/** In the order in which the likes page lists them. */
export const mineLikeKinds = ['news', 'video', 'snapshot', 'live', 'tv', 'radio', 'vr'] as const

export type MineLikeKind = (typeof mineLikeKinds)[number]

/** One liked item. Whoever holds the record sees `liked` and `likedAt` change. */
export interface MineLikeRecord {
  readonly kind: MineLikeKind
  /** In the store that owns the item. */
  readonly id: string
  readonly title: string
  readonly source: string
  readonly cover: string
  readonly durationMs?: number
  likedAt: Date
  liked: boolean
}

export const likeRecord = (item: Omit<MineLikeRecord, 'liked'>): MineLikeRecord =>
  observable({ ...item, liked: true })

export const vrSourceLabel = 'Selvora VR'

const hour = 3_600_000

/** What every list begins with: no server keeps the likes as a list. */
export function sampleLikes(): MineLikeRecord[] {
  const now = new Date()
  return [
    likeRecord({
      kind: 'news',
      id: 'like_news_port',
      title: '自贸港建设迈上新台阶，港口年吞吐量首次突破两亿吨',
      source: 'Selvora新闻',
      cover: 'assets/mine/likes/cover_news.jpg',
      likedAt: daysAgoAt(0, 10, 26),
    }),
    likeRecord({
      kind: 'video',
      id: 'four_k_replay_concert',
      title: '海湾日落：把省城最温柔的半小时留给你',
      source: 'Tidewell',
      cover: 'assets/mine/likes/cover_video.jpg',
      durationMs: 2_188_000,
      likedAt: daysAgoAt(0, 9, 18),
    }),
    likeRecord({
      kind: 'radio',
      id: 'news',
      title: '早安，海岛',
      source: '新闻广播',
      cover: 'assets/mine/likes/cover_radio.jpg',
      likedAt: daysAgoAt(1, 20, 16),
    }),
    likeRecord({
      kind: 'tv',
      id: '1',
      title: '晚间新闻',
      source: 'Selvora卫视',
      cover: 'assets/mine/likes/cover_tv.jpg',
      likedAt: daysAgoAt(1, 18, 30),
    }),
    likeRecord({
      kind: 'snapshot',
      id: 'p4',
      title: '骑楼老街的夜晚，每扇窗里都有故事',
      source: '阿澜爱拍照',
      cover: 'assets/mine/likes/cover_snapshot.jpg',
      likedAt: daysAgoAt(1, 15, 42),
    }),
    likeRecord({
      kind: 'live',
      id: 'harbour_slow',
      title: '24小时看海湾：日出日落全景',
      source: '慢直播',
      cover: 'assets/mine/history/cover_live.jpg',
      likedAt: new Date(now.getTime() - 74 * hour),
    }),
    likeRecord({
      kind: 'vr',
      id: 'hero',
      title: '云端看海岛：360°飞越最美海岸线',
      source: vrSourceLabel,
      cover: 'assets/live/vr/hero_coast.jpg',
      likedAt: new Date(now.getFullYear() - 1, 11, 20, 9),
    }),
  ]
}
