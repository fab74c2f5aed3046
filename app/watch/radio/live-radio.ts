/*
 * Joins the station list, the app's one playback session and requests for a station into what the
 * radio page shows and does. Apart from the last replay it keeps no playback state of its own: the
 * getters read the session's, and count it as the page's when it holds the selected station. Live
 * starts and replays both end in `#play`, which describes the station to the session. Reactions
 * set up in `onInit` and undone in `onClose` bring in the page's coming and going, new requests
 * and a changing programme title, while `onChannels` settles the selection.
 */
import { makeAutoObservable, observableRef, reaction } from 'mobx'
import { WatchEntryRequest } from '../../content/watch-entry-request.ts'
import { text } from '../../core/language.ts'
import type { Controller } from '../../core/registry.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { isWebAddress } from '../../core/server/server-link.ts'
import { BrowseHistoryRepository } from '../../personal/history/browse-history-repository.ts'
import { ChannelLineup } from '../channels/channel-lineup.ts'
import { keepReservedFlags } from '../channels/slots.ts'
import type { WatchPager } from '../watch-pager.ts'
import { keptStation } from './favorite-stations.ts'
import { LiveRadioRepository, radioCoverPlaceholder, type RadioChannel } from './live-radio-repository.ts'
import { nextAfter, onAirFrom, type RadioProgram } from './schedule/on-air.ts'
import { RadioMediaBridge } from './session/radio-media-bridge.ts'
import { RadioPlaybackSession, type RadioPlaybackPhase } from './session/radio-playback-session.ts'
import { SilenceHint } from './silence-hint.ts'

export interface RadioProps {
  radio: LiveRadio
}

/** The radio page: its stations, the selected one with today's programmes, and what it asks the session to play. */
export class LiveRadio implements Controller {
  readonly session = RadioPlaybackSession.instance
  readonly lineup: ChannelLineup<RadioChannel> = new ChannelLineup(LiveRadioRepository, this, 'LiveRadio')
  /**
   * Outlasts its replay; `replayProgram` tells whether it still counts.
   */
  private lastReplay?: RadioProgram = undefined
  #pager: WatchPager
  #silenceHint = new SilenceHint(() => (this.shown ? this.phase : undefined))
  #unfollow: (() => void)[] = []

  constructor(pager: WatchPager) {
    this.#pager = pager
    // `inUse` stays a plain getter because `document.hidden` isn't observable: a cached value
    // would miss the page being hidden.
    makeAutoObservable<this, 'lastReplay'>(this, { lastReplay: observableRef, inUse: false })
  }

  onInit() {
    RadioMediaBridge.ensureAttached()
    keepReservedFlags('radio', 'live_radio_reserved')
    // The reactions written out here don't run for the value they begin with, so a page in view
    // from the outset starts through `onChannels`. For the title, false leaves it alone, while
    // idle or in a replay, and an empty one clears it between programmes.
    this.#unfollow = [
      reaction(
        () => WatchEntryRequest.tick,
        () => this.#onWatchEntry(),
      ),
      reaction(
        () => this.shown,
        (shown) => (shown ? this.#enter() : void this.session.pauseForExclusivity()),
      ),
      reaction(
        () => this.phase !== 'idle' && !this.replayProgram && (this.onAir?.menuName ?? ''),
        (title) => title !== false && this.session.updateProgramTitle(title),
      ),
      this.#silenceHint.follow(),
      this.lineup.follow(),
    ]
  }

