import { startApp, startMiniProgram } from '../content/open-app.ts'
import { QvNavigator } from '../core/navigator/navigator.ts'
import { QvToast } from '../core/screen/toast.ts'
import { ServerLink } from '../core/server/server-link.ts'
import { TookTooLong, withLimit } from '../phone/waiting.ts'
import { showWaiting } from '../ui/one-at-a-time.ts'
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
    // Whatever the phone answers after that is too late to be told.
    const refusal = await showWaiting(withLimit(start(app, call), patience)).catch(failureText)
    opening = false
    if (refusal) QvToast.show(refusal)
  },
}

const notOpened = '暂无法打开'
const failureText = (error: unknown) => (error instanceof TookTooLong ? '打开超时，请重试' : notOpened)

/** Answers why nothing opened. */
async function start(app: ServiceApp, call: number): Promise<string | undefined> {
  const plan = resolveServiceOpen(app)
  if (plan.fieldAnomaly) {
    const fields = `id=${app.id} rawKind="${app.val1}" targetId="${app.val2}"`
    console.debug(`[SERVICE] 字段异常 callSeq=${call} ${fields} → 按 H5 兼容`)
  }
  switch (plan.kind) {
    case 'web':
      return QvNavigator.launchWebView(plan.title, plan.target) ? undefined : '暂无法打开页面'
    case 'inApp':
      // Not awaited: it lasts until the page is closed.
      void ServerLink.open(plan.target, plan.title).catch(() => QvToast.show(notOpened))
      return undefined
    case 'nativeApp':
      return startApp(plan.targetId)
    case 'weixinMini':
      return startMiniProgram(plan.targetId, plan.path)
    default:
      return plan.message
  }
}
