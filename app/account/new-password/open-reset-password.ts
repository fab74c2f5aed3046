import { QvNavigator } from '../../core/navigator/navigator.ts'

export interface ResetPasswordArguments {
  title?: string
  phone?: string
  /** Who is signed in can't change the number. */
  phoneLocked?: boolean
}

/** Answers the phone number, once its password is changed. */
export const openResetPassword = (given: ResetPasswordArguments): Promise<string | undefined> =>
  QvNavigator.push('/reset-password', given)
