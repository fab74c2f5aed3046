import { maskMinePhone } from './mask-phone.ts'

/** The user as the server describes them; further keys are kept for whoever reads them. */
export type UserRecord = Record<string, unknown>

/** The signed-in user as the user centre shows them. */
export interface MineAccount {
  nickname: string
  maskedPhone: string
  avatar: string
}

/** Stands in while the server doesn't tell who the user is. */
export const unknownUser: UserRecord = {
  uname: '用户',
  nick: '',
  umobileNo: '',
  headimgurl: '',
  usex: '',
  uemail: '',
  location: '',
  memo: '',
}

export function accountFrom(user: UserRecord): MineAccount {
  const text = (key: string) => String(user[key] ?? '').trim()
  return {
    nickname: text('nick') || text('uname') || '用户',
    maskedPhone: maskMinePhone(text('umobileNo')),
    avatar: text('headimgurl') || 'assets/mine/avatar_default.png',
  }
}
