import { when } from 'mobx'
import { QvToken } from '../core/server/token.ts'
import type { MineController } from './mine-controller.ts'

export interface LoginVerifyOutcome {
  ok: boolean
  /** What the user can do about it. */
  message?: string
}

const failure = (message: string): LoginVerifyOutcome => ({ ok: false, message })

export const LoginSessionVerify = {
  /** Whether a sign-in really took: the session is stored and the user centre knows the user. */
  async verifyAfterMockLogin(controller: MineController): Promise<LoginVerifyOutcome> {
    if (!QvToken.canBeKept) return failure('本地存储未就绪，请完全退出应用后重新打开')
    if (!QvToken.getToken()) return failure('登录会话未写入，请重启应用后再试')
    // The account decides; a slow card beside it holds nobody up.
    const known = when(() => controller.account !== undefined)
    await Promise.race([controller.reload(), known])
    known.cancel()
    if (!controller.loggedIn) return failure('未识别为已登录，请重启应用后再试')
    if (controller.account) return { ok: true }
    const why = controller.accountError
    return failure(why ? `已登录但资料未加载：${why}` : '已登录但资料未加载，请稍后重试')
  },
}
