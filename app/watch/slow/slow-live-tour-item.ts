/** The first chip, which the server is asked for with an empty category. */
export const allSlowLives = '全部'

const categoryLabels = {
  all: allSlowLives,
  islandCoast: '海岛海岸',
  rainforest: '热带雨林',
  cityScenery: '城市风光',
}

export type SlowLiveTourCategory = keyof typeof categoryLabels
export type SlowLiveContentForm = 'liveStream' | 'vrPanorama'
export type SlowLiveLiveStatus = 'live' | 'offline'
export type SlowLiveRegionCode = 'other'

const categories = Object.keys(categoryLabels) as SlowLiveTourCategory[]

export const slowLiveCategoryFromLabel = (label: string) =>
  categories.find((category) => categoryLabels[category] === label) ?? 'all'

type Derived = 'displayViewCount' | 'effectiveLiveSubjectId'

/** A camera that shows one view of the island, day and night. */
export class SlowLiveTourItem {
  readonly id: string = ''
  /** Its room on the server. */
  readonly liveSubjectId: string = ''
  readonly title: string = ''
  readonly subtitle: string = ''
  readonly coverUrl: string = ''
  readonly region: SlowLiveRegionCode = 'other'
  readonly category: SlowLiveTourCategory = 'all'
  readonly contentForm: SlowLiveContentForm = 'liveStream'
  readonly liveStatus: SlowLiveLiveStatus = 'live'
  /** The category in the server's own words. */
  readonly slowLiveType?: string
  readonly viewCount?: number
  readonly onlineCount?: number
  readonly playCount?: number
  readonly likeCount?: number
  readonly intro?: string
  readonly playUrl?: string
  readonly panoramaUrl?: string

  constructor(fields: Partial<Omit<SlowLiveTourItem, Derived>>) {
    Object.assign(this, fields)
  }

  get displayViewCount() {
    return this.liveStatus === 'live' ? this.viewCount : this.playCount
  }

  get effectiveLiveSubjectId() {
    return this.liveSubjectId.trim() || this.id.trim()
  }
}
