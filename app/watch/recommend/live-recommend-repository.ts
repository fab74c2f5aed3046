import type { LiveProgram } from '../../content/live-program.ts'
import type { FourKHomeCategory, FourKLiveItem } from '../four-k/four-k-item.ts'
import { FourKLiveRepository } from '../four-k/four-k-repository.ts'
import { SlowLiveRepository } from '../slow/slow-live-repository.ts'
import type { SlowLiveTourItem } from '../slow/slow-live-tour-item.ts'

/** The sections of the recommend page. A hero is the wide card above its section's grid. */
export interface LiveRecommendHomeData {
  featured: FourKLiveItem[]
  hot: LiveProgram[]
  upcoming: FourKLiveItem[]
  slowHero?: SlowLiveTourItem
  slow: SlowLiveTourItem[]
  replayHero?: FourKLiveItem
  replays: FourKLiveItem[]
  isEmpty: boolean
}

let inFlightHome: Promise<LiveRecommendHomeData> | undefined

export const LiveRecommendRepository = {
  /** The last that came; it outlives the pages. */
  cachedHome: undefined as LiveRecommendHomeData | undefined,

  /** Fails with the first list that fails. Unless forced, it answers what is kept or already on its way. */
  async fetchHome({ force = false } = {}): Promise<LiveRecommendHomeData> {
    if (force) return fetchHomeBody()
    return (
      LiveRecommendRepository.cachedHome ??
      (inFlightHome ??= fetchHomeBody().finally(() => (inFlightHome = undefined)))
    )
  },
}

async function fetchHomeBody() {
  console.debug('[LiveRecommend] fetchHome')
  const [featured, onAir, upcoming, [replayHero, ...replays], channels] = await Promise.all([
    firstLives('all', 5, 1),
    firstLives('live', 4),
    firstLives('notStarted', 4),
    firstLives('replay', 5),
    SlowLiveRepository.fetchChannelList({ isTop: 1 }),
  ])
  const [slowHero, ...slow] = channels.slice(0, 5)
  const hot = onAir.map((item) => item.toLiveProgram())
  const isEmpty = !featured.length && !hot.length && !upcoming.length && !slowHero && !replayHero
  const home: LiveRecommendHomeData = {
    featured,
    hot,
    upcoming,
    slowHero,
    slow,
    replayHero,
    replays,
    isEmpty,
  }
  LiveRecommendRepository.cachedHome = home
  console.debug(
    `[LiveRecommend] featured=${featured.length} hot=${hot.length} upcoming=${upcoming.length}`,
    `slowHero=${Boolean(slowHero)} slow=${slow.length} replayHero=${Boolean(replayHero)} replays=${replays.length}`,
  )
  return home
}

async function firstLives(category: FourKHomeCategory, size: number, isTop?: number) {
  const { items } = await FourKLiveRepository.fetchList(category, 1, { size, isTop })
  return items.slice(0, size)
}
