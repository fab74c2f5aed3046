import { makeAutoObservable } from 'mobx'
import {
  confirmSelvoraApplyChange,
  showSelvoraApplyDomainPicker,
  showSelvoraApplySinglePicker,
} from '../chrome/sheets.tsx'
import { commitIdList, SelvoraApplyCatalog } from '../draft/catalog.ts'
import type { SelvoraApplyField, SelvoraApplyText } from '../draft/draft.ts'
import type { SelvoraApplySession } from '../draft/session.ts'

/** The second step: every change goes into the session at once, and a field is told off only once it was left. */
export class ApplyForm {
  readonly session: SelvoraApplySession
  touchedFields = new Set<SelvoraApplyField>()
  showAllErrors = false

  constructor(session: SelvoraApplySession) {
    this.session = session
    makeAutoObservable(this, { session: false })
  }

  get draft() {
    return this.session.draft
  }

  get issues() {
    return this.draft.issues
  }

  error(field: SelvoraApplyField) {
    if (!this.showAllErrors && !this.touchedFields.has(field)) return undefined
    return this.issues.find((issue) => issue.field === field)?.message
  }

  write(field: SelvoraApplyText, text: string) {
    this.session.draft = this.draft.withText({ [field]: text })
  }

  touch(field: SelvoraApplyField) {
    this.touchedFields.add(field)
  }

  /** Shows every message from now on, and answers the topmost field that has one. */
  check() {
    this.showAllErrors = true
    return this.issues[0]?.field
  }

  pickOrgType = async () => {
    const { orgTypeId } = this.draft
    const id = await showSelvoraApplySinglePicker('机构类型', SelvoraApplyCatalog.orgTypes, orgTypeId)
    if (!id || id === orgTypeId) return
    const dropCredential = this.draft.orgTypeNeedsConfirm(id)
    const warning = '更换机构类型后，已填写的证照编号和执照将不再用于本次申请。'
    if (dropCredential && !(await confirmSelvoraApplyChange(warning))) return
    this.session.draft = this.draft.withOrgType(id, { dropCredential })
    this.touch('orgType')
  }

  pickRole = async () => {
    const { operatorRoles } = SelvoraApplyCatalog
    const id = await showSelvoraApplySinglePicker('运营身份', operatorRoles, this.draft.operatorRoleId)
    if (!id) return
    this.session.draft = this.draft.withOperatorRole(id)
    this.touch('operatorRole')
  }

  pickDomains = async () => {
    const picked = await showSelvoraApplyDomainPicker(this.draft.domainIds)
    this.session.draft = this.draft.withDomains(commitIdList(!!picked, this.draft.domainIds, picked))
    this.touch('domains')
  }
}
