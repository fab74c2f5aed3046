import { LiveProgram } from '../../content/live-program.ts'
import { sampleStream } from '../../content/sample-stream.ts'
import { mainTvChannelName } from '../watch-copy.ts'

const hot = [
  new LiveProgram({
    id: 'rec_hot_festival',
    title: '海岛欢乐节 · 万人沙滩音乐会',
    cover: 'assets/live/cover_festival.jpg',
    category: '4k',
    source: mainTvChannelName,
    viewerCount: 186_000,
    quality: '4K',
    liveUrl: sampleStream('festival'),
  }),
  new LiveProgram({
    id: 'rec_hot_briefing',
    title: '自由贸易港建设进展发布会',
    cover: 'assets/live/cover_press.jpg',
    category: 'general',
    source: '新闻频道',
    viewerCount: 47_000,
    quality: '双语',
    liveUrl: sampleStream('skyline'),
  }),
  new LiveProgram({
    id: 'rec_hot_market',
    title: '跟着主播逛免税年货节',
    cover: 'assets/live/cover_mall.jpg',
    category: 'general',
    source: '经济频道',
    viewerCount: 29_000,
    quality: '4K',
    liveUrl: sampleStream('market'),
  }),
  new LiveProgram({
    id: 'rec_hot_cycling',
    title: '环岛自行车赛 · 冲刺时刻',
    cover: 'assets/live/cover_cycling.jpg',
    contentType: 'graphic',
    category: 'graphic',
    source: '图文快讯',
    readCount: 9300,
    actionLabel: '刚刚刷新',
  }),
]

/** One of the hot programmes that the app knows by itself. */
export const findHotProgram = (id: string) => hot.find((program) => program.id === id)
