import { json, Kept } from '../core/kept.ts'
import { Listeners } from '../core/listeners.ts'
import { fieldNumber, fieldText, isFields } from '../core/server/fields.ts'
import { QvHttp } from '../core/server/http.ts'
import { QvToken } from '../core/server/token.ts'
import { pause } from '../phone/waiting.ts'
import { untilSignOut } from './local-session.ts'
import { maskMinePhone } from './mask-phone.ts'
import { accountFrom, unknownUser, type MineAccount, type UserRecord } from './mine-account.ts'
import { failAsUnavailable, MineUnavailable } from './mine-unavailable.ts'

export interface MinePointsOverview {
  loggedIn: boolean
  available?: number
  caption: string
  actionLabel: string
}

const cached = new Kept(
  'mine_account_cache',
  untilSignOut,
  json((stored) => (isFields(stored) ? stored : undefined)),
)
const accountLoads = new Listeners()

/** Calls back whenever the user's record has been stored anew, or removed. */
export const onAccountLoaded = accountLoads.add

/** What the phone says by itself comes after a moment too, like the server's answers. */
export const placeholderPause = () => pause(180)

let lastSaved: UserRecord | undefined

export const MineRepository = {
  get loggedIn() {
    return QvToken.getToken().trim() !== ''
  },

  /** Nobody when signed out. When the server doesn't tell: the user as last known, or for the `strict` a failure. */
  async fetchAccount({ strict = false } = {}): Promise<MineAccount | undefined> {
    const [token, savedBefore] = [QvToken.getToken(), lastSaved]
    const fetched = token
      ? await fetchUser().catch(strict ? failAsUnavailable : () => cached.value ?? unknownUser)
      : undefined
    // An answer must neither bring back the user of an ended session nor undo a save that overtook it.
    if (QvToken.getToken() !== token) return MineRepository.fetchAccount({ strict })
    const user = lastSaved === savedBefore ? fetched : lastSaved
    keep(user)
    return user && accountFrom(user)
  },

  /** Takes the record with which the server answered a save. */
  keepSaved(user: UserRecord) {
    lastSaved = user
    keep(user)
  },

  /** Sends one of the phone's files and answers its address on the server. */
  async uploadFile(localPath: string, cancelToken?: AbortSignal) {
    if (!MineRepository.loggedIn) throw new MineUnavailable('请先登录')
    const url = fieldText(
      (await QvHttp.upload(localPath, { cancelToken, showErrorMsg: true }).catch(failAsUnavailable)).url,
    )
    if (!url) throw new MineUnavailable('上传失败，请重试')
    return url
  },

  cachedUserInfo: (): UserRecord | undefined => cached.value,

  cachedAccount(): MineAccount | undefined {
    const user = MineRepository.loggedIn ? cached.value : undefined
    return user && accountFrom(user)
  },

  /** One field of the cached user as trimmed text; nothing when it is empty. */
  cachedUserField(key: string): string | undefined {
    return String(MineRepository.cachedUserInfo()?.[key] ?? '').trim() || undefined
  },

  async fetchPoints(): Promise<MinePointsOverview> {
    if (!MineRepository.loggedIn)
      return { loggedIn: false, caption: '登录后查看积分与兑换权益', actionLabel: '去登录' }
    const { result } = await QvHttp.get('/vrk-web/webuser-operation/score/my/total', {
      needsAccount: true,
    }).catch(failAsUnavailable)
    const available = fieldNumber(result)
    if (available === undefined) throw new MineUnavailable('积分响应异常')
    return { loggedIn: true, available, caption: '可用积分', actionLabel: '积分明细' }
  },

  /** The bound phone number, masked; empty when none is known. */
  async fetchAccountSecurity() {
    await placeholderPause()
    if (!MineRepository.loggedIn) throw new MineUnavailable('请先登录')
    // Of a user who isn't known yet, nobody can say that no number is bound.
    if (!MineRepository.cachedUserField('uid')) await MineRepository.fetchAccount({ strict: true })
    return { maskedPhone: maskMinePhone(MineRepository.cachedUserField('umobileNo') ?? '') }
  },
}

async function fetchUser(): Promise<UserRecord> {
  const { user } = await QvHttp.get('/vrk-web/webuser/getUserInfo', { needsAccount: true })
  if (!isFields(user)) throw new MineUnavailable('网络异常，请稍后重试')
  return user
}

function keep(user?: UserRecord) {
  cached.change(() => user)
  accountLoads.notify()
}
