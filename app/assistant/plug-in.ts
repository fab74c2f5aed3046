import { followSessions } from '../account/local-session.ts'
import { QvToken } from '../core/server/token.ts'

const payloadSession = async () => (await import('./ask/payload-session.ts')).QaPayloadSession

/** The assistant's key material begins and ends with a sign-in. A guest never loads its code. */
export function plugInAssistant() {
  followSessions({
    began: async (uid) => (await payloadSession()).onRealLogin(uid),
    ended: async (reason) => (await payloadSession()).clear(reason),
  })
}

export async function restorePayloadSession() {
  if (QvToken.getToken()) (await payloadSession()).restore()
}
