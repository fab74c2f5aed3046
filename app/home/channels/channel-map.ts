import {
  fieldsFrom,
  fieldText,
  isFields,
  isServerId,
  readRows,
  type Fields,
} from '../../core/server/fields.ts'
import { homeChannelMediaUrl } from '../../core/server/media-address.ts'
import { homeChannelIsHot, homeChannelKeepsBackdrop, homeChannelLayout } from './channel-names.ts'

export interface ChildChannel {
  id: string
  name: string
  logo: string
  miSubIdRoute?: string
  externalLink?: string
  children?: ChildChannel[]
}

/** What a channel's page and its header go by; more keys may come from the server. */
export interface ChannelConfig extends Fields {
  layout: string
  keepBackdrop: boolean
  icon?: string
  cover?: string
  bigLogo?: string
}

/** One channel of the home page, as it is shown, handed to its page and stored. */
export interface HomeChannel {
  index: number
  catid: string
  catname: string
  subNm: string
  sn: string
  subSn: string
  cacheFolderNm: string
  miSubIdRouteLabel: string
  miSubIdRoute: string
  hot: boolean
  children: ChildChannel[]
  config: ChannelConfig
}

export const homeChannelIdOk = isServerId

/** The id under which a block's article opens: that of the article it points to, if there is one. */
export function homeArticleBizId({ fkId, miId }: Fields) {
  const pointed = fieldText(fkId)
  return homeChannelIdOk(pointed) ? pointed : fieldText(miId)
}

/** A channel map from the server's subject record. */
export function formatChannel(subject: Fields, index: number): HomeChannel {
  const catname = fieldText(subject.subSname) || fieldText(subject.subNm)
  const sn = String(subject.subSn ?? subject.cacheFolderNm ?? '')
  const catid = String(subject.subId ?? '')
  return {
    index,
    catid,
    catname,
    subNm: fieldText(subject.subNm),
    sn,
    subSn: fieldText(subject.subSn),
    cacheFolderNm: fieldText(subject.cacheFolderNm),
    miSubIdRouteLabel: fieldText(subject.miSubIdRouteLabel),
    miSubIdRoute: fieldText(subject.miSubIdRoute),
    hot: homeChannelIsHot(catname, sn),
    children: homeChannelChildMaps(subject.children, catid),
    config: {
      ...fieldsFrom(subject.pubMode),
      layout: homeChannelLayout(catname),
      keepBackdrop: homeChannelKeepsBackdrop(catname),
      ...withAddresses({ icon: subject.subLogo, cover: subject.subCover, bigLogo: subject.subBigLogo }),
    },
  }
}

function withAddresses(pictures: Fields) {
  const resolved = Object.entries(pictures).map(([name, value]) => [name, homeChannelMediaUrl(value)])
  return Object.fromEntries(resolved.filter(([, address]) => address))
}

/** The child columns of a channel; those without a usable id or name are left out. */
export function homeChannelChildMaps(children: unknown, parent: string): ChildChannel[] {
  if (children === undefined || children === null) return []
  if (!Array.isArray(children)) {
    console.debug(`[HOME] 子频道不是数组 channel=${parent} ${typeof children}`)
    return []
  }
  return readRows(children, (child) => {
    const id = fieldText(child.subId)
    const name = fieldText(child.subNm) || fieldText(child.subSname)
    if (!homeChannelIdOk(id) || !name) return undefined
    const grandchildren = homeChannelChildMaps(child.children, id)
    const miSubIdRoute = fieldText(child.miSubIdRoute)
    const externalLink = isFields(child.externalLink)
      ? JSON.stringify(child.externalLink)
      : fieldText(child.externalLink)
    return {
      id,
      name,
      logo: homeChannelMediaUrl(child.subLogo) ?? '',
      ...(miSubIdRoute && { miSubIdRoute }),
      ...(externalLink && { externalLink }),
      ...(grandchildren.length && { children: grandchildren }),
    }
  })
}

export const homeHotIndex = (channels: HomeChannel[]) => channels.findIndex((channel) => channel.hot)

export const homeChannelDisplayName = ({ subNm, catname }: HomeChannel) =>
  fieldText(subNm) || fieldText(catname)

export const homeChannelConfigText = (config: ChannelConfig | undefined, key: string) =>
  fieldText(config?.[key])

const drawnInHeader = ['theatre', 'ocean', 'sports', 'tourism', 'discover', 'news', 'live']

/** Whether the channel draws its cover or big logo inside its own list instead of in the shared header. */
export function homeChannelUsesInListDecor(config: ChannelConfig | undefined) {
  if (!config || drawnInHeader.includes(config.layout)) return false
  return Boolean(
    homeChannelConfigText(config, 'cover') ||
    homeChannelConfigText(config, 'bigLogo') ||
    config.layout === 'port',
  )
}
