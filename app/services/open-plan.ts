/*
 * Turns the kind, address and target of a service into a plan for its tap, without carrying it
 * out. The trimmed fields go through wayOf, which picks a way by kind. Where it finds none,
 * resolveServiceOpen chooses between a web page and a message, and then adds the title.
 */
import { WebViewRequest } from '../content/web-page/web-view-request.ts'
import { isWebAddress } from '../core/server/server-link.ts'
import type { ServiceApp } from './service-catalog.ts'

type Way =
  | { kind: 'web' | 'inApp'; target: string }
  | { kind: 'nativeApp'; targetId: string }
  | { kind: 'weixinMini'; targetId: string; path: string }
  | { kind: 'unsupported' | 'missing'; message: string }

/** What a tap on a service does. */
export type ServiceOpenPlan = Way & {
  title: string
  /** An editor has put the kind "app_h5" into the field of the package. */
  fieldAnomaly: boolean
}

export function resolveServiceOpen(app: ServiceApp): ServiceOpenPlan {
  const [kind, url, targetId] = [app.val1.trim(), app.url1.trim(), app.val2.trim()]
  const way = wayOf(kind, url, targetId)
  // Counts only when the kind is unknown or empty. Kind "" with target "app_h5" opens the address
  // as a web page, while kind "app_app" with that same target still plans a native app.
  const fieldAnomaly = !way && targetId === 'app_h5'
  const otherwise: Way = kind ? { kind: 'unsupported', message: '暂不支持该服务类型' } : nowhere
  return { ...(way ?? (fieldAnomaly ? webWay(url) : otherwise)), title: app.verTitle.trim(), fieldAnomaly }
}

const nowhere: Way = { kind: 'missing', message: '暂无法打开' }

const webWay = (url: string): Way =>
  WebViewRequest.tryParseLoadUri(url) ? { kind: 'web', target: url } : nowhere

/** Nothing for a kind that the app doesn't know. */
function wayOf(kind: string, url: string, targetId: string): Way | undefined {
  switch (kind) {
    case 'app_h5':
      return webWay(url)
    case 'app_app': {
      // A package wins over a route: url is read only when targetId is empty.
      if (targetId) return { kind: 'nativeApp', targetId }
      const target = serviceInAppRoute(url)
      return target ? { kind: 'inApp', target } : nowhere
    }
    case 'weixin_mini_program':
    case 'app_mini_program':
      if (targetId.startsWith('gh_'))
        return { kind: 'weixinMini', targetId, path: serviceMiniProgramPath(url) }
      return { kind: kind === 'app_mini_program' ? 'unsupported' : 'missing', message: '小程序配置不完整' }
    default:
      return undefined
  }
}

const serviceMiniProgramPath = (url: string) => (isWebAddress(url) ? '' : url)

/**
 * "live-program" and "/live-program" both give "/live-program". An empty url, or one with a
 * scheme, gives nothing, which the caller turns into nowhere.
 */
const serviceInAppRoute = (url: string) =>
  !url || url.includes('://') ? undefined : url.replace(/^\/?/, '/')
