import { QvToast } from '../core/screen/toast.ts'
import { launchPackage } from '../phone/other-apps.ts'

const refusals: Record<string, string> = {
  empty_package: '暂无法打开应用',
  no_activity: '未找到可启动入口',
  restricted: '无法查询或启动该应用',
  launch_error: '启动失败',
}

export const QvOpenApp = {
  /** Starts another app by its package name, or says why not. */
  async open(packageName: string): Promise<boolean> {
    const { ok, code, message } = await launchPackage(packageName.trim())
    if (!ok) QvToast.show(refusals[code] ?? (message || '暂无法打开应用'))
    return ok
  },
}

export const QvOpenWeixin = {
  /** Opens a mini program by its user name. */
  async open(_path: string, userName: string): Promise<boolean> {
    const isProgram = userName.trim().startsWith('gh_')
    QvToast.show(isProgram ? '微信能力尚未配置，暂无法打开小程序' : '小程序配置不完整')
    return false
  },
}
