import { fieldText, isFields } from '../../core/server/fields.ts'
import { QvHttp } from '../../core/server/http.ts'
import { homeChannelMediaUrl } from '../../core/server/media-address.ts'
import { isWebAddress } from '../../core/server/server-link.ts'

/** What the server tells of a topic or a collection of reports. Any text may be empty. */
export interface SubjectDetail {
  subjectId: string
  name: string
  shortName: string
  intro: string
  cover: string
  logo: string
  /** Its articles may be asked for by this in place of the id. */
  route: string
  shareUrl: string
}

/** `noData` is the failure of an answer that tells nothing. */
export async function fetchSubjectDetail(subId: string, noData: string): Promise<SubjectDetail> {
  const { data } = await QvHttp.get('/vrk-web/tv_news/getSubjectDetail', { data: { subId } })
  if (!isFields(data)) throw new TypeError(noData)
  const address = (value: unknown) => homeChannelMediaUrl(value) ?? ''
  const link = address(data.subjectUrl)
  return {
    subjectId: fieldText(data.subId),
    name: fieldText(data.subNm),
    shortName: fieldText(data.subSname),
    intro: fieldText(data.subIntro),
    cover: address(data.subCover),
    logo: address(data.subLogo),
    route: fieldText(data.miSubIdRoute),
    shareUrl: isWebAddress(link) ? link : '',
  }
}
