import type { SelvoraApplyReceipt } from '../../../../account/application/receipt.ts'
import { regionsOf } from '../../../../account/application/regions.ts'
import { SelvoraApplyDraft } from './draft.ts'
import type { SelvoraApplyFile, SelvoraApplySlot } from './file.ts'

export const sampleFile = (slot: SelvoraApplySlot, told?: Partial<SelvoraApplyFile>): SelvoraApplyFile => ({
  slot,
  attempt: 1,
  remoteId: `mock:${slot}:1`,
  mock: true,
  phase: 'success',
  progress: 1,
  ...told,
})

/** A company's application with nothing missing, for the kit and the tests. */
export const sampleDraft = new SelvoraApplyDraft()
  .withCity(regionsOf()[0]!)
  .withChild(regionsOf('lanwan')[1]!)
  .withOrgType('enterprise')
  .withOperatorRole('delegated')
  .withDomains(['domain_tour', 'domain_news'])
  .withFile(sampleFile('license'))
  .withText({
    orgName: '澜湾市远帆旅行社有限公司',
    credentialCode: '91990100MA5W3D7Q2K',
    operatorName: '陈远',
    phone: '13900001357',
    accountName: '远帆看海',
    intro: '带你走遍每一片海湾。',
  })

export const sampleReceipt = (
  told?: Partial<SelvoraApplyReceipt>,
  draft = sampleDraft,
): SelvoraApplyReceipt => ({
  applicationId: 'mock:sample',
  displayNo: 'SH202603050042',
  idempotencyKey: 'sample',
  mock: true,
  state: 'pending',
  progress: 'pending',
  submittedAt: new Date(2026, 2, 5, 9, 30),
  canEdit: false,
  snapshot: draft.submission,
  ...draft.pictures,
  ...told,
})
