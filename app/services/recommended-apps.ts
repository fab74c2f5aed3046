import { fieldText } from '../core/server/fields.ts'
import { QvHttp } from '../core/server/http.ts'
import { Latest } from '../core/latest.ts'
import { homeChannelMediaUrl } from '../core/server/media-address.ts'

/** A service that the broadcaster offers: a web page, an app, a mini program or a page of this app. */
export interface ServiceApp {
  id: string
  verTitle: string
  /** Its icon; may be empty. */
  image: string
  /** Its kind: "app_h5", "app_app", "weixin_mini_program" or "app_mini_program". */
  val1: string
  url1: string
  /** The package of an app, or the user name of a mini program. */
  val2: string
}

/** Nothing for a record without an id. */
export function serviceApp(record: Record<string, unknown>): ServiceApp | undefined {
  const [id, verTitle, val1, url1, val2] = [
    record.id,
    record.verTitle,
    record.val1,
    record.url1,
    record.val2,
  ].map(fieldText) as [string, string, string, string, string]
  return id ? { id, verTitle, image: homeChannelMediaUrl(record.val10) ?? '', val1, url1, val2 } : undefined
}

let remembered: ServiceApp[] = []
const newest = new Latest()

const query = {
  pageNo: 1,
  pageSize: 12,
  verType: 'third_platform',
  val1: 'app_app,app_h5,weixin_mini_program',
  isRecommend: 1,
}

/** The services that are recommended to everyone, remembered for as long as the app runs. */
export const ServiceRecommendApps = {
  top: () => remembered.slice(0, 4),

  async load() {
    const answer = await newest.run(QvHttp.get('/vrk-web/app-config/getThirdApps', { data: query }))
    if (!answer) return
    const records: unknown = answer.result?.records
    remembered = (Array.isArray(records) ? records : [])
      .filter((record) => record && typeof record === 'object')
      .flatMap((record) => serviceApp(record) ?? [])
  },
}
