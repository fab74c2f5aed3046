export type SmsCodePurpose = 'login' | 'register' | 'resetPassword'

const deadlines = new Map<string, number>()
const keyOf = (purpose: SmsCodePurpose, phone: string) => `${purpose}:${phone.trim()}`

/** The whole seconds that are left until then. */
export const secondsUntil = (deadline: number, now = Date.now()) =>
  Math.max(0, Math.ceil((deadline - now) / 1000) - 1)

/** When each number may get its next code, also after the form was closed and opened again. */
export const SmsCodeCooldown = {
  remainingSeconds(purpose: SmsCodePurpose, phone: string) {
    return secondsUntil(SmsCodeCooldown.deadline(purpose, phone))
  },

  deadline: (purpose: SmsCodePurpose, phone: string) => deadlines.get(keyOf(purpose, phone)) ?? 0,

  markSent(phone: string, purpose: SmsCodePurpose, seconds: number) {
    if (phone.trim() && seconds > 0) deadlines.set(keyOf(purpose, phone), Date.now() + seconds * 1000)
  },
}
