/*
 * Holds the wording of the Watch tab: audience figures, programme states, weekdays and the names
 * of channels and categories. Most labels pair a Chinese text with an English one and let the
 * current language choose. Channel names arrive in Chinese and serve as keys to their English
 * form, so a name without an entry is shown unchanged.
 */
import { watchAudienceFigure, type LiveProgram } from '../content/live-program.ts'
import { isToday, upcomingTime } from '../core/formats/days.ts'
import { QvNumber } from '../core/formats/number.ts'
import { AppLanguage, text } from '../core/language.ts'

export const watchPeopleWatching = (count: number) => watchAudienceFigure(count) + text('人观看', ' watching')
export const watchReadCount = (count: number) => watchAudienceFigure(count) + text('次阅读', ' reads')
export const watchViewCount = (count: number) => watchAudienceFigure(count) + text('次观看', ' views')
export const watchPlayCount = (count: number) => watchAudienceFigure(count) + text('次播放', ' plays')

/**
 * Only Chinese counts from 10_000 up take the other format, which keeps a rounded decimal: 19_999
 * gives 2.0万, where the audience figure gives 2万.
 */
export const radioListenerLabel = (count: number) =>
  AppLanguage.locale === 'en' || count < 10_000 ? watchAudienceFigure(count) : QvNumber.inWan(count)

/**
 * The play status decides first, and a replay matters only once the programme has ended. Any
 * status other than upcoming or ended counts as running, and only then does the content type
 * choose the words.
 */
export function watchStatusLabel({ playStatus, contentType, replayUrl }: LiveProgram) {
  if (playStatus === 'upcoming') return text('未开始', 'Upcoming')
  if (playStatus === 'ended') return replayUrl ? text('回放', 'Replay') : text('已结束', 'Ended')
  return contentType === 'graphic' ? text('图文直播', 'Text Live') : text('直播中', 'Live')
}

/**
 * One tag has a translation; the others read the same in both languages.
 */
export const watchQualityLabel = (tag: string) => (tag === '双语' ? text(tag, 'Bilingual') : tag)

export const watchUpcomingTime = upcomingTime

/**
 * Sunday must stay first, because getDay() returns 0 for it and the value is used as the index.
 */
const weekdays = [
  ['周日', 'Sun'],
  ['周一', 'Mon'],
  ['周二', 'Tue'],
  ['周三', 'Wed'],
  ['周四', 'Thu'],
  ['周五', 'Fri'],
  ['周六', 'Sat'],
] as const

/**
 * Today is named as such in place of its weekday. The label carries no date, so days a week apart
 * read the same.
 */
export function tvScheduleDayLabel(day: Date) {
  const [zh, en] = isToday(day) ? ['今日', 'Today'] : weekdays[day.getDay()]!
  return text(zh, en)
}

/** The broadcaster's satellite channel, the first of its list. */
export const mainTvChannelName = 'Selvora卫视'

/**
 * The keys must match the incoming Chinese names exactly, or the English page shows the Chinese
 * name.
 */
const tvChannels = new Map([
  [mainTvChannelName, 'Selvora TV'],
  ['新闻频道', 'News'],
  ['文旅频道', 'Travel'],
  ['经济频道', 'Business'],
  ['公共频道', 'Public'],
  ['影视频道', 'Drama'],
  ['少儿频道', 'Kids'],
  ['体育频道', 'Sports'],
  ['海洋频道', 'Ocean'],
  ['纪实频道', 'Docs'],
  ['戏曲频道', 'Opera'],
  ['教育频道', 'Education'],
])

const radioChannels = new Map([
  ['新闻广播', 'News Radio'],
  ['交通广播', 'Traffic'],
  ['音乐广播', 'Music'],
  ['旅游广播', 'Travel'],
  ['民生广播', 'Community'],
  ['经济广播', 'Business'],
  ['故事广播', 'Stories'],
  ['海洋之声', 'Ocean Voice'],
])

export const tvChannelLabel = (name: string) => text(name, tvChannels.get(name) ?? name)
export const radioChannelLabel = (name: string) => text(name, radioChannels.get(name) ?? name)

/**
 * Keyed by category id and not by name, unlike the channels, so the Chinese wording is set here
 * too.
 */
const vrCategories = new Map<string, [zh: string, en: string]>([
  ['selvora', ['全景Selvora', 'Island']],
  ['hall', ['云游展馆', 'Halls']],
  ['sea', ['深海探秘', 'Ocean']],
  ['folk', ['民俗演艺', 'Folk']],
  ['rain', ['雨林秘境', 'Forest']],
])

/**
 * An unknown key gives the fallback in either language, without a translation of its own.
 */
export function vrCategoryLabel(key: string, fallback: string) {
  const label = vrCategories.get(key)
  return label ? text(...label) : fallback
}
