import { isFields, parseJson } from '../core/server/fields.ts'
import { QvHttp } from '../core/server/http.ts'
import { QvStorage } from '../core/storage.ts'
import { QvToken } from '../core/server/token.ts'
import { pause } from '../phone/waiting.ts'
import { maskMinePhone } from './mask-phone.ts'
import { accountFrom, unknownUser, type MineAccount, type UserRecord } from './mine-account.ts'
import { MineUnavailable } from './mine-unavailable.ts'

const cacheKey = 'mine_account_cache'

export const MineRepository = {
  get loggedIn() {
    return QvToken.getToken().trim() !== ''
  },

  /** Nobody when signed out; a nameless user when the server doesn't tell. */
  async fetchAccount(): Promise<MineAccount | undefined> {
    const token = QvToken.getToken()
    const user = token && (await fetchUser())
    // An answer for a session that has ended meanwhile must not bring its user back.
    if (QvToken.getToken() !== token)
      return MineRepository.loggedIn ? MineRepository.fetchAccount() : undefined
    if (!user) {
      await MineRepository.clearCachedUserInfo()
      return undefined
    }
    await QvStorage.set(cacheKey, JSON.stringify(user))
    return accountFrom(user)
  },

  cachedUserInfo(): UserRecord | undefined {
    const user = parseJson(QvStorage.get(cacheKey, 'text'))
    return isFields(user) ? user : undefined
  },

  /** One field of the cached user as trimmed text; nothing when it is empty. */
  cachedUserField(key: string): string | undefined {
    return String(MineRepository.cachedUserInfo()?.[key] ?? '').trim() || undefined
  },

  async clearCachedUserInfo() {
    await QvStorage.remove(cacheKey)
  },

  /** The bound phone number, masked; empty when none is known. */
  async fetchAccountSecurity() {
    // What the phone says by itself comes after a moment too, like the server's answers.
    await pause(180)
    if (!MineRepository.loggedIn) throw new MineUnavailable('请先登录')
    return { maskedPhone: maskMinePhone(MineRepository.cachedUserField('umobileNo') ?? '') }
  },
}

async function fetchUser(): Promise<UserRecord> {
  try {
    const { user } = await QvHttp.get('/vrk-web/webuser/getUserInfo')
    return isFields(user) ? user : unknownUser
  } catch {
    return unknownUser
  }
}
