import type {
  ApplicationPictures,
  SelvoraApplySubmission,
  SelvoraApplyType,
} from '../../../../account/application/receipt.ts'
import { provinceScope, type SelvoraRegion } from '../../../../account/application/regions.ts'
import { characterCount } from '../../../../core/formats/characters.ts'
import { anyChildLabel, longestIntro, mostDomains, SelvoraApplyCatalog, typeLabels } from './catalog.ts'
import { slots, submittedFile, uploadFailed, type SelvoraApplyFile, type SelvoraApplySlot } from './file.ts'

const texts = ['orgName', 'credentialCode', 'operatorName', 'phone', 'accountName', 'intro'] as const

export type SelvoraApplyText = (typeof texts)[number]
export type SelvoraApplyField = SelvoraApplyText | SelvoraApplySlot | 'orgType' | 'operatorRole' | 'domains'

export interface SelvoraApplyIssue {
  field: SelvoraApplyField
  message: string
}

export interface SelvoraApplyTypeChange {
  draft: SelvoraApplyDraft
  cityCleared: boolean
  /** Nothing has changed, since an organisation's materials would be lost. */
  needsConfirm: boolean
}

const phonePattern = /^1\d{10}$/
const credentialPattern = /^[0-9A-HJ-NP-RTUWXY]{18}$/
const noCredential = { credentialCode: '', license: undefined }

/** An application while it is written. It never changes: every change is a new draft. */
export class SelvoraApplyDraft {
  readonly type: SelvoraApplyType = 'org'
  readonly city?: SelvoraRegion
  readonly child?: SelvoraRegion
  readonly orgTypeId?: string
  readonly orgName: string = ''
  readonly credentialCode: string = ''
  readonly license?: SelvoraApplyFile
  readonly operatorName: string = ''
  readonly phone: string = ''
  readonly operatorRoleId?: string
  readonly authorization?: SelvoraApplyFile
  readonly avatar?: SelvoraApplyFile
  readonly accountName: string = ''
  readonly intro: string = ''
  readonly domainIds: readonly string[] = []

  withText(written: Partial<Record<SelvoraApplyText, string>>) {
    return this.#copy(written)
  }

  withDomains(ids: readonly string[]) {
    return ids === this.domainIds ? this : this.#copy({ domainIds: [...ids] })
  }

  withOperatorRole(operatorRoleId?: string) {
    return this.#copy({ operatorRoleId })
  }

  withOrgType(orgTypeId?: string, { dropCredential = false } = {}) {
    return this.#copy({ orgTypeId, ...(dropCredential && noCredential) })
  }

