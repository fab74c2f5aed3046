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
