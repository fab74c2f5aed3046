import { randomUUID } from 'node:crypto'
import type { StudioRequest } from '../studio.ts'

export interface Account {
  uid: number
  phone: string
  /** None for those who only ever signed in with a code. */
  password?: string
  locked?: boolean
  wrongPasswords: number
  points: number
  /** What the server tells of the user, beside the number and the phone. */
  profile: Record<string, string>
}

const accounts = new Map<string, Account>()
const sessions = new Map<string, Account>()
let lastUid = 10_000

export const accountOf = (phone: string) => accounts.get(phone)

export function openAccount(phone: string, password?: string, profile: Record<string, string> = {}) {
  const account: Account = {
    uid: ++lastUid,
    phone,
    password,
    wrongPasswords: 0,
    points: 0,
    profile: {
      uname: `用户${phone.slice(-4)}`,
      nick: '',
      headimgurl: '',
      usex: '',
      uemail: '',
      location: '',
      memo: '',
      ...profile,
    },
  }
  accounts.set(phone, account)
  return account
}

export function closeAccount(account: Account) {
  accounts.delete(account.phone)
  for (const [token, owner] of sessions) if (owner === account) sessions.delete(token)
}

/** A new session of the account: its token. */
export function openSession(account: Account) {
  const token = randomUUID().replaceAll('-', '')
  sessions.set(token, account)
  return token
}

export const closeSession = (token: string) => sessions.delete(token)

export const userRecord = ({ uid, phone, profile }: Account) => ({ uid, umobileNo: phone, ...profile })

/** Whose session the request carries. */
export const userOf = ({ headers }: StudioRequest) => sessions.get(String(headers.token ?? ''))

/** An answer for signed-in users only; everybody else is told 401. */
export const forUser =
  (handler: (request: StudioRequest, user: Account) => unknown) => (request: StudioRequest) => {
    const user = userOf(request)
    if (user) return handler(request, user)
    request.response.writeHead(401).end()
    return undefined
  }

/** The account that the README names. */
export const sample = openAccount('13800138000', 'Tide-2026', {
  nick: '海风',
  headimgurl: '/pictures/woman/28/192x192.jpg',
  usex: '2',
  uemail: 'haifeng@example.com',
  memo: '爱看海，也爱看新闻。',
})

openAccount('13800138001', 'Tide-2026').locked = true
