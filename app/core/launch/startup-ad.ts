import { parseDateTime } from '../date-parsing.ts'
import { QvHttp } from '../http.ts'

export interface StartupAd {
  imageUrl: string
  /** Empty for an ad that leads nowhere. */
  link: string
  name: string
}

const trimmed = (value: unknown) => String(value ?? '').trim()

export const StartupAdConfig = {
  /** The ads of a server's list that have a picture and run now. */
  fromRemoteList(list: unknown[], now = new Date()): StartupAd[] {
    return list
      .filter((row): row is Record<string, unknown> => !!row && typeof row === 'object')
      .filter((row) => isCurrent(row, now))
      .map(({ adMediaUrl, adLink, adNm }) => ({
        imageUrl: trimmed(adMediaUrl),
        link: trimmed(adLink) === 'null' ? '' : trimmed(adLink),
        name: trimmed(adNm),
      }))
      .filter(({ imageUrl }) => imageUrl)
  },
}

/** A date that can't be read is no bound. */
function isCurrent({ adStartdate, adEnddate }: Record<string, unknown>, now: Date) {
  const start = parseDateTime(trimmed(adStartdate))
  const end = parseDateTime(trimmed(adEnddate))
  return (!start || now >= start) && (!end || now <= end)
}

export const StartupAdService = {
  /** The ads for the start of the app; none when anything goes wrong. */
  async fetchRemoteConfig(): Promise<StartupAd[]> {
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
      for (const { name, imageUrl } of ads) console.debug(`[AD] 广告 ${name} ${imageUrl}`)
      return ads
    } catch (error) {
      console.debug(`[AD] 跳过 请求失败 ${error}`)
      return []
    }
  },
}
