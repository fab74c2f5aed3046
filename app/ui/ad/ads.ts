import { parseDateTime } from '../../core/date-parsing.ts'
import { fieldText } from '../../core/fields.ts'
import { QvHttp } from '../../core/http.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'

export interface Ad {
  name: string
  image: string
  /** Empty where the ad leads nowhere. */
  link: string
}

/** The ads of a group that have a picture and run now. */
export async function fetchAds(grpSn: string, cancelToken: AbortSignal): Promise<Ad[]> {
  const { list } = await QvHttp.get('/vrk-web/tv_news/getAds', { data: { grpSn }, cancelToken })
  if (!Array.isArray(list)) return []
  return list
    .filter((row) => row && isRunning(row))
    .map(({ adNm, adMediaUrl, adLink }) => ({
      name: fieldText(adNm),
      image: fieldText(adMediaUrl),
      link: fieldText(adLink),
    }))
    .filter((ad) => ad.image)
}

/** A bound that is missing or can't be read holds nobody back. */
function isRunning({ adStartdate, adEnddate }: Record<string, unknown>) {
  const start = parseDateTime(fieldText(adStartdate))
  const end = parseDateTime(fieldText(adEnddate))
  const now = new Date()
  return !(start && now < start) && !(end && now > end)
}

export const openAd = ({ name, link }: Ad) => void (link && QvNavigator.openWebView(name, link))
