import { QvStorage, storageNotOpened } from '../storage.ts'
import { storedHeader } from './stored-header.ts'

const key = 'token'

/** The session token; the empty text when nobody is signed in. */
export const QvToken = {
  getToken: () => storedHeader(key),

  /** Without a storage nobody stays signed in. */
  get canBeKept() {
    return QvStorage.isOpen
  },

  /** A sample session, which no server knows. */
  get isMockSession() {
    return QvToken.getToken().startsWith('mock-')
  },

  /** Stores the token and reads it back. The answer is what went wrong, if anything did. */
  async setToken(token: string): Promise<string | undefined> {
    if (!(await QvStorage.ensureReady())) return `本地存储未就绪：${QvStorage.lastError ?? storageNotOpened}`
    try {
      if (!(await QvStorage.set(key, token))) return '写入 token 失败：存储没有接受'
    } catch (error) {
      return `写入 token 异常：${error}`
    }
    return QvToken.getToken() === token ? undefined : '写入后读回失败：内容不一致'
  },

  async clearToken() {
    await QvStorage.remove(key)
  },
}
