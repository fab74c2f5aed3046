/*
 * Sends six-digit login codes and checks them later, with the state kept in two module-level maps:
 * the latest code for each phone, and the times of its recent sends. The send route fills both,
 * and codeFault reads the first and deletes an entry once it has matched. The settings are read on
 * each request, so changing them while the studio runs takes effect at once.
 */
import { randomInt } from 'node:crypto'
import { refusal, success, type Studio } from '../studio.ts'

interface SentCode {
  code: string
  sent: number
  tries: number
}

const codes = new Map<string, SentCode>()
const sentTimes = new Map<string, number[]>()

/** Why a code doesn't count for this phone, if it doesn't. A right one is used up. */
export function codeFault(studio: Studio, phone: string, code: unknown): string | undefined {
  const lasts = Number(studio.settings.smsCodeSeconds) * 1000
  const known = codes.get(phone)
  if (!known || Date.now() - known.sent > lasts || known.tries >= 5) return '验证码已失效，请重新获取'
  // Counted before the comparison, so a wrong code uses up a try. After five wrong ones, even the
  // right code is refused as expired until a new one is sent.
  known.tries++
  if (known.code !== code) return '验证码错误'
  codes.delete(phone)
  return undefined
}

export function smsRoutes(studio: Studio) {
  studio.settings.smsCodeSeconds = 300
  studio.settings.smsCaptcha = false

  studio.post('/vrk-web/webuser/sendSmsCode', ({ body }) => {
    const phone = String(body.umobileNo)
    if (!/^1\d{10}$/.test(phone)) return refusal('手机号格式不正确')
    if (studio.settings.smsCaptcha) return success({ data: { needCaptcha: true } })
    const recent = (sentTimes.get(phone) ?? []).filter((time) => Date.now() - time < 60_000)
    if (recent.length >= 5) return refusal('验证码发送过于频繁，请稍后再试')
    sentTimes.set(phone, [...recent, Date.now()])
    // The upper bound is exclusive, and padding keeps the length fixed: 42 becomes "000042".
    const code = String(randomInt(1_000_000)).padStart(6, '0')
    codes.set(phone, { code, sent: Date.now(), tries: 0 })
    studio.log(`SMS to ${phone}: 验证码 ${code}`)
    return success({ data: { retryAfterSeconds: 60 } })
  })

  // The messages of any phone, for whoever doesn't see the log.
  studio.get('/studio/sms/:phone', ({ params }) => ({ code: codes.get(params.phone!)?.code }))
}
