import { makeAutoObservable, observableRef, reaction } from 'mobx'
import type { LiveProgram } from '../../content/live-program.ts'
import { openLiveProgram } from '../../content/open-live-program.ts'
import { ArticleTextTranslator } from '../../content/translation/article-text-translator.ts'
import { ArticleWarmSources } from '../../content/translation/article-warm-sources.ts'
import { AppPresence, type AppPresenceEvent } from '../../core/exit/app-presence.ts'
import { now } from '../../core/formats/now.ts'
import { AppLanguage } from '../../core/language.ts'
import { Latest } from '../../core/latest.ts'
import type { Controller } from '../../core/registry.ts'
import { LiveStreamPlayerSession } from '../../media/live/live-stream-session.ts'
import {
  ReplayWatchProgressRepository,
  type ReplayWatchProgress,
} from '../../media/live/replay-watch-progress.ts'
import { withLimit } from '../../phone/waiting.ts'
import type { FourKLiveItem } from '../four-k/four-k-item.ts'
import { openFourKRoom } from '../four-k/open-four-k.tsx'
import { openSlowLiveTourItem } from '../slow/open-slow-live.tsx'
import type { SlowLiveTourItem } from '../slow/slow-live-tour-item.ts'
import { LiveRecommendRepository, type LiveRecommendHomeData } from './live-recommend-repository.ts'
import { RecommendPreviewCoordinator, type PreviewSlot } from './preview-coordinator.ts'

/** A translator that hangs keeps the page back no longer than this. */
const translationLimit = 8000

/** What one recommend page shows, with the one session that all its previews play on. */
export class LiveRecommend implements Controller {
  readonly previews = new RecommendPreviewCoordinator()
  readonly previewSession = new LiveStreamPlayerSession()
  home = LiveRecommendRepository.cachedHome
  /** The first load failed, and there is nothing to show. */
  loadFailed = false
  heroIndex = 0
  replayProgress = new Map<string, ReplayWatchProgress | undefined>()
  /** Lives have begun or ended since: the user was away for long, or back after one's announced time. */
  private outdated = false
  #unfollow?: () => void
  #load = new Latest()
  #loadedLiveTitles = () => (this.home ? liveTitles(this.home) : [])

  constructor() {
    makeAutoObservable(this, {
      previews: false,
      previewSession: false,
      home: observableRef,
      replayProgress: observableRef,
    })
  }

  onInit() {
    ArticleWarmSources.register(this.#loadedLiveTitles)
    ReplayWatchProgressRepository.ensureDemoSeed().catch(() => {})
    AppPresence.addListener(this.#userReturned)
    this.#unfollow = reaction(
      // A phone that wakes may have no network yet: the next minute tries again.
      () => this.outdated && this.previews.pageVisible && +now(),
      (due) => due && void this.load(),
      // On return the clock moves on in the same moment.
      { delay: 100 },
    )
    this.previews.onInit()
    void this.load()
  }

  onClose() {
    ArticleWarmSources.unregister(this.#loadedLiveTitles)
    AppPresence.removeListener(this.#userReturned)
    this.#unfollow?.()
    this.#load.drop()
    this.previews.onClose()
    this.previewSession.dispose()
  }

  /** A page that nobody sees downloads nothing. */
  setVisible(visible: boolean) {
    this.previews.setPageVisible(visible)
    if (!visible) return this.previewSession.reset()
    const hasBegun = ({ startTime }: FourKLiveItem) => startTime !== undefined && startTime <= new Date()
    this.outdated ||= this.home?.upcoming.some(hasBegun) ?? false
    // The other tab's page may have got its answer meanwhile.
    if (!this.home && !this.loadFailed && LiveRecommendRepository.cachedHome) void this.load()
  }

  #userReturned = ({ signal }: AppPresenceEvent) => {
    this.outdated ||= signal === 'longReturn'
  }

  /** Shows what is kept at once, and asks for news behind it. Never fails. */
  async load({ force = false } = {}) {
    if (force) this.previews.clearAllFailures()
    const cached = this.showCached()
    this.loadFailed = false
    try {
      const home = await this.#load.run(fetchTranslated(force || cached))
      if (home) {
        this.outdated = false
        this.show(home)
      }
      return home ? 'success' : 'failed'
    } catch {
      this.loadFailed = !this.showCached() && !this.home
      return 'failed'
    }
  }

  /** The card that leaves stops at once; the next one starts when the carousel rests. */
  turnHero(index: number) {
    if (index === this.heroIndex) return
    this.heroIndex = index
    this.previews.pauseAll()
    this.previews.clearFailed('rec_preview_hero')
  }

  openFourKItem = (item: FourKLiveItem) => this.leaveFor(() => openFourKRoom(item))

  openSlow = (channel: SlowLiveTourItem) => this.leaveFor(() => openSlowLiveTourItem(channel))

  /** A text live has no sound, so TV plays on beside it. */
  openHot = (program: LiveProgram) =>
    this.leaveFor(() =>
      program.contentType === 'graphic' ? openLiveProgram(program) : openFourKRoom(program),
    )

  /** Opens another page, and takes up the previews when it has closed. */
  async leaveFor(open: () => Promise<unknown>) {
    this.previews.pauseAll()
    try {
      await open()
    } finally {
      this.reloadReplayProgress()
      this.previews.scheduleEvaluate()
    }
  }

  private showCached() {
    const { cachedHome } = LiveRecommendRepository
    if (cachedHome) this.show(cachedHome)
    return cachedHome !== undefined
  }

  private show(home: LiveRecommendHomeData) {
    const before = this.home
    for (const [slot, sourceOf] of previewSources) {
      if (!before || sourceOf(before) === sourceOf(home)) continue
      this.previews.clearFailed(slot)
      this.previews.clearEnded(slot)
    }
    this.home = home
    this.heroIndex = Math.min(this.heroIndex, Math.max(home.featured.length - 1, 0))
    this.reloadReplayProgress()
    this.previews.scheduleEvaluate()
  }

  private reloadReplayProgress() {
    const ids = this.home?.replays.map(({ id }) => id) ?? []
    this.replayProgress = new Map(ids.map((id) => [id, ReplayWatchProgressRepository.getProgress(id)]))
  }
}

/** A slot's marks hold for as long as this stays the same. */
const previewSources = new Map<PreviewSlot, (home: LiveRecommendHomeData) => string | undefined>([
  ['rec_preview_hero', ({ featured }) => featured.map(({ playUrl }) => playUrl).join('\n')],
  ['rec_preview_slow', ({ slowHero }) => [slowHero?.playUrl, slowHero?.panoramaUrl].join('\n')],
  ['rec_preview_replay', ({ replayHero }) => replayHero?.playUrl],
])

/** In English the cards come with their translations, so that no Chinese title flashes. */
async function fetchTranslated(force: boolean) {
  const home = await LiveRecommendRepository.fetchHome({ force })
  if (AppLanguage.locale === 'en') {
    await withLimit(ArticleTextTranslator.instance.warm(liveTitles(home)), translationLimit).catch(() => {})
  }
  return home
}

function liveTitles({ featured, upcoming, replays, replayHero, hot, slow, slowHero }: LiveRecommendHomeData) {
  return [
    ...[...featured, ...upcoming, ...replays, replayHero].flatMap((item) => [item?.title, item?.source]),
    // The cards of these show nothing but the title.
    ...hot.map(({ title }) => title),
    ...[...slow, slowHero].flatMap((channel) => [channel?.title, channel?.subtitle]),
  ].filter((title) => title !== undefined)
}
