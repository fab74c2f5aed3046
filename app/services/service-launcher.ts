import { QvOpenApp, QvOpenWeixin } from '../content/open-app.ts'
import { QvNavigator } from '../core/navigator/navigator.ts'
import { QvToast } from '../core/screen/toast.ts'
import { ServerLink } from '../core/server/server-link.ts'
import { TookTooLong, withLimit } from '../phone/waiting.ts'
import { resolveServiceOpen } from './open-plan.ts'
import type { ServiceApp } from './service-catalog.ts'

const patience = 12_000

let calls = 0
let opening = false

export const ServiceAppLauncher = {
  /** Opens a service, one at a time, or says why not. Never fails. */
  async open(app: ServiceApp) {
    const call = ++calls
    if (opening) return QvToast.show('请稍候')
    opening = true
    await withLimit(start(app, call), patience).catch(tellFailure)
    opening = false
  },
}

const tellFailure = (error: unknown) =>
  QvToast.show(error instanceof TookTooLong ? '打开超时，请重试' : '暂无法打开')

async function start(app: ServiceApp, call: number): Promise<unknown> {
  const plan = resolveServiceOpen(app)
  if (plan.fieldAnomaly) {
    const fields = `id=${app.id} rawKind="${app.val1}" targetId="${app.val2}"`
    console.debug(`[SERVICE] 字段异常 callSeq=${call} ${fields} → 按 H5 兼容`)
  }
  switch (plan.kind) {
    case 'web':
      return QvNavigator.launchWebView(plan.title, plan.target) || QvToast.show('暂无法打开页面')
    case 'inApp':
      // Not awaited: it lasts until the page is closed.
      return void ServerLink.open(plan.target, plan.title).catch(tellFailure)
    case 'nativeApp':
      return QvOpenApp.open(plan.targetId)
    case 'weixinMini':
      return QvOpenWeixin.open(plan.targetId, plan.path)
    default:
      return QvToast.show(plan.message)
  }
}
