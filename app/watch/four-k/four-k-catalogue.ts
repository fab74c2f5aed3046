/*
 * Builds the app's own 4K items afresh on each call, from compact rows. The rows of one group
 * share a play address and go through one helper, which fills in the id, the cover path and the
 * quality. Only the live and replay rows get an address, so the others have nothing to play.
 */
import { dayOf } from '../../core/formats/days.ts'
import { sampleFilm, sampleStream } from '../../content/sample-stream.ts'
import { mainTvChannelName } from '../watch-copy.ts'
import { FourKLiveItem, type FourKContentGroup, type FourKItemFields } from './four-k-item.ts'

type Row = [slug: string, title: string, tag: string, source: string, cover: string, more: FourKItemFields]

const second = 1000

/**
 * The row's own fields are spread last and win over the common ones. The slug makes the id, so
 * that "hero" becomes "four_k_hero"; it must not repeat in any group.
 */
const itemsOf = (group: FourKContentGroup, playUrl: string | undefined, rows: Row[]) =>
  rows.map(
    ([slug, title, tag, source, cover, more]) =>
      new FourKLiveItem({
        id: `four_k_${slug}`,
        coverUrl: `assets/live/four_k/${cover}.jpg`,
        quality: '4K',
        group,
        title,
        tag,
        source,
        playUrl,
        ...more,
      }),
  )

/** The items that the app knows by itself. No list shows them: history and likes look them up. */
export function fourKCatalogue(now = new Date()) {
  // setSeconds carries over into hours and days: from a midnight, 70_200 is 19:30 and 115_200 is
  // 8:00 on the next day. It returns a number, hence the outer Date.
  const at = (seconds: number) => ({ startTime: new Date(dayOf(now).setSeconds(seconds)) })
  const watched = (watchingCount: number) => ({ watchingCount })
  // Rows give lengths in seconds, items hold milliseconds: 1696 becomes 1,696,000, which is shown
  // as 28:16.
  const played = (seconds: number, viewCount: number) => ({ duration: seconds * second, viewCount })
  const main = mainTvChannelName
  return [
    ...itemsOf('live', sampleStream('skyline'), [
      [
        'hero',
        '4K 看省城：云端之上的海湾',
        '城市风光',
        main,
        'skyline',
        { ...watched(235_000), featured: true },
      ],
      ['live_reef', '珊瑚礁的一天', '海洋生态', '文旅频道', 'reef', watched(128_000)],
      ['live_forest', '雨林晨雾', '自然风光', '文旅频道', 'forest', watched(86_000)],
      ['live_sail', '环岛帆船赛港内赛', '体育赛事', '公共频道', 'sail', watched(64_000)],
      ['live_oldtown', '骑楼老街慢慢走', '人文街巷', '新闻频道', 'oldtown', watched(51_000)],
    ]),
    ...itemsOf('upcoming', undefined, [
      ['upcoming_concert', '海风音乐会', '文艺演出', main, 'stage', at(70_200)],
      ['upcoming_regatta', '环岛帆船赛起航仪式', '体育赛事', '公共频道', 'sail', at(115_200)],
    ]),
    ...itemsOf('replay', sampleFilm('beach'), [
      ['replay_launch', '新船下水：从船台到大海', '大国重器', '新闻频道', 'harbour', played(1696, 62_000)],
      [
        'replay_concert',
        '海湾日落：把省城最温柔的半小时留给你',
        '城市风光',
        main,
        'beach',
        played(2188, 86_000),
      ],
      ['replay_port', '深水港不眠夜', '自贸港', '经济频道', 'crane', played(1125, 35_000)],
      ['replay_lighthouse', '守灯塔的人', '人文纪实', '文旅频道', 'lighthouse', played(1450, 41_000)],
    ]),
    ...itemsOf('ended', undefined, [
      ['ended_carnival', '海岛欢乐节花车巡游', '节庆活动', main, 'festival', { viewCount: 92_000 }],
      ['ended_gala', '迎新年海边晚会', '文艺演出', '影视频道', 'stage', { viewCount: 47_000 }],
    ]),
  ]
}
