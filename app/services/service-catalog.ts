import { fieldText, isFields, type Fields } from '../core/server/fields.ts'
import { QvHttp } from '../core/server/http.ts'
import { homeChannelMediaUrl } from '../core/server/media-address.ts'
import { isWebAddress } from '../core/server/server-link.ts'

/** A section of the Services tab. */
export interface ServiceCategory {
  id: string
  sname: string
}

/** A service that the broadcaster offers: a web page, an app, a mini program or a page of this app. */
export interface ServiceApp {
  id: string
  verTitle: string
  /** Its icon; may be empty. */
  image: string
  /** Its kind: "app_h5", "app_app", "weixin_mini_program" or "app_mini_program". */
  val1: string
  /** A web address, the path in a mini program, or a route. */
  url1: string
  /** The package of an app, or the user name of a mini program. */
  val2: string
}

export interface ServiceAppPage {
  apps: ServiceApp[]
}

const ask = (path: string, cancelToken?: AbortSignal, data?: Fields) =>
  QvHttp.get(path, { data, cancelToken })

export const ServiceCatalogRepository = {
  fetchCategories: async (cancelToken?: AbortSignal): Promise<ServiceCategory[]> =>
    parseServiceCategories(
      await ask('/vrk-web/app-config/multidata/tree2/1/mmcommonversion-app', cancelToken),
    ),

  /** The apps of a category, or without one those that are recommended. */
  async fetchApps(cancelToken?: AbortSignal, typeId?: string): Promise<ServiceAppPage> {
    const query = ServiceCatalogRepository.appsQuery(typeId)
    return parseServiceApps(await ask('/vrk-web/app-config/getThirdApps', cancelToken, query))
  },

  appsQuery: (typeId = ''): Fields => ({
    pageNo: 1,
    pageSize: 12,
    verType: 'third_platform',
    val1: 'app_app,app_h5,weixin_mini_program',
    ...(typeId.trim() ? { typeId: typeId.trim() } : { isRecommend: 1 }),
  }),
}

export function parseServiceCategories(answer: unknown): ServiceCategory[] {
  if (!isFields(answer)) throw new TypeError('应用分类响应不是对象')
  const root = records(answer.menu).find(({ children }) => Array.isArray(children))
  return records(root?.children)
    .map(({ id, sname }) => ({ id: serviceCatalogText(id), sname: serviceCatalogText(sname) }))
    .filter(({ id, sname }) => id && sname)
}

export function parseServiceApps(answer: unknown): ServiceAppPage {
  if (!isFields(answer)) throw new TypeError('服务列表响应不是对象')
  if (!isFields(answer.result)) throw new TypeError('服务列表缺少 result')
  const apps = records(answer.result.records).map((record) => ({
    id: serviceCatalogText(record.id),
    verTitle: serviceCatalogText(record.verTitle),
    image: serviceCatalogMediaUrl(serviceCatalogText(record.val10)) ?? '',
    val1: serviceCatalogText(record.val1),
    url1: serviceCatalogText(record.url1),
    val2: serviceCatalogText(record.val2),
  }))
  return { apps: apps.filter(({ id }) => id) }
}

const records = (list: unknown) => (Array.isArray(list) ? list.filter(isFields) : [])

/** Only texts and whole numbers count. */
const serviceCatalogText = (value: unknown) =>
  typeof value === 'string' || Number.isInteger(value) ? fieldText(value) : ''

const serviceCatalogMediaUrl = (address: string) =>
  isWebAddress(address) ? address : homeChannelMediaUrl(address)
