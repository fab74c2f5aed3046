/*
 * Serves what owners read and change of their accounts: profile, points, password and the closing
 * itself. Most routes find the account by its session; the password change finds it by phone
 * number and texted code, so it works without being signed in.
 */
import { refusal, success, type Studio } from '../studio.ts'
import { accountOf, closeAccount, forUser, userRecord } from './accounts.ts'
import { codeFault } from './sms-codes.ts'

/**
 * Only these keys are taken from a request, so `uname` stays as it is although the profile holds
 * it too.
 */
const editable = ['nick', 'usex', 'uemail', 'location', 'memo', 'headimgurl']
const reservedNames = /管理员|官方|admin/i

/** What an account's owner does with it. */
export function ownAccountRoutes(studio: Studio) {
  studio.get(
    '/vrk-web/webuser/getUserInfo',
    forUser((_, user) => success({ user: userRecord(user) })),
  )

  studio.get(
    '/vrk-web/webuser-operation/score/my/total',
    forUser((_, user) => success({ result: user.points })),
  )

  studio.post(
    '/vrk-web/webuser/updateUserInfo',
    forUser(({ body }, user) => {
      if (reservedNames.test(body.nick)) return refusal('该昵称不可使用，请换一个')
      // A key that is absent keeps its value, while an empty string clears it.
      for (const key of editable) if (typeof body[key] === 'string') user.profile[key] = body[key]
      return success({ user: userRecord(user) })
    }),
  )

  studio.post('/vrk-web/webuser/modifyPassword', ({ body }) => {
    const account = accountOf(body.umobileNo)
    if (!account) return refusal('该手机号尚未注册')
    const fault = codeFault(studio, body.umobileNo, body.smsCode)
    if (fault) return refusal(fault)
    account.password = body.upwd
    // Opens the password sign-in again after too many wrong tries.
    account.wrongPasswords = 0
    return success()
  })

  studio.post(
    '/vrk-web/webuser/dropUserInfo',
    forUser(({ body }, user) => {
      if (body.umobileNo !== user.phone) return refusal('只能注销当前登录的账号')
      const fault = codeFault(studio, user.phone, body.smsCode)
      if (fault) return refusal(fault)
      // This ends the account's sessions too, including the one that carries this request.
      closeAccount(user)
      return success()
    }),
  )
}
