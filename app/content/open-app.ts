import { QvToast } from '../core/screen/toast.ts'
import { fieldText, isFields } from '../core/server/fields.ts'
import { launchPackage } from '../phone/other-apps.ts'
import { showWaiting } from '../ui/one-at-a-time.ts'

export interface ServiceNativeLaunchOutcome {
  ok: boolean
  code: string
  /** For the user; may be empty. */
  message: string
}

const notLaunched = (code: string, message: string) => ({ ok: false, code, message })

const ServiceNativeAppBridge = {
  /** Never fails. */
  async launchPackage(packageName: string): Promise<ServiceNativeLaunchOutcome> {
    if (!packageName.trim()) return notLaunched('empty_package', '包名为空')
    try {
      const answer = await launchPackage(packageName.trim())
      if (!isFields(answer)) return notLaunched('launch_error', '启动结果异常')
      const ok = answer.ok === true
      const code = fieldText(answer.code) || (ok ? 'ok' : 'launch_error')
      return { ok, code, message: fieldText(answer.message) }
    } catch {
      return notLaunched('launch_error', '启动失败')
    }
  },
}

const refusals = new Map([
  ['empty_package', '暂无法打开应用'],
  ['no_activity', '未找到可启动入口'],
  ['restricted', '无法查询或启动该应用'],
  ['launch_error', '启动失败'],
])

/** Starts another app by its package name, and answers why it didn't come up. */
export async function startApp(packageName: string) {
  const { ok, code, message } = await ServiceNativeAppBridge.launchPackage(packageName)
  return ok ? undefined : (refusals.get(code) ?? (message || '暂无法打开应用'))
}

/** The same for a mini program by its user name. Without a path it opens at its home page. */
export const startMiniProgram = (userName: string, path = '') =>
  askWeChat(userName.trim(), path).catch(() => '暂无法打开小程序')

async function tell(start: Promise<string | undefined>) {
  const refusal = await showWaiting(start)
  if (refusal) QvToast.show(refusal)
  return !refusal
}

/** Both open another app, or say why not. */
export const QvOpenApp = { open: (packageName: string) => tell(startApp(packageName)) }
export const QvOpenWeixin = {
  open: (userName: string, path?: string) => tell(startMiniProgram(userName, path)),
}

/** Answers what stood in the way, if anything did. */
async function askWeChat(userName: string, path: string) {
  if (!userName.startsWith('gh_')) return '小程序配置不完整'
  const { WechatBootstrap } = await import('./share/social-bootstraps.ts')
  if (!WechatBootstrap.resolveAppId()) return '微信能力尚未配置，暂无法打开小程序'
  if (!(await WechatBootstrap.isWeChatInstalled())) return '未安装微信'
  if (!(await WechatBootstrap.ensureRegistered())) return '微信能力初始化失败'
  return (await WechatBootstrap.openMiniProgram(path, userName)) ? undefined : '暂无法打开小程序'
}
