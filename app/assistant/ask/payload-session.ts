import { json, Kept } from '../../core/kept.ts'
import { fieldsFrom, isFields } from '../../core/server/fields.ts'
import { QvHttp, wbId } from '../../core/server/http.ts'
import { AppClientConfig } from '../../core/server/runtime-config.ts'
import { QvToken } from '../../core/server/token.ts'
import { QaPayloadCrypto, type QaPayloadCipher } from './payload-crypto.ts'

/** The stored proof that a session was set up. */
interface QaPayloadRecord {
  ciphertextBase64: string
  timestampSeconds: number
  sessionId: string
  userId: string
  wbId: number
  wblc: number
}

type Session = Pick<QaPayloadRecord, 'sessionId' | 'userId'>

const wblc = 1
/** It goes when the session ends. */
const kept = new Kept('qa_payload_session', 'phone', json(readRecord))

/** Rises whenever a session begins, is replaced or ends: what began before gives up. */
let generation = 0
let session: Session | undefined
/** Also while it is on its way: a question that waited for the sign-in shares the set-up's request. */
let cached: { profile: Promise<string | undefined>; token: string } | undefined

/** The session token, if it is one that a server knows. */
export const realToken = () => (QvToken.isMockSession ? '' : QvToken.getToken())

/** Holds the signed-in user's client profile, under which questions are encrypted. */
export const QaPayloadSession = {
  attach: () => void AppClientConfig.add(onConfigChanged),

  /** Takes up the session of the last run. The first question fetches its profile. */
  restore() {
    QaPayloadSession.attach()
    const record = realToken() ? kept.value : undefined
    if (record?.wbId === wbId && record.wblc === wblc)
      session = { sessionId: record.sessionId, userId: record.userId }
  },

  onRealLogin(userId: string) {
    QaPayloadSession.attach()
    return begin({ sessionId: crypto.randomUUID(), userId })
  },

  clear(reason: string) {
    console.debug(`[QA] payload session cleared: ${reason}`)
    return begin(undefined)
  },

  /** Nothing without a real session, or when the user changed meanwhile. Fails if the profile can't be fetched. */
  async encryptQuery(question: string): Promise<QaPayloadCipher | undefined> {
    const token = realToken()
    const profile = token && question ? await profileFor(token) : undefined
    const cipher = profile ? await encrypt(question, profile) : undefined
    return token === realToken() ? cipher : undefined
  },
}

const encrypt = (query: string, profile: string) =>
  QaPayloadCrypto.encrypt(JSON.stringify({ wbId, query }), profile)

function onConfigChanged() {
  if (session) void begin(session)
}

async function begin(next: Session | undefined) {
  const mine = ++generation
  session = next
  cached = undefined
  kept.change(() => undefined)
  // After a failure the first question fetches the profile again.
  if (next) await initialize(mine, next).catch(() => {})
}

async function initialize(mine: number, { sessionId, userId }: Session) {
  const token = realToken()
  const same = () => mine === generation && token === realToken()
  if (!token || !same()) return
  const profile = await profileFor(token)
  if (!profile || !same()) return
  const { base64: ciphertextBase64, seconds: timestampSeconds } = await encrypt('你好', profile)
  if (!same()) return
  const record: QaPayloadRecord = { ciphertextBase64, timestampSeconds, sessionId, userId, wbId, wblc }
  kept.change(() => record)
}

async function profileFor(token: string) {
  if (cached?.token !== token) cached = { token, profile: fetchProfile(token) }
  const mine = cached
  let profile: string | undefined
  try {
    return (profile = await mine.profile)
  } finally {
    if (!profile && cached === mine) cached = undefined
  }
}

async function fetchProfile(token: string) {
  const { result } = await QvHttp.get('/vrk-web/qa/common/get_client_config', {
    headers: { token },
    needsAccount: true,
  })
  const profile = isFields(result) ? result.profile : undefined
  return typeof profile === 'string' && profile ? profile : undefined
}

function readRecord(stored: unknown) {
  const record = fieldsFrom(stored)
  const isWhole =
    [record.ciphertextBase64, record.sessionId].every((text) => typeof text === 'string' && text) &&
    [record.timestampSeconds, record.wbId, record.wblc].every(Number.isInteger) &&
    typeof record.userId === 'string'
  return isWhole ? (record as unknown as QaPayloadRecord) : undefined
}
