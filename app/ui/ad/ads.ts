import { QvHttp } from '../../core/server/http.ts'
import { StartupAdConfig, type Ad } from '../../core/launch/startup-ad.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'

/** The ads of a group that have a picture and run now. */
export async function fetchAds(grpSn: string, cancelToken?: AbortSignal) {
  const { list } = await QvHttp.get('/vrk-web/tv_news/getAds', { data: { grpSn }, cancelToken })
  return StartupAdConfig.fromRemoteList(list)
}

export const openAd = ({ name, link }: Ad) => void (link && QvNavigator.openWebView(name, link))
