import { sha256 } from '@noble/hashes/sha2.js'
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js'
import { QvToken } from './server/token.ts'

/** Ends the name of a preference that belongs to one sign-in. It outlives the sign-out, so it is never the token. */
export function signInScope(nobody: 'guest' | 'anonymous') {
  const token = QvToken.getToken()
  return token ? bytesToHex(sha256(utf8ToBytes(token))) : nobody
}
