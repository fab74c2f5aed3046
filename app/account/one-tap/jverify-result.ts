import type { CarrierReport } from '../../phone/one-tap-login.ts'

type JverifyAuthStatus =
  | 'success'
  | 'cancelled'
  | 'busy'
  | 'abandoned'
  | 'notReady'
  | 'timeout'
  | 'unsupported'
  | 'failed'

export interface JverifyAuthResult {
  status: JverifyAuthStatus
  /** What the user and the support read of a failure; nothing for those that end silently. */
  failureText?: string
  loginToken?: string
}

const messages = {
  notReady: '认证服务未就绪，请稍后重试',
  timeout: '一键登录超时，请改用短信或密码',
  unsupported: '当前网络不支持本机号码登录，请改用短信或密码',
  failed: '一键登录失败，请改用短信或密码',
}

type Failure = keyof typeof messages

const statusOfCode: Record<number, Failure | 'cancelled'> = {
  6002: 'cancelled',
  2016: 'unsupported',
  2002: 'notReady',
  3001: 'notReady',
  2003: 'timeout',
  2005: 'timeout',
  [-996]: 'timeout',
  [-994]: 'timeout',
}

export function jverifyFailure(status: Failure, details: Parameters<typeof jverifyFailureDetail>[1] = {}) {
  return { status, failureText: jverifyFailureDetail(messages[status], details) }
}

export function parseJverifyLogin({ code, message, operator }: CarrierReport): JverifyAuthResult {
  const said = message.trim()
  if (code === 6000) {
    if (said) return { status: 'success', loginToken: said }
    const failureText = jverifyFailureDetail('未获取到 loginToken，请重试', { code, operator })
    return { status: 'failed', failureText }
  }
  const status = statusOfCode[code] ?? 'failed'
  return status === 'cancelled' ? { status } : jverifyFailure(status, { code, operator, message: said })
}

/** The text with what the carrier's service told, one line each. */
export function jverifyFailureDetail(
  text: string,
  details: { code?: number; operator?: string; message?: string; extra?: string },
) {
  const { code, operator, message, extra } = details
  const line = (name: string, value?: string) => value?.trim() && `${name}=${value.trim()}`
  const lines = [text, line('code', code?.toString()), line('operator', operator), line('message', message)]
  return [...lines, extra?.trim()].filter(Boolean).join('\n')
}
