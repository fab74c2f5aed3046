/** One tab of the home page. Its name decides which page the app shows for it. */
export interface Channel {
  id: number
  name: string
  /** The name on the tab when it is not the full one. */
  short?: string
  code: string
  /** The file of its stories; channels without one are filled by other features. */
  stories?: string
  intro?: string
  /** The picture behind its head: a scene or a path. */
  cover?: string
  /** A picture that the app holds, shown on the tab in place of the name. */
  tabLogo?: string
  /** Its name drawn large under the tabs. */
  bigLogo?: boolean
}

export const rootId = 100
export const englishRootId = 900

const backdrop = (name: string) => `/pictures/backdrop-${name}/head/750x620.jpg`

export const channels: Channel[] = [
  { id: 101, name: '热点', code: 'index' },
  { id: 102, name: 'Tavrin港', code: 'port', stories: 'port', intro: '一座港，一座城，每天从潮声里醒来。' },
  {
    id: 103,
    name: '民生',
    code: 'livelihood',
    stories: 'livelihood',
    intro: '菜价、公交、天气，和你有关的每一件小事。',
  },
  { id: 104, name: '视频', code: 'video' },
  { id: 105, name: '直播', code: 'live' },
  { id: 106, name: 'Selvora号', code: 'selvora_hao' },
  { id: 107, name: '专题', code: 'topic' },
  { id: 108, name: '体育', code: 'sports', stories: 'sports', cover: backdrop('track'), bigLogo: true },
  { id: 109, name: '文旅', code: 'tourism', stories: 'tourism', cover: backdrop('shore'), bigLogo: true },
  { id: 110, name: '教育', code: 'education', stories: 'education' },
  {
    id: 111,
    name: '南澜海洋',
    short: '海洋',
    code: 'ocean',
    stories: 'ocean',
    cover: backdrop('deep'),
    bigLogo: true,
  },
  {
    id: 112,
    name: '潮声剧场',
    short: '剧场',
    code: 'theatre',
    stories: 'theatre',
    cover: backdrop('curtain'),
    bigLogo: true,
  },
  { id: 113, name: '政法', code: 'politics', stories: 'law' },
  {
    id: 114,
    name: '国际传播 SELVORA TOUCH',
    short: 'SELVORA TOUCH',
    code: 'selvora_touch',
    tabLogo: 'assets/home_redesign/icons/brand_selvora_touch_tab.png',
  },
  { id: 115, name: '健康', code: 'health', stories: 'health' },
  { id: 116, name: '产经', code: 'economy', stories: 'economy' },
  { id: 117, name: '影视综艺', code: 'shows', stories: 'shows' },
  { id: 118, name: '看Selvora', code: 'scenes', stories: 'scenes' },
]

export const englishChannels: Channel[] = [
  { id: 901, name: 'Home', code: 'en_index' },
  { id: 902, name: 'News', code: 'en_news', stories: 'en-news' },
  { id: 903, name: 'Travel', code: 'en_travel', stories: 'en-travel' },
  { id: 904, name: 'Culture', code: 'en_culture', stories: 'en-culture' },
  { id: 905, name: 'Nature', code: 'en_nature', stories: 'en-nature' },
]