  withType(type: SelvoraApplyType, { dropOrgMaterials = false } = {}): SelvoraApplyTypeChange {
    const needsConfirm = type !== this.type && type === 'talent' && this.hasOrgMaterials && !dropOrgMaterials
    if (type === this.type || needsConfirm) return { draft: this, cityCleared: false, needsConfirm }
    const cityCleared = type === 'talent' && this.city?.kind === 'provinceScope'
    const draft = this.#copy({
      type,
      ...(cityCleared && { city: undefined, child: undefined }),
      ...(dropOrgMaterials && { ...noCredential, authorization: undefined }),
    })
    return { draft, cityCleared, needsConfirm }
  }

  withCity(city: SelvoraRegion) {
    return city.id === this.city?.id ? this : this.#copy({ city, child: undefined })
  }

  withChild(child: SelvoraRegion) {
    return this.city && child.parentId === this.city.id ? this.#copy({ child }) : this
  }

  withFile(file: SelvoraApplyFile) {
    return this.#copy({ [file.slot]: file })
  }

  clearFile(slot: SelvoraApplySlot) {
    return this.#copy({ [slot]: undefined })
  }

  /** What an upload tells of a picture that was replaced or deleted meanwhile is dropped. */
  applyUploadResult(file: SelvoraApplyFile) {
    return this[file.slot]?.attempt === file.attempt ? this.withFile(file) : this
  }

  get orgType() {
    return this.type === 'org' ? SelvoraApplyCatalog.orgType(this.orgTypeId) : undefined
  }

  get operatorRole() {
    return this.type === 'org' ? SelvoraApplyCatalog.operatorRole(this.operatorRoleId) : undefined
  }

  get asksCredential() {
    return this.orgType?.noCredential === false
  }

  get childLabel() {
    return this.city?.childLabel ?? anyChildLabel
  }

  get placeLabel() {
    return [this.city?.name, this.child?.name].filter(Boolean).join(' ')
  }

  get selectionLabel() {
    return [typeLabels[this.type], this.placeLabel].filter(Boolean).join(' · ')
  }

  /** Whether the first step is complete. */
  get canProceed() {
    return this.city?.kind === 'city' || (this.city?.kind === 'provinceScope' && this.type === 'org')
  }

  get canOpenConfirm() {
    return this.issues.length === 0
  }

  get hasWriting() {
    return texts.some((name) => this[name].trim()) || slots.some((slot) => isThere(this[slot]))
  }

  get hasOrgMaterials() {
    return this.#hasCredential || isThere(this.authorization)
  }

  /** Whether a change to that kind of organisation would cost the code or the licence. */
  orgTypeNeedsConfirm(id: string) {
    return (
      this.asksCredential && SelvoraApplyCatalog.orgType(id)?.noCredential !== false && this.#hasCredential
    )
  }

  /** In the order of the form. */
  get issues(): SelvoraApplyIssue[] {
    const isOrg = this.type === 'org'
    const phone = this.phone.trim()
    const code = this.credentialCode.trim().toUpperCase()
    const messages: Record<SelvoraApplyField, string | false | undefined> = {
      orgType: isOrg && !this.orgType && '请选择机构类型',
      orgName: isOrg && !this.orgName.trim() && '请输入机构全称',
      credentialCode: this.asksCredential && !credentialPattern.test(code) && '请输入18位统一社会信用代码',
      license:
        this.asksCredential &&
        (isThere(this.license) ? uploadIssue(this.license) : `请上传${this.orgType?.licenseLabel ?? '证照'}`),
      operatorName: !this.operatorName.trim() && (isOrg ? '请输入运营人姓名' : '请输入姓名'),
      phone: phone ? !phonePattern.test(phone) && '请输入正确的联系电话' : '请输入联系电话',
      operatorRole: isOrg && !this.operatorRole && '请选择运营身份',
      authorization: this.operatorRole && uploadIssue(this.authorization),
      avatar: this.avatar?.phase === 'uploading' && uploadIssue(this.avatar),
      accountName: !this.accountName.trim() && '请输入Selvora号名称',
      intro: characterCount(this.intro) > longestIntro && '简介最多 200 个字',
      domains: this.domainIds.length
        ? this.domainIds.length > mostDomains && '最多选择 3 个内容领域'
        : '请选择内容领域',
    }
    return Object.entries(messages).flatMap(([field, message]) =>
      message ? { field: field as SelvoraApplyField, message } : [],
    )
  }

  /** Only what this kind of application asks for: the rest may be left from another kind. */
  get submission(): SelvoraApplySubmission {
    const license = this.asksCredential ? uploaded(this.license) : undefined
    const authorization = this.operatorRole && uploaded(this.authorization)
    const avatar = uploaded(this.avatar)
    const { type, city, child, orgTypeId, operatorRoleId, intro, domainIds } = this
    return {
      type,
      cityId: city?.id,
      cityName: city?.name,
      childId: child?.id,
      childName: child?.name,
      ...(type === 'org' && { orgTypeId, orgName: this.orgName.trim(), operatorRoleId }),
      ...(this.asksCredential && { credentialCode: this.credentialCode.trim() }),
      licenseFileId: license?.remoteId,
      licenseMock: license?.mock ?? false,
      operatorName: this.operatorName.trim(),
      phone: this.phone.trim(),
      authorizationFileId: authorization?.remoteId,
      authorizationMock: authorization?.mock ?? false,
      avatarFileId: avatar?.remoteId,
      avatarMock: avatar?.mock ?? false,
      accountName: this.accountName.trim(),
      intro,
      domainIds,
    }
  }

  get pictures(): ApplicationPictures {
    return {
      avatarPath: this.avatar?.localPath,
      licensePath: this.license?.localPath,
      authorizationPath: this.authorization?.localPath,
    }
  }

  get #hasCredential() {
    return this.credentialCode.trim() !== '' || isThere(this.license)
  }

  #copy(changes: Partial<SelvoraApplyDraft>): SelvoraApplyDraft {
    return Object.assign(new SelvoraApplyDraft(), this, changes)
  }
}

const isThere = (file?: SelvoraApplyFile) => file !== undefined && file.phase !== 'idle'

const uploaded = (file?: SelvoraApplyFile) => (file?.phase === 'success' ? file : undefined)

function uploadIssue(file?: SelvoraApplyFile) {
  if (file?.phase === 'uploading') return '上传中，请稍候'
  return file?.phase === 'failed' && (file.error ?? uploadFailed)
}

/** The draft from which a submitted application is revised. */
export function restoreSelvoraApplyDraft(snapshot: SelvoraApplySubmission, pictures: ApplicationPictures) {
  const { cityId, cityName, childId, childName } = snapshot
  let draft = new SelvoraApplyDraft()
    .withType(snapshot.type)
    .draft.withOrgType(snapshot.orgTypeId)
    .withOperatorRole(snapshot.operatorRoleId)
    .withDomains(snapshot.domainIds)
    .withText(Object.fromEntries(texts.map((name) => [name, snapshot[name] ?? ''])))
  if (cityId && cityName) {
    const kind = cityId === provinceScope.id ? 'provinceScope' : 'city'
    draft = draft.withCity({ id: cityId, name: cityName, kind, childLabel: childId && anyChildLabel })
  }
  if (childId && childName)
    draft = draft.withChild({ id: childId, name: childName, kind: 'district', parentId: cityId })
  for (const slot of slots) {
    const file = submittedFile(slot, snapshot, pictures)
    if (file) draft = draft.withFile(file)
  }
  return draft
}
