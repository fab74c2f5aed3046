import { parseServerTime } from '../formats/date-parsing.ts'
import { fieldText, isFields, type Fields } from '../server/fields.ts'
import { QvHttp } from '../server/http.ts'

/** An ad of any of the server's groups. */
export interface Ad {
  name: string
  image: string
  /** Empty for an ad that leads nowhere. */
  link: string
}

export const StartupAdConfig = {
  /** The ads of a server's list that have a picture and run now. */
  fromRemoteList(list: unknown, now = new Date()): Ad[] {
    return (Array.isArray(list) ? list : [])
      .filter(isFields)
      .filter((row) => isCurrent(row, now))
      .map(({ adNm, adMediaUrl, adLink }) => ({
        name: fieldText(adNm),
        image: fieldText(adMediaUrl),
        link: fieldText(adLink),
      }))
      .filter(({ image }) => image)
  },
}

/** A date that can't be read is no bound. */
function isCurrent({ adStartdate, adEnddate }: Fields, now: Date) {
  const start = parseServerTime(fieldText(adStartdate))
  const end = parseServerTime(fieldText(adEnddate))
  return (!start || now >= start) && (!end || now <= end)
}

export const StartupAdService = {
  /** The ads for the start of the app; none when anything goes wrong. */
  async fetchRemoteConfig(): Promise<Ad[]> {
    const path = '/vrk-web/tv_news/getAds'
    const start = performance.now()
    const took = () => `耗时 ${Math.round(performance.now() - start)}ms`
    console.debug(`[AD] 请求 ${path} grpSn=OPEN_SCREEN_AD wbId=1`)
    try {
      const { list } = await QvHttp.get(path, { data: { grpSn: 'OPEN_SCREEN_AD' } })
      if (!Array.isArray(list)) {
        console.debug(`[AD] 跳过 解析失败 ${took()}`)
        return []
      }
      const ads = StartupAdConfig.fromRemoteList(list)
      console.debug(`[AD] 返回 ${took()} 数量 ${list.length} 有效 ${ads.length}`)
      for (const { name, image } of ads) console.debug(`[AD] 广告 ${name} ${image}`)
      return ads
    } catch (error) {
      console.debug(`[AD] 跳过 请求失败 ${error}`)
      return []
    }
  },
}
