import { text } from '../../core/language.ts'

/** Which page a channel shows, by its name on the tab. */
const layouts: Record<string, string> = {
  热点: 'news',
  Tavrin港: 'port',
  民生: 'livelihood',
  'SELVORA TOUCH': 'discover',
  '国际传播 SELVORA TOUCH': 'discover',
  专题: 'topic',
  视频: 'video',
  教育: 'education',
  青少科教: 'education',
  政法: 'politics',
  体育: 'sports',
  文旅: 'tourism',
  南澜海洋: 'ocean',
  海洋: 'ocean',
  剧场: 'theatre',
  Selvora号: 'selvora_hao',
  直播: 'live',
}

const keepingBackdrop = ['视频', 'Tavrin港', '民生', '教育', '青少科教', '政法', 'Selvora号']

const englishLabels: Record<string, string> = {
  首页: 'Home',
  精选: 'Featured',
  产经: 'Economy',
  Tavrin区: 'Tavrin',
  Quillview: 'Quillview',
  Selvora号: 'Selvora',
  影视综艺: 'Shows',
  时政: 'Politics',
  南澜: 'Nanlan',
  看Selvora: 'Scenes',
  文旅: 'Travel',
  理论: 'Theory',
  健康: 'Health',
  教育: 'Learn',
  活动: 'Events',
  视觉: 'Visual',
  专题: 'Topics',
}

export const homeChannelLayout = (catname: string) =>
  Object.hasOwn(layouts, catname) ? layouts[catname]! : 'unknown'

/** Whether the header keeps its usual backdrop in place of the channel's cover. */
export const homeChannelKeepsBackdrop = (catname: string) => keepingBackdrop.includes(catname)

/** The channel that opens first. */
export const homeChannelIsHot = (catname: string, sn: string) => sn === 'index' || catname === '热点'

export const homeChannelLabel = (name: string) =>
  text(name, Object.hasOwn(englishLabels, name) ? englishLabels[name]! : name)
