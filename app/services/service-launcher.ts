import { QvNavigator } from '../core/navigator/navigator.ts'
import { isWebAddress } from '../core/server/server-link.ts'
import { QvToast } from '../core/screen/toast.ts'
import { QvOpenApp, QvOpenWeixin } from '../content/open-app.ts'
import type { ServiceApp } from './recommended-apps.ts'

let opening = false

export const ServiceAppLauncher = {
  /** Opens a service, one at a time, or says why not. */
  async open(app: ServiceApp) {
    if (opening) return QvToast.show('请稍候')
    opening = true
    await start(app).catch(() => QvToast.show('暂无法打开'))
    opening = false
  },
}

async function start({ verTitle, val1, url1, val2 }: ServiceApp) {
  switch (val1) {
    case 'app_h5':
      if (!isWebAddress(url1)) return QvToast.show('暂无法打开')
      if (!QvNavigator.launchWebView(verTitle, url1)) QvToast.show('暂无法打开页面')
      return
    case 'app_app':
      if (val2) return void (await QvOpenApp.open(val2))
      if (!url1 || url1.includes('://')) return QvToast.show('暂无法打开')
      return void QvNavigator.push(url1.replace(/^(?!\/)/, '/'))
    case 'weixin_mini_program':
    case 'app_mini_program':
      return void (await QvOpenWeixin.open(isWebAddress(url1) ? '' : url1, val2))
    default:
      QvToast.show(val1 ? '暂不支持该服务类型' : '暂无法打开')
  }
}
