/*
 * Turns a fixed table into video clips, found by id or played as a list. The clips are built again
 * at each call, so their play addresses are made when needed and not when the module loads.
 */
import { homeChannelMediaUrl } from '../../core/server/media-address.ts'
import { homeVideoClip, type HomeVideoClip } from '../shorts/home-video-clip.ts'

const pictures = 'assets/home_redesign/videos'

/** By id, picture, title, width by height, length and day. */
const rows = [
  ['video_whales', '01_sea', '鲸群路过，渔船关掉了发动机', 0.75, '00:42', '今天'],
  ['video_noodles', '02_food', '一碗米线的诞生，没有一句台词', 1, '01:26', '今天'],
  ['video_surfing', '03_surf', '冲浪少年的第一道管浪', 1.5, '00:31', '今天'],
  ['video_nightmarket', '04_nightmarket', '夜市老板的颠勺慢动作', 0.75, '00:58', '昨天'],
  ['video_rainforest', '05_forest', '雨林的一天，从雾开始', 1.33, '02:10', '昨天'],
  ['video_lighthouse', '06_lighthouse', '灯塔亮起来的那一刻', 0.8, '00:24', '昨天'],
] as const

/**
 * Numbers fall with the row's place: the sixth row has 5900 views, 410 likes, 29 comments and the
 * 22nd as its day. Ten rows are the limit, as an eleventh would have -6 comments. A row also needs
 * its own avatar and film, numbered from 1.
 */
const clips = () =>
  rows.map(([id, picture, title, coverRatio, durationText, timeText], i) =>
    homeVideoClip({
      id,
      title,
      cover: `${pictures}/${picture}.jpg`,
      avatar: `${pictures}/avatar_0${i + 1}.png`,
      coverRatio,
      durationText,
      timeText,
      source: 'Tidewell',
      playUrl: homeChannelMediaUrl(`/media/news/clip-${i + 1}.mp4`),
      views: 12_400 - 1300 * i,
      dateText: `10月${27 - i}日`,
      likes: 860 - 90 * i,
      comments: 64 - 7 * i,
      favorites: 120 - 11 * i,
    }),
  )

export const videoById = (id: string) => clips().find((clip) => clip.id === id)

/** What a watch page plays that was told nothing else. */
export function watchPlaylist(): HomeVideoClip[] {
  // The third and fourth clips change places, so the order differs from the table. The `!` marks
  // need at least four rows.
  const [first, second, third, fourth, ...rest] = clips()
  return [first!, second!, fourth!, third!, ...rest]
}
