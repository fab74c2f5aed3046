import { AppLanguage, text } from '../../core/language.ts'

/** One short video, as lists show it and the watch page plays it. */
export interface HomeVideoClip {
  id: string
  title: string
  cover: string
  /** The picture of its source. */
  avatar: string
  /** Width by height. */
  coverRatio: number
  /** Like 01:26. */
  durationText: string
  source: string
  timeText: string
  playUrl?: string
  webUrl: string
  views: number
  dateText: string
  likes: number
  comments: number
  favorites: number
  isOriginal: boolean
  author: string
}

export const homeVideoClip = (
  known: Partial<HomeVideoClip> & Pick<HomeVideoClip, 'id' | 'title'>,
): HomeVideoClip => ({
  cover: '',
  avatar: '',
  coverRatio: 0.75,
  durationText: '',
  source: '',
  timeText: '',
  webUrl: '',
  views: 0,
  dateText: '',
  likes: 0,
  comments: 0,
  favorites: 0,
  isOriginal: false,
  author: '',
  ...known,
})

/** The films of an article that has several are clips `2401#0`, `2401#1` …; the server knows only the article. */
export const articleIdOf = (clip: HomeVideoClip) => clip.id.replace(/#\d+$/, '')

/** Two clips are the same film only when this is the same. */
export const homeVideoMediaKey = ({ id, playUrl = '' }: HomeVideoClip) => `${id}|${playUrl}`

/** 9999, 1万, 1.2万; in English 12K. */
export function formatHomeVideoCount(count: number) {
  if (count < 10_000) return String(count)
  if (AppLanguage.locale === 'en') return count.toLocaleString('en', { notation: 'compact' })
  return `${Math.round(count / 1000) / 10}万`
}

export const formatHomeVideoViews = (count: number) =>
  formatHomeVideoCount(count) + text('次观看', count === 1 ? ' view' : ' views')
