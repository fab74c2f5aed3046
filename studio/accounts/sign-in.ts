/*
 * Signs users in by texted code, password or carrier token, registers new ones and signs them out.
 * Each way in ends in signedIn, which opens the session and puts its token into the answer.
 */
import { refusal, success, type Studio } from '../studio.ts'
import { accountOf, closeSession, openAccount, openSession, userRecord, type Account } from './accounts.ts'
import { takeCarrierToken } from './carrier.ts'
import { codeFault } from './sms-codes.ts'

const locked = '账号已被锁定，请联系客服'
const wrong = '账号或密码错误'

function signedIn(account: Account, isNewAccount = false) {
  // Comes before the session is opened, so a locked account gets no token by any of the ways in.
  if (account.locked) return refusal(locked)
  account.wrongPasswords = 0
  return success({ user: { ...userRecord(account), token: openSession(account) }, isNewAccount })
}

/** Who proves a phone number gets its account, a new one if need be. */
const signedInByPhone = (phone: string) => {
  const account = accountOf(phone)
  return signedIn(account ?? openAccount(phone), !account)
}

export function signInRoutes(studio: Studio) {
  studio.post('/vrk-web/webuser/loginWithSmsCode', ({ body }) => {
    const fault = codeFault(studio, body.umobileNo, body.smsCode)
    return fault ? refusal(fault) : signedInByPhone(body.umobileNo)
  })

  studio.post('/vrk-web/webuser/login', ({ body }) => {
    const account = accountOf(body.umobileNo)
    // An unknown number and an account without a password get the same answer as a wrong password.
    if (!account?.password) return refusal(wrong)
    // After five wrong tries even the right password is refused, until a sign-in by another way or
    // a new password sets the count to zero.
    if (account.wrongPasswords >= 5) return refusal('密码错误次数过多，请用短信验证码登录')
    if (account.password === body.upwd) return signedIn(account)
    account.wrongPasswords++
    return refusal(wrong)
  })

  studio.post('/vrk-web/webuser/loginWithJpush', ({ body }) => {
    // Taking the token uses it up, so a second request with it is refused.
    const phone = takeCarrierToken(body.loginToken)
    return phone ? signedInByPhone(phone) : refusal('本机号码校验失败，请改用短信登录')
  })

  studio.post('/vrk-web/webuser/register', ({ body }) => {
    const { umobileNo: phone, smsCode, upwd } = body
    // Has to come before openAccount, which would put a new account in the place of the one with
    // this number.
    if (accountOf(phone)) return refusal('该手机号已注册，请直接登录')
    const fault = codeFault(studio, phone, smsCode)
    return fault ? refusal(fault) : signedIn(openAccount(phone, upwd), true)
  })

  studio.post('/vrk-web/webuser/logout', ({ headers }) => {
    closeSession(String(headers.token))
    return success()
  })
}
