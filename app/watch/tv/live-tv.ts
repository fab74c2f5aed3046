import { makeAutoObservable, observableRef, reaction } from 'mobx'
import { WatchEntryRequest } from '../../content/watch-entry-request.ts'
import { dayOf, isSameDay, isToday } from '../../core/formats/days.ts'
import { text } from '../../core/language.ts'
import { Loaded } from '../../core/loaded.ts'
import { QvNavigator } from '../../core/navigator/navigator.ts'
import { Registry, type Controller } from '../../core/registry.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { isWebAddress } from '../../core/server/server-link.ts'
import { BrowseHistoryRepository } from '../../personal/history/browse-history-repository.ts'
import { ChannelLineup } from '../channels/channel-lineup.ts'
import type { WatchPager } from '../watch-pager.ts'
import { TvColumnRepository } from './columns/tv-column-repository.ts'
import { LiveTvRepository, type TvChannel } from './live-tv-repository.ts'
import { isWithinForbidWindows, programOnAir, type TvProgram } from './schedule/tv-slots.ts'
import { TvPlaybackSession } from './session/tv-playback-session.ts'

export interface TvProps {
  tv: LiveTv
}

/** A day of a channel that the user has looked at; without programmes where they had not loaded. */
export interface TvScheduleBrowseSnapshot {
  channelId: string
  day: Date
  programs?: TvProgram[]
}

/** The TV page: its channels, the selected one with its schedule and columns, and what it asks the session to play. */
export class LiveTv implements Controller {
  readonly session = Registry.ensure(TvPlaybackSession)
  readonly pager: WatchPager
  readonly lineup: ChannelLineup<TvChannel> = new ChannelLineup(LiveTvRepository, this, 'LiveTV')
  readonly columns = new Loaded(() => TvColumnRepository.fetchColumns(this.lineup.selectedId))
  /** A replay that has no address on the web. */
  failedReplay?: TvProgram = undefined
  /** Another day that the card shows. */
  browsed?: { day: Date; programs: Loaded<TvProgram[]> } = undefined
  #wasPlayingBeforeReplay = false
  #unfollow: (() => void)[] = []

  constructor(pager: WatchPager) {
    this.pager = pager
    makeAutoObservable(this, {
      columns: false,
      failedReplay: observableRef,
      browsed: observableRef,
      inUse: false,
    })
  }

  onInit() {
    const { pager, session } = this
    this.#unfollow = [
      reaction(
        () => WatchEntryRequest.tick,
        () => this.#onWatchEntry(),
      ),
      reaction(
        () => this.shown,
        // The system's back leaves for Home: nobody there could see or silence it.
        (shown) => (shown ? this.#reenter() : session.isAwayFromPage || session.player.pause()),
      ),
      reaction(
        () => pager.page === 'tv',
        (current) => current || session.stopUnlessAway(),
      ),
      reaction(
        () => session.returnToSourceTick,
        () => pager.go('tv'),
      ),
      reaction(
        () => this.blackedOut,
        (blackedOut) => blackedOut || this.#resumeAfterBlackout(),
      ),
      reaction(
        () => this.lineup.menusDay,
        (today) => {
          // What was tomorrow is now followed like any today.
          if (this.browsed && isSameDay(this.browsed.day, today)) this.browsed = undefined
        },
      ),
      this.lineup.follow(),
    ]
  }

