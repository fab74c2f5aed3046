/*
 * Holds a fixed list of programmes and finds one by its id, asking the hot programmes first.
 */
import { LiveProgram } from '../../content/live-program.ts'
import { findHotProgram } from '../recommend/hot-programs.ts'
import { mainTvChannelName } from '../watch-copy.ts'
import { sampleStream } from '../../content/sample-stream.ts'

/**
 * Built once, when the module loads, so each lookup of an id gives the same object; callers that
 * need other values take a copyWith. Ids must differ, since the search stops at the first match.
 * Fields vary by entry: 'cycling_stage' has a readCount in place of a viewerCount, and
 * 'sailing_open' has neither a cover nor a liveUrl.
 */
const catalogue = [
  new LiveProgram({
    id: 'festival_night',
    title: '海岛欢乐节开幕式晚会',
    summary: '官方特别节目',
    cover: 'assets/live/cover_festival.jpg',
    category: '4k',
    source: mainTvChannelName,
    viewerCount: 235_000,
    quality: '4K 60FPS',
    liveUrl: sampleStream('festival'),
    verified: true,
  }),
  new LiveProgram({
    id: 'festival_hot',
    title: '欢乐节现场：花车巡游进行时',
    cover: 'assets/live/cover_festival.jpg',
    category: 'general',
    source: mainTvChannelName,
    viewerCount: 102_000,
    liveUrl: sampleStream('skyline'),
  }),
  new LiveProgram({
    id: 'policy_brief',
    title: '惠民新政策解读发布会',
    cover: 'assets/live/cover_press.jpg',
    category: 'general',
    source: mainTvChannelName,
    viewerCount: 58_000,
    liveUrl: sampleStream('skyline'),
  }),
  new LiveProgram({
    id: 'cycling_stage',
    title: '环岛公路自行车赛第三赛段',
    cover: 'assets/live/cover_cycling.jpg',
    contentType: 'graphic',
    category: 'graphic',
    source: '图文快讯',
    readCount: 12_000,
    actionLabel: '刚刚刷新',
  }),
  new LiveProgram({
    id: 'mall_live',
    title: '海岛好物集市，今天带你逛个遍',
    cover: 'assets/live/cover_mall.jpg',
    category: 'general',
    source: '导购阿椰',
    viewerCount: 34_000,
    liveUrl: sampleStream('market'),
  }),
  new LiveProgram({
    id: 'sailing_open',
    title: '环岛帆船公开赛起航仪式',
    category: 'sports',
    playStatus: 'upcoming',
    source: mainTvChannelName,
    viewerCount: 0,
    verified: true,
    actionLabel: '预约',
  }),
  new LiveProgram({
    id: 'harbour_slow',
    title: '24小时看海湾',
    summary: '全天慢直播',
    cover: 'assets/live/cover_mall.jpg',
    category: 'slow',
    source: '慢直播',
    viewerCount: 8600,
    actionLabel: '进入',
  }),
]

/** The live programmes that the app knows by itself. */
export const LivePageRepository = {
  // A hot programme hides an entry here with the same id. An id that neither knows gives
  // undefined, which callers have to handle.
  findById: (id: string) => findHotProgram(id) ?? catalogue.find((program) => program.id === id),
}
