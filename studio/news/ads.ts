import { day, stamp } from '../clock.ts'
import { picture } from './article-record.ts'

interface Ad {
  name: string
  scene: string
  /** A page of the studio, or nothing for an ad that leads nowhere. */
  page?: string
}

const groups: Record<string, { size: [number, number]; ads: Ad[] }> = {
  OPEN_SCREEN_AD: {
    size: [750, 1624],
    ads: [
      { name: '潮声音乐节，海边见', scene: 'stage', page: 'festival' },
      { name: '海龟回家公益行动', scene: 'turtle', page: 'turtles' },
    ],
  },
  index_carousel_ad: {
    size: [1053, 264],
    ads: [
      { name: '椰风联赛，套票开售', scene: 'stadium', page: 'league' },
      { name: '雾岭咖啡节，周末上山喝一杯', scene: 'coffee', page: 'coffee' },
      { name: '弯弯腰，带走一件海滩垃圾', scene: 'beach' },
    ],
  },
  ad: { size: [702, 320], ads: [{ name: '潮声音乐节，早鸟票开抢', scene: 'festival', page: 'festival' }] },
  services_ad: {
    size: [1029, 270],
    ads: [
      { name: '雾岭咖啡节，周末上山喝一杯', scene: 'coffee', page: 'coffee' },
      { name: '海龟回家公益行动', scene: 'turtle', page: 'turtles' },
    ],
  },
  tidewell_index_ad: {
    size: [1029, 300],
    ads: [
      { name: '潮声音乐节，海边见', scene: 'festival', page: 'festival' },
      { name: '椰风联赛，套票开售', scene: 'stadium', page: 'league' },
    ],
  },
  HOME_POPUP: { size: [500, 680], ads: [{ name: '这个周末，去看海', scene: 'lighthouse', page: 'weekend' }] },
}

/** The ads of a group. Every group ends with one that is over: servers leave those in the list. */
export function adsOf(group: string, origin: string) {
  const { size, ads } = groups[group] ?? { size: [1, 1] as const, ads: [] }
  const row = ({ name, scene, page }: Ad, from: number, to: number) => ({
    adNm: name,
    adMediaUrl: origin + picture(`poster-${scene}`, encodeURIComponent(name), ...size),
    adLink: page ? `${origin}/pages/${page}` : 'null',
    adStartdate: stamp(Date.now() + from * day),
    adEnddate: stamp(Date.now() + to * day),
  })
  return ads.length
    ? [...ads.map((ad) => row(ad, -7, 30)), row({ name: '已结束的活动', scene: 'sea' }, -60, -30)]
    : []
}
