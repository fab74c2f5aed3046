/*
 * Turns the receipt of an application into JSON text and back, and declares the shapes that the
 * submission code works with. Both directions pass through `receiptFrom`, which checks a receipt
 * field by field and fills in what may be missing. A value of the wrong kind ends in `unreadable`,
 * which throws; `decodeReceipt` turns that into `undefined`, while `encodeReceipt` lets it reach
 * the caller.
 */
import { parseDateTime } from '../../core/formats/date-parsing.ts'
import { QvDate } from '../../core/formats/date.ts'
import { isFields, oneOf, type Fields } from '../../core/server/fields.ts'

const types = ['org', 'talent'] as const
const states = ['none', 'pending', 'approved'] as const
/**
 * Stored text is checked against these lists at run time, and the types are derived from them.
 * Taking a name out makes stored receipts that hold it unreadable: they are refused, not read as
 * 'unknown'.
 */
const statuses = ['pending', 'supplement', 'rejected', 'approved', 'unknown'] as const

export type SelvoraApplyType = (typeof types)[number]
/** Whether the user has a creator account. */
export type MineSelvoraState = (typeof states)[number]
export type SelvoraApplyProgressStatus = (typeof statuses)[number]

/** What an application held when it was submitted. */
export type SelvoraApplySubmission = Readonly<{
  type: SelvoraApplyType
  cityId?: string
  cityName?: string
  childId?: string
  childName?: string
  orgTypeId?: string
  orgName?: string
  credentialCode?: string
  licenseFileId?: string
  licenseMock: boolean
  operatorName: string
  phone: string
  operatorRoleId?: string
  authorizationFileId?: string
  authorizationMock: boolean
  avatarFileId?: string
  avatarMock: boolean
  accountName: string
  intro: string
  domainIds: readonly string[]
}>

/** Where its pictures lie among the phone's files. */
export interface ApplicationPictures {
  avatarPath?: string
  licensePath?: string
  authorizationPath?: string
}

/** A submitted application and how far its review has come. */
export type SelvoraApplyReceipt = Readonly<
  ApplicationPictures & {
    applicationId: string
    displayNo: string
    /**
     * Submitting again under this key gets the stored receipt back, unless the request is a
     * revision.
     */
    idempotencyKey: string
    /** A demonstration, which no server knows of. */
    mock: boolean
    state: MineSelvoraState
    progress: SelvoraApplyProgressStatus
    submittedAt: Date
    reviewedAt?: Date
    accountId?: string
    reviewNote?: string
    /** Whether it may be revised after a rejection. */
    canEdit: boolean
    snapshot: SelvoraApplySubmission
  }
>

export function encodeReceipt(receipt: SelvoraApplyReceipt) {
  const { submittedAt, reviewedAt } = receipt
  // `time` reads only text, so the dates are written out before the reader sees them. The reader
  // makes dates of them again, hence `times` is laid over its result a second time; otherwise JSON
  // would write them in Date's own UTC form.
  const times = {
    submittedAt: QvDate.localIso(submittedAt),
    reviewedAt: reviewedAt && QvDate.localIso(reviewedAt),
  }
  // By way of the reader, every key is written, and always in the same order.
  return JSON.stringify({ ...receiptFrom({ ...receipt, ...times }), ...times }, (_, value) => value ?? null)
}

/** Nothing unless the whole of it can be read. */
export function decodeReceipt(json: string): SelvoraApplyReceipt | undefined {
  // Catches broken JSON as well as a field that the reader refuses.
  try {
    return receiptFrom(record(JSON.parse(json)))
  } catch {
    return undefined
  }
}

/**
 * Missing names and numbers become '', optional ones stay undefined, and a flag is true only if
 * `true` was stored. `submittedAt` has no default, so a receipt without it is refused. An optional
 * field that is added to the type must be named here too: the compiler won't miss it, yet it would
 * be lost in writing and reading alike.
 */
const receiptFrom = (stored: Fields): SelvoraApplyReceipt => ({
  applicationId: words(stored.applicationId) ?? '',
  displayNo: words(stored.displayNo) ?? '',
  idempotencyKey: words(stored.idempotencyKey) ?? '',
  mock: stored.mock === true,
  state: member(states, stored.state ?? 'pending'),
  progress: member(statuses, stored.progress ?? 'pending'),
  submittedAt: time(stored.submittedAt) ?? unreadable(),
  reviewedAt: time(stored.reviewedAt),
  accountId: words(stored.accountId),
  reviewNote: words(stored.reviewNote),
  canEdit: stored.canEdit === true,
  avatarPath: words(stored.avatarPath),
  licensePath: words(stored.licensePath),
  authorizationPath: words(stored.authorizationPath),
  snapshot: submissionFrom(record(stored.snapshot)),
})

/**
 * More lenient with `domainIds` than with the rest: ['domain_news', 7] is read as ['domain_news'],
 * and anything but an array as an empty list.
 */
const submissionFrom = (stored: Fields): SelvoraApplySubmission => ({
  type: member(types, stored.type ?? 'org'),
  cityId: words(stored.cityId),
  cityName: words(stored.cityName),
  childId: words(stored.childId),
  childName: words(stored.childName),
  orgTypeId: words(stored.orgTypeId),
  orgName: words(stored.orgName),
  credentialCode: words(stored.credentialCode),
  licenseFileId: words(stored.licenseFileId),
  licenseMock: stored.licenseMock === true,
  operatorName: words(stored.operatorName) ?? '',
  phone: words(stored.phone) ?? '',
  operatorRoleId: words(stored.operatorRoleId),
  authorizationFileId: words(stored.authorizationFileId),
  authorizationMock: stored.authorizationMock === true,
  avatarFileId: words(stored.avatarFileId),
  avatarMock: stored.avatarMock === true,
  accountName: words(stored.accountName) ?? '',
  intro: words(stored.intro) ?? '',
  domainIds: Array.isArray(stored.domainIds) ? stored.domainIds.filter((id) => typeof id === 'string') : [],
})

/**
 * Returning `never` lets it stand behind `??` without widening the type of the result.
 */
function unreadable(): never {
  throw new TypeError('Not a receipt')
}

const record = (value: unknown) => (isFields(value) ? value : unreadable())

const member = <Name extends string>(names: readonly Name[], value: unknown) =>
  oneOf(names, value) ?? unreadable()

/**
 * Null counts as absent because `encodeReceipt` writes null for what is undefined. An empty text
 * stays as it is, and a number such as 7 is refused.
 */
function words(value: unknown) {
  if (value === undefined || value === null) return undefined
  return typeof value === 'string' ? value : unreadable()
}

/**
 * Keeps an absent time apart from a damaged one: null gives undefined, 'yesterday' throws.
 */
function time(value: unknown) {
  const written = words(value)
  return written === undefined ? undefined : (parseDateTime(written) ?? unreadable())
}