  onClose() {
    for (const unfollow of this.#unfollow) unfollow()
  }

  /** A page that is pushed over it doesn't count as leaving. */
  get shown() {
    return this.#pager.shows('radio')
  }

  get inUse() {
    return this.session.isOn || (this.shown && !document.hidden)
  }

  /** Idle while the session holds another station. */
  get phase(): RadioPlaybackPhase {
    return this.session.stationId === this.lineup.selectedId ? this.session.phase : 'idle'
  }

  get onAir() {
    return onAirFrom(this.lineup.today, this.lineup.now)
  }

  get nextProgram() {
    return nextAfter(this.lineup.today, this.onAir)
  }

  get replayProgram() {
    return this.phase !== 'idle' && this.session.listening?.replay ? this.lastReplay : undefined
  }

  /** The replay, else the programme on air. */
  get currentProgram() {
    return this.replayProgram ?? this.onAir
  }

  /** The first start is still to come. */
  get awaitingStart() {
    const { autoStartConsumed, listeningEnded } = this.session
    return !autoStartConsumed && !listeningEnded && isWebAddress(this.lineup.selected?.mediaUrl ?? '')
  }

  onChannels() {
    const { channels } = this.lineup
    if (!channels.length) return void (this.lineup.selectedId = '')
    // A request for a station that isn't listed waits for a later load.
    const pendingId = WatchEntryRequest.pendingRadioStationId
    const requested = this.lineup.channelOf(pendingId)
    if (requested || !pendingId) WatchEntryRequest.pendingRadioStationId = undefined
    // Falls back in steps: with '9' requested but not listed, nothing selected yet and the session
    // on a listed '3', the page selects '3' and '9' stays pending.
    this.lineup.selectedId = (
      requested ??
      this.lineup.selected ??
      this.lineup.channelOf(this.session.stationId) ??
      channels[0]!
    ).id
    if (!this.shown) return
    // Spends the automatic start even when listening has ended and nothing plays.
    this.session.autoStartConsumed = true
    if (!this.session.listeningEnded) this.playLive()
  }

  /** The station that the session holds goes on as it is. */
  select(id: string) {
    this.lineup.selectedId = id
    if (id === this.session.stationId) return
    // The stop is queued before the new opening, and silences the former station even if the new
    // one can't be played.
    void this.session.stop()
    this.playLive()
  }

  /** After a paused replay the station plays live. */
  togglePlay() {
    // A session on another station isn't paused; the selected one starts in its place.
    if (this.phase !== 'idle' && this.session.isOn) void this.session.pauseByUser()
    else this.playLive()
  }

  playLive() {
    const station = this.lineup.selected
    if (!station) return
    if (!isWebAddress(station.mediaUrl)) {
      void this.session.stop()
      return cannotPlay()
    }
    this.#play(station, station.mediaUrl, false, this.onAir?.menuName ?? '')
    // `play` sets the station before it first waits, so a new station that the exit gate refused
    // isn't recorded.
    if (this.session.stationId === station.id) void BrowseHistoryRepository.record(keptStation(station))
  }

  playReplay(program: RadioProgram) {
    // Unlike in `playLive`, a bad address leaves whatever plays now alone.
    if (!this.lineup.selected || !isWebAddress(program.m3u8Url)) return cannotPlay()
    this.lastReplay = program
    this.#play(this.lineup.selected, program.m3u8Url, true, program.menuName)
  }

  #play({ id, name, subtitle, still }: RadioChannel, url: string, replay: boolean, programTitle: string) {
    const display = { stationName: name, frequency: subtitle, coverUrl: still || radioCoverPlaceholder }
    this.session.autoStartConsumed = true
    void this.session.play({ stationId: id, url, replay, programTitle, ...display })
    this.#silenceHint.restart()
  }

  #enter() {
    const { session } = this
    const { selected } = this.lineup
    // A station that was requested while its list loaded out of sight takes the former one's place.
    const isOvertaken = selected && session.listening && session.stationId !== selected.id
    // A session that was held goes on, one that the user paused stays so.
    if (this.awaitingStart || isOvertaken) this.playLive()
    else void session.resumeIfWanted()
    if (selected) session.autoStartConsumed = true
  }

  #onWatchEntry() {
    // The request stays pending, so that `onChannels` can still pick it up.
    if (!this.lineup.channels.length) return
    const requested = this.lineup.channelOf(WatchEntryRequest.pendingRadioStationId)
    WatchEntryRequest.pendingRadioStationId = undefined
    if (!requested) return
    // Read before `select`, which can change both. With '5' paused and requested again, `select`
    // returns early and the check below starts it; another station has been started by `select`
    // already.
    const { stationId, isOn } = this.session
    this.select(requested.id)
    // Whoever asks for a station wants to hear it, also one that was paused or has failed.
    if (requested.id === stationId && !isOn) this.playLive()
  }
}

const cannotPlay = () => QvToast.show(text('暂无法播放该音源', "Can't play this"))
