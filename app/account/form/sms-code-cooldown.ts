export type SmsCodePurpose = 'login' | 'register' | 'resetPassword'

const deadlines = new Map<string, number>()

/** When each number may get its next code, also after the form was closed and opened again. */
export const SmsCodeCooldown = {
  until: (purpose: SmsCodePurpose, phone: string) => deadlines.get(`${purpose}:${phone}`) ?? 0,

  markSent(purpose: SmsCodePurpose, phone: string, until: number) {
    deadlines.set(`${purpose}:${phone}`, until)
  },
}
