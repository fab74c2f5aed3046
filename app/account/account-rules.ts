export const validPhone = (text: string) => /^1\d{10}$/.test(text)

/** 6 to 20 characters with a small letter, a capital, a digit and something else. */
export const validPassword = (text: string) =>
  text.length >= 6 &&
  text.length <= 20 &&
  [/[a-z]/, /[A-Z]/, /\d/, /[^a-zA-Z\d]/].every((kind) => kind.test(text))

export const validSmsCode = (text: string) => /^\d{6}$/.test(text)

/** What the forms say when a rule is broken. */
export const wrongPhone = '请输入正确的手机号'
export const wrongPassword = '密码须含大小写字母、数字和特殊字符，长度6到20位'
export const passwordsDiffer = '两次输入的密码不一致'
export const consentMissing = '请先阅读并同意用户协议和隐私政策'
