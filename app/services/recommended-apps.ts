import { Latest } from '../core/latest.ts'
import { ServiceCatalogRepository, type ServiceApp } from './service-catalog.ts'

let remembered: readonly ServiceApp[] | undefined
const newest = new Latest()

/** The services that are recommended to everyone, as the home page or the Services tab last loaded them. */
export const ServiceRecommendApps = {
  remember(apps: ServiceApp[]) {
    remembered = [...apps]
  },

  peek: () => remembered,

  top: () => ServiceRecommendApps.peek()?.slice(0, 4) ?? [],

  /** Fails when a newer load has overtaken it. */
  async load(): Promise<ServiceApp[]> {
    const page = await newest.run(ServiceCatalogRepository.fetchApps())
    if (!page) throw new Error('服务推荐响应已过期')
    ServiceRecommendApps.remember(page.apps)
    return page.apps
  },
}
