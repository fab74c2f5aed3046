import { maskMinePhone } from './mask-phone.ts'

/** The user as the server describes them; further keys are kept for whoever reads them. */
export type UserRecord = Record<string, unknown>

export type MineGender = 'male' | 'female' | 'hidden'

/** As the server writes them; it knows no hidden gender. */
export const genderCodes = { male: '1', female: '2', hidden: '' }

const defaultAvatar = 'assets/mine/avatar_default.png'

/** The signed-in user as the user centre shows them. */
export interface MineAccount {
  nickname: string
  maskedPhone: string
  /** One of the phone's files only between picking and saving. */
  avatar: string
  gender?: MineGender
  email: string
  location: string
  bio: string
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
  const text = (key: string) => (typeof user[key] === 'object' ? '' : String(user[key] ?? '').trim())
  return {
    nickname: text('nick') || text('uname') || '用户',
    maskedPhone: maskMinePhone(text('umobileNo')),
    avatar: text('headimgurl') || defaultAvatar,
    gender: (['male', 'female'] as const).find((gender) => genderCodes[gender] === text('usex')),
    email: text('uemail'),
    location: text('location'),
    bio: typeof user.memo === 'string' ? user.memo : text('memo'),
  }
}
