export const validPhone = (text: string) => /^1\d{10}$/.test(text)

/** 6 to 20 characters with a small letter, a capital, a digit and something else. */
export const validPassword = (text: string) =>
  text.length >= 6 &&
  text.length <= 20 &&
  [/[a-z]/, /[A-Z]/, /\d/, /[^a-zA-Z\d]/].every((kind) => kind.test(text))

export const validSmsCode = (text: string) => /^\d{6}$/.test(text)
