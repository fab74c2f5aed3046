export interface SelvoraApplyOption {
  id: string
  label: string
}

interface SelvoraOrgTypeOption extends SelvoraApplyOption {
  /** It asks for no credential code and no licence. */
  noCredential: boolean
  credentialLabel?: string
  credentialHint?: string
  licenseLabel?: string
  licenseHint?: string
  uploadLabel?: string
}

interface SelvoraOperatorRole extends SelvoraApplyOption {
  needsAuthorization: boolean
}

const orgTypes: SelvoraOrgTypeOption[] = [
  { id: 'gov', label: '政务单位', noCredential: true },
  { id: 'media', label: '媒体', noCredential: true },
  {
    id: 'enterprise',
    label: '企业',
    noCredential: false,
    credentialLabel: '统一社会信用代码',
    credentialHint: '请输入18位统一社会信用代码',
    licenseLabel: '营业执照',
    licenseHint: '请上传清晰、完整的证照图片',
    uploadLabel: '上传营业执照',
  },
  { id: 'social', label: '社会组织', noCredential: true },
  { id: 'other', label: '其他机构', noCredential: true },
]

const operatorRoles: SelvoraOperatorRole[] = [
  { id: 'delegated', label: '受委托运营人', needsAuthorization: true },
]

const domains: SelvoraApplyOption[] = [
  { id: 'domain_news', label: '新闻资讯' },
  { id: 'domain_tour', label: '文旅生活' },
  { id: 'domain_gov', label: '政务服务' },
  { id: 'domain_culture', label: '文化教育' },
]

export const SelvoraApplyCatalog = {
  orgTypes,
  operatorRoles,
  domains,
  orgType: (id?: string) => orgTypes.find((type) => type.id === id),
  operatorRole: (id?: string) => operatorRoles.find((role) => role.id === id),
  /** In the order of the ids; unknown ones are left out. */
  domainLabels: (ids: readonly string[]) =>
    ids.flatMap((id) => domains.find((domain) => domain.id === id)?.label ?? []),
}

export const typeLabels = { org: '机构入驻', talent: '达人入驻' }

/** For a city that doesn't say what its next level is called. */
export const anyChildLabel = '区县 / 乡镇'

export const mostDomains = 3
export const longestIntro = 200

/** The ids to keep after their picker has closed. */
export const commitIdList = (confirmed: boolean, current: readonly string[], picked?: readonly string[]) =>
  confirmed && picked && picked.length <= mostDomains ? [...picked] : current
