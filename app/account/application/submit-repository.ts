import { QvDate } from '../../core/formats/date.ts'
import { AuthSession } from '../../core/server/auth-session.ts'
import { QvToken } from '../../core/server/token.ts'
import { signInScope } from '../../core/sign-in-scope.ts'
import { QvStorage } from '../../core/storage.ts'
import { pause } from '../../phone/waiting.ts'
import { currentUid } from '../local-session.ts'
import { MineUnavailable } from '../mine-unavailable.ts'
import { dropPictures, keepPictures } from './kept-pictures.ts'
import { decodeReceipt, encodeReceipt } from './receipt.ts'
import type { ApplicationPictures, SelvoraApplyReceipt, SelvoraApplySubmission } from './receipt.ts'
import { regionsOf } from './regions.ts'

interface SubmitRequest extends ApplicationPictures {
  idempotencyKey: string
  snapshot: SelvoraApplySubmission
  /** It takes the place of what was submitted under the key before. */
  revision?: boolean
}

/** A submission of which nobody can tell whether it was stored; `query` finds out. */
export class SelvoraApplyOutcomeUnknown extends Error {}

/** The creator applications of whoever is signed in. They are a demonstration and never leave the phone. */
class SubmitRepository {
  /** As last prepared, whoever has signed in since. */
  current?: SelvoraApplyReceipt
  #user = ''
  #byKey = new Map<string, SelvoraApplyReceipt>()
  /** By user: what the preferences didn't take lasts at least for this run. */
  #unwritten = new Map<string, SelvoraApplyReceipt>()
  /** Begins at the time of day, so that a restart doesn't give out the same numbers again. */
  #sequence = Number(QvDate.formatDateTime(new Date(), 'HHmm')) * 4
  #fetching?: { manual: boolean; answer: Promise<SelvoraApplyReceipt | undefined> }
  #submitting: Promise<unknown> = Promise.resolve()

  /** The user's application; who has none is given a sample that waits for its review. Nothing for a guest. */
  prepareCurrent() {
    const user = userKey()
    if (user !== this.#user) this.clear()
    this.#user = user
    if (user && !this.current) this.#restoreOrSeed()
    return this.current
  }

  /** A refresh by hand stands in for the review: it approves what is waiting. */
  fetchCurrent(manual = false) {
    if (this.#fetching?.manual === manual) return this.#fetching.answer
    const answer = this.#fetch(manual).finally(() => {
      if (this.#fetching?.answer === answer) this.#fetching = undefined
    })
    this.#fetching = { manual, answer }
    return answer
  }

  /** Answers only once the application and its pictures are stored; a key that is known gets its first receipt. */
  submit(request: SubmitRequest): Promise<SelvoraApplyReceipt> {
    const answer = this.#submitting.then(() => this.#submit(request))
    this.#submitting = answer.catch(() => {})
    return answer
  }

  async query(idempotencyKey: string) {
    await pause(20)
    return this.#byKey.get(idempotencyKey)
  }

  /** Forgets what is in memory; the user finds the application again after the next sign-in. */
  clear = () => {
    this.#byKey.clear()
    this.current = undefined
    this.#user = ''
  }

  async #fetch(manual: boolean) {
    await pause(manual ? 350 : 20)
    const receipt = this.prepareCurrent()
    if (manual && receipt?.mock && receipt.progress === 'pending') {
      const accountId = `selvora:${this.#user}:${receipt.displayNo}`
      this.#store({ ...receipt, progress: 'approved', state: 'approved', reviewedAt: new Date(), accountId })
    }
    return this.current
  }

  async #submit({ idempotencyKey, snapshot, revision, ...picked }: SubmitRequest) {
    await pause(20)
    const before = this.prepareCurrent()
    const user = this.#user
    if (!before) throw new MineUnavailable('请先登录')
    const known = this.#byKey.get(idempotencyKey)
    if (known && !revision) return known
    if (!snapshot.accountName.trim()) throw new MineUnavailable('申请资料不完整')

    const pictures = await keepPictures(picked)
    const first = known ?? this.#newReceipt(idempotencyKey, snapshot)
    const receipt = { ...first, ...unreviewed, ...pictures, snapshot }
    if (userKey() !== user || !(await write(user, receipt))) {
      await dropPictures(pictures, picked)
      throw new Error('The application was not stored')
    }
    this.#unwritten.delete(user)
    this.#hold(receipt)
    await dropPictures(before, receipt)
    return receipt
  }

  #restoreOrSeed() {
    const user = this.#user
    const stored = this.#unwritten.get(user) ?? decodeReceipt(QvStorage.get(preference(user), 'text') ?? '')
    if (stored) this.#hold(stored)
    else this.#store(this.#newReceipt(`demo-seed:${user}`, sampleSubmission()))
  }

  #newReceipt(idempotencyKey: string, snapshot: SelvoraApplySubmission): SelvoraApplyReceipt {
    const submittedAt = new Date()
    const number = String(++this.#sequence).padStart(4, '0')
    const displayNo = `SH${QvDate.formatDateTime(submittedAt, 'yyyyMMdd')}${number}`
    const applicationId = `mock:${idempotencyKey}`
    return { applicationId, displayNo, idempotencyKey, mock: true, submittedAt, snapshot, ...unreviewed }
  }

  #hold(receipt: SelvoraApplyReceipt) {
    this.#byKey.set(receipt.idempotencyKey, receipt)
    this.current = receipt
  }

  #store(receipt: SelvoraApplyReceipt) {
    const user = this.#user
    this.#hold(receipt)
    void write(user, receipt).then((written) =>
      written ? this.#unwritten.delete(user) : this.#unwritten.set(user, receipt),
    )
  }
}

export const SelvoraApplySubmitRepository = new SubmitRepository()

// Here, and not where the user signs out: a start that never comes to the store doesn't load it.
AuthSession.addListener(SelvoraApplySubmitRepository.clear)

const unreviewed = {
  state: 'pending',
  progress: 'pending',
  canEdit: false,
  reviewNote: undefined,
  reviewedAt: undefined,
} as const

/** Empty for a guest. It is stored and outlives the sign-out, so it is never the token. */
const userKey = () => (QvToken.getToken() ? currentUid() || signInScope('guest') : '')

const preference = (user: string) => `selvora_apply_demo:${user}`

const write = (user: string, receipt: SelvoraApplyReceipt) =>
  QvStorage.set(preference(user), encodeReceipt(receipt))

function sampleSubmission(): SelvoraApplySubmission {
  const city = regionsOf()[0]!
  const district = regionsOf(city.id)[0]!
  return {
    type: 'org',
    cityId: city.id,
    cityName: city.name,
    childId: district.id,
    childName: district.name,
    orgTypeId: 'enterprise',
    orgName: '澜湾市潮声文化传播有限公司',
    credentialCode: '91990100MA5T8K2X7C',
    licenseMock: false,
    operatorName: '林晓澜',
    phone: '13800002468',
    operatorRoleId: 'delegated',
    authorizationMock: false,
    avatarMock: false,
    accountName: '潮声文化',
    intro: '记录老街、渔港与手艺人的故事。',
    domainIds: ['domain_culture'],
  }
}
