import { QvDate } from '../../core/formats/date.ts'
import { Kept } from '../../core/kept.ts'
import { QvToken } from '../../core/server/token.ts'
import { signInScope } from '../../core/sign-in-scope.ts'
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

/** The application of whoever is signed in, who finds it again after a sign-out. */
const kept = new Kept<SelvoraApplyReceipt | undefined>(
  'selvora_apply_demo:',
  // Empty for a guest.
  () => (QvToken.getToken() ? currentUid() || signInScope('guest') : ''),
  {
    read: (stored) => (typeof stored === 'string' ? decodeReceipt(stored) : undefined),
    write: (receipt) => receipt && encodeReceipt(receipt),
  },
)

/** Begins at the time of day, so that a restart doesn't give out the same numbers again. */
let sequence = Number(QvDate.formatDateTime(new Date(), 'HHmm')) * 4
let fetching: { manual: boolean; answer: Promise<SelvoraApplyReceipt | undefined> } | undefined
let submitting: Promise<unknown> = Promise.resolve()

/** The creator applications of whoever is signed in. They are a demonstration and never leave the phone. */
export const SelvoraApplySubmitRepository = {
  get current() {
    return kept.value
  },

  /** The user's application; who has none is given a sample that waits for its review. Nothing for a guest. */
  prepareCurrent() {
    const user = kept.owner
    if (user) kept.change((now) => now ?? newReceipt(`demo-seed:${user}`, sampleSubmission()))
    return kept.value
  },

  /** A refresh by hand stands in for the review: it approves what is waiting. */
  fetchCurrent(manual = false) {
    if (fetching?.manual === manual) return fetching.answer
    const answer = review(manual).finally(() => {
      if (fetching?.answer === answer) fetching = undefined
    })
    fetching = { manual, answer }
    return answer
  },

  /** Answers only once the application and its pictures are stored; a key that is known gets its first receipt. */
  submit(request: SubmitRequest): Promise<SelvoraApplyReceipt> {
    const answer = submitting.then(() => submit(request))
    submitting = answer.catch(() => {})
    return answer
  },

  async query(idempotencyKey: string) {
    await pause(20)
    return receiptOf(idempotencyKey)
  },
}

const receiptOf = (idempotencyKey: string) =>
  kept.value?.idempotencyKey === idempotencyKey ? kept.value : undefined

async function review(manual: boolean) {
  await pause(manual ? 350 : 20)
  const receipt = SelvoraApplySubmitRepository.prepareCurrent()
  if (manual && receipt?.mock && receipt.progress === 'pending') {
    const accountId = `selvora:${kept.owner}:${receipt.displayNo}`
    const approved = { progress: 'approved', state: 'approved', reviewedAt: new Date(), accountId } as const
    kept.change(() => ({ ...receipt, ...approved }))
  }
  return kept.value
}

async function submit({ idempotencyKey, snapshot, revision, ...picked }: SubmitRequest) {
  await pause(20)
  const user = kept.owner
  if (!user) throw new MineUnavailable('请先登录')
  const known = receiptOf(idempotencyKey)
  if (known && !revision) return known
  if (!snapshot.accountName.trim()) throw new MineUnavailable('申请资料不完整')

  const pictures = await keepPictures(picked)
  const before = kept.of(user)
  const first = known ?? newReceipt(idempotencyKey, snapshot)
  const receipt = { ...first, ...unreviewed, ...pictures, snapshot }
  if (kept.owner !== user || !kept.save(() => receipt)) {
    await dropPictures(pictures, picked)
    throw new Error('The application was not stored')
  }
  if (before) await dropPictures(before, receipt)
  return receipt
}

function newReceipt(idempotencyKey: string, snapshot: SelvoraApplySubmission): SelvoraApplyReceipt {
  const submittedAt = new Date()
  const number = String(++sequence).padStart(4, '0')
  const displayNo = `SH${QvDate.formatDateTime(submittedAt, 'yyyyMMdd')}${number}`
  const applicationId = `mock:${idempotencyKey}`
  return { applicationId, displayNo, idempotencyKey, mock: true, submittedAt, snapshot, ...unreviewed }
}

const unreviewed = {
  state: 'pending',
  progress: 'pending',
  canEdit: false,
  reviewNote: undefined,
  reviewedAt: undefined,
} as const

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
