import { userText } from '../core/server/failures.ts'
import { QvHttp, wbId } from '../core/server/http.ts'
import { QvToken } from '../core/server/token.ts'
import { pause } from '../phone/waiting.ts'
import { consentMissing, validPassword, validPhone, wrongPassword, wrongPhone } from './account-rules.ts'
import { beginLocalSession, clearLocalSession, currentUid } from './local-session.ts'
import { isNewAccountFromLogin, qaUserIdFromLogin, tokenFromLogin } from './login-answer.ts'

export interface AuthLoginResult {
  /** What the user is told; none when signed in. */
  error?: string
  isNewAccount: boolean
}

export interface AuthCodeResult {
  error?: string
  /** At least 1 when a code was sent. */
  retryAfterSeconds: number
  needsCaptcha: boolean
}

/** Closing the page that asked makes a late answer worth nothing: no session is stored. */
type Cancel = { cancelToken?: AbortSignal }
type PhoneAndCode = { phone: string; code: string }

const loginFailed = '登录失败，请重试'

/** The account endpoints and the session on this phone. Nothing here fails: failures come as texts. */
export const AuthRepository = {
  currentCaptcha: undefined as string | undefined,

  get currentUid() {
    return currentUid()
  },

  async login(form: PhoneAndCode & Cancel & { agreed: boolean }): Promise<AuthLoginResult> {
    const { phone, code, agreed, cancelToken } = form
    if (!agreed) return refused('请先阅读并同意协议')
    const fault = faultOf(phone, code)
    if (fault) return refused(fault)
    const data = { umobileNo: phone, utype: '4', smsCode: code.trim() }
    return signIn('loginWithSmsCode', data, cancelToken)
  },

  async loginWithPassword(
    form: Cancel & { account: string; password: string; agreed: boolean },
  ): Promise<AuthLoginResult> {
    const { account, password, agreed, cancelToken } = form
    if (!agreed) return refused(consentMissing)
    if (!account.trim() || !password) return refused('账号或密码不正确，请重新输入')
    return signIn('login', { umobileNo: account.trim(), upwd: password }, cancelToken)
  },

  /** Takes the token that the carrier gave for the phone's own number. */
  async loginWithJpush(loginToken: string, cancelToken?: AbortSignal): Promise<AuthLoginResult> {
    if (!loginToken.trim()) return refused('未获取到 loginToken，请重试')
    return signIn('loginWithJpush', { wbId, loginToken: loginToken.trim() }, cancelToken)
  },

  async register(
    form: PhoneAndCode & Cancel & { password: string; agreed: boolean },
  ): Promise<AuthLoginResult> {
    const { phone, code, password, agreed, cancelToken } = form
    const fault = agreed ? faultOf(phone, code, password) : consentMissing
    if (fault) return refused(fault)
    const data = { utype: 4, umobileNo: phone, smsCode: code.trim(), upwd: password }
    const result = await signIn('register', data, cancelToken, '注册失败，请重试')
    return { ...result, isNewAccount: !result.error }
  },

  async sendCode(phone: string): Promise<AuthCodeResult> {
    const nothing = { retryAfterSeconds: 0, needsCaptcha: false }
    if (!validPhone(phone)) return { ...nothing, error: wrongPhone }
    try {
      const { data } = await post('sendSmsCode', { umobileNo: phone })
      if (data?.needCaptcha === true) {
        AuthRepository.refreshCaptcha()
        return { ...nothing, needsCaptcha: true }
      }
      const wait = data?.retryAfterSeconds ?? 0
      if (typeof wait !== 'number') throw new TypeError('retryAfterSeconds is not a number')
      return { ...nothing, retryAfterSeconds: wait >= 1 ? Math.trunc(wait) : 60 }
    } catch (error) {
      return { ...nothing, error: userText(error, loginFailed) }
    }
  },

  /** Answers what went wrong, if anything did. */
  async modifyPassword(form: PhoneAndCode & { password: string }): Promise<string | undefined> {
    const { phone, code, password } = form
    const data = { umobileNo: phone, smsCode: code.trim(), upwd: password }
    return faultOf(phone, code, password) ?? (await useUpCode('modifyPassword', data, '重置密码失败，请重试'))
  },

  /** Deletes the account on the server. Answers what went wrong, if anything did. */
  async dropUserInfo({ phone, code }: PhoneAndCode): Promise<string | undefined> {
    const data = { umobileNo: phone, smsCode: code.trim() }
    return faultOf(phone, code) ?? (await useUpCode('dropUserInfo', data, '注销失败，请重试'))
  },

  /** Signs out here at once, whatever the server says to it, and however late. */
  async logout() {
    // The request has taken the token along when the next line forgets it.
    if (QvToken.getToken() && !QvToken.isMockSession) void post('logout', {}).catch(() => {})
    await AuthRepository.clearLocalSession('主动退出')
  },

  /** The server no longer knows the session. */
  async expire() {
    if (!QvToken.isMockSession) await AuthRepository.clearLocalSession('登录失效')
  },

  async clearLocalSession(reason: string) {
    AuthRepository.currentCaptcha = undefined
    await clearLocalSession(reason)
  },

  /** Draws a new captcha, without characters that look alike. */
  refreshCaptcha() {
    const letters = 'ABCDEFGHJKLMNPQRSTUVWXYZ23456789'
    const draw = () => letters.charAt(Math.random() * letters.length)
    return (AuthRepository.currentCaptcha = Array.from({ length: 4 }, draw).join(''))
  },

  /** No server checks a captcha yet, so none passes. */
  async verifyCaptcha(): Promise<string | undefined> {
    await pause(280)
    return '安全验证未接入'
  },
}

const post = (operation: string, data: Record<string, unknown>, cancelToken?: AbortSignal) =>
  QvHttp.post(`/vrk-web/webuser/${operation}`, { data, cancelToken })

const refused = (error: string): AuthLoginResult => ({ error, isNewAccount: false })

function faultOf(phone: string, code: string, password?: string) {
  if (!validPhone(phone)) return wrongPhone
  if (!code.trim()) return '请输入验证码'
  return password === undefined || validPassword(password) ? undefined : wrongPassword
}

async function signIn(
  operation: string,
  data: Record<string, unknown>,
  cancelToken?: AbortSignal,
  fallback = loginFailed,
) {
  try {
    const answer = await post(operation, data, cancelToken)
    cancelToken?.throwIfAborted()
    return await persistRemoteLogin(answer)
  } catch (error) {
    return refused(userText(error, fallback))
  }
}

async function persistRemoteLogin(answer: unknown): Promise<AuthLoginResult> {
  const token = tokenFromLogin(answer)
  if (!token) return refused('登录响应缺少凭证')
  if (await QvToken.setToken(token)) {
    await QvToken.clearToken()
    return refused('登录状态保存失败')
  }
  await beginLocalSession(qaUserIdFromLogin(answer))
  return { isNewAccount: isNewAccountFromLogin(answer) }
}

async function useUpCode(operation: string, data: Record<string, unknown>, fallback: string) {
  try {
    await post(operation, data)
    return undefined
  } catch (error) {
    return userText(error, fallback)
  }
}