  onClose() {
    for (const unfollow of this.#unfollow) unfollow()
    this.columns.onClose()
    this.pager.schedulePinned = false
    this.session.stopUnlessAway()
  }

  get shown() {
    return this.pager.shows('tv')
  }

  get inUse() {
    const { displayMode } = this.session
    return displayMode === 'systemPip' || (!document.hidden && (this.shown || displayMode !== 'stopped'))
  }

  get onAir() {
    return programOnAir(this.lineup.today, this.lineup.now)
  }

  get blackedOut() {
    return isWithinForbidWindows(this.lineup.today, this.lineup.now)
  }

  /** What the schedule card lists. */
  get schedule() {
    return this.browsed ? (this.browsed.programs.value ?? []) : this.lineup.today
  }

  get scheduleDate() {
    return this.browsed?.day ?? dayOf(this.lineup.menusDay)
  }

  get replayProgram() {
    return this.failedReplay ?? this.session.player.source?.replay
  }

  /** The replay, else the programme on air. */
  get watched() {
    return this.replayProgram ?? this.onAir
  }

  onChannels() {
    const { channels } = this.lineup
    if (!channels.length) return this.session.stop()
    const chosen = this.lineup.channelOf(this.#takeEntryRequest()) ?? this.lineup.selected ?? channels[0]!
    this.commitChannel(chosen.id, this.shown)
  }

  select(id: string, { force = false } = {}) {
    if (this.lineup.channelOf(id) && (force || id !== this.lineup.selectedId)) this.commitChannel(id, true)
  }

  private commitChannel(id: string, play: boolean) {
    this.lineup.selectedId = id
    this.browsed = undefined
    LiveTvRepository.rememberChannel(id)
    if (play) this.playLive({ remember: true })
    void this.columns.restart()
  }

  /** In a blackout the session holds the channel and loads nothing. */
  private playLive({ remember = false } = {}) {
    const channel = this.lineup.selected
    this.failedReplay = undefined
    if (!channel?.mediaUrl) return this.session.stop()
    this.session.open({
      channelId: channel.id,
      url: channel.mediaUrl,
      title: () => this.onAir?.menuName || channel.name,
      isForbidden: () => this.lineup.selectedId === channel.id && this.blackedOut,
    })
    if (!remember || this.blackedOut) return
    const cover = this.onAir?.menuPstill ?? channel.pstill
    void BrowseHistoryRepository.record({
      kind: 'tv',
      id: channel.id,
      title: channel.name,
      source: channel.name,
      cover,
    })
  }

  beginReplay(program: TvProgram) {
    const { player } = this.session
    if (program.clickForbid) return
    if (isWebAddress(program.m3u8Url)) {
      this.failedReplay = undefined
      const title = () => program.menuName
      return this.session.open({
        channelId: this.lineup.selectedId,
        url: program.m3u8Url,
        replay: program,
        title,
      })
    }
    if (this.failedReplay === program) QvToast.show(text('回看加载失败', 'Replay failed'))
    if (!this.failedReplay) this.#wasPlayingBeforeReplay = player.wantsToPlay
    player.pause()
    // A picture that floats would cover up for the failure, which only its page can show.
    if (this.session.isAwayFromPage) this.session.returnToSource()
    this.failedReplay = program
  }

  /** Live that only waited behind a failed replay goes on as it was. */
  backToLive() {
    const { player } = this.session
    const staysPaused = this.failedReplay && !this.#wasPlayingBeforeReplay
    if (staysPaused && player.sourceAttached && player.mediaKind === 'live') this.failedReplay = undefined
    else this.playLive()
  }

  /** The card shows the day that was looked at last. */
  async applyScheduleSnapshot({ channelId, day, programs }: TvScheduleBrowseSnapshot) {
    this.select(channelId)
    const load = new Loaded(() => LiveTvRepository.fetchSchedule(channelId, day), programs)
    this.browsed = isToday(day) ? undefined : { day, programs: load }
    if (!programs) await load.refresh()
    // A failure must not lift today's blackouts.
    if (isToday(day) && load.value?.length) this.lineup.setToday(channelId, load.value)
  }

  #onWatchEntry() {
    const { player, isAwayFromPage } = this.session
    // Beneath a page that stays, as it holds something unsent, nobody could silence it.
    if (!isAwayFromPage && QvNavigator.stack.some((layer) => layer.holdsWriting())) player.setMuted(true)
    if (this.lineup.channels.length) this.select(this.#takeEntryRequest(), { force: true })
  }

  #takeEntryRequest() {
    const id = WatchEntryRequest.pendingTvChannelId ?? ''
    WatchEntryRequest.pendingTvChannelId = undefined
    return id
  }

  /** A replay that the session still holds goes on; anything else starts live. */
  #reenter() {
    const { source } = this.session.player
    if (!this.lineup.channels.length) return void (this.lineup.loading || this.lineup.load())
    if (source?.replay && !this.failedReplay) this.session.open(source)
    else this.playLive()
  }

  #resumeAfterBlackout() {
    const { player, isAwayFromPage } = this.session
    const isHeldBack = player.source && !player.sourceAttached && !this.replayProgram
    if (isHeldBack && (this.shown || isAwayFromPage)) this.playLive({ remember: true })
  }
}
