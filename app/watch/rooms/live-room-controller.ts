/*
 * Holds the state of one open live room and moves it from loading to shown. Ordinary programmes
 * are shown straight from the page arguments, while subject and slow lives are fetched first and
 * then pass through enter, which records the visit, opens the chat and may start the watching
 * reports. Whatever is shown goes through show, so programme, detail and like count change
 * together. Requests can outlast the room, so their answers are checked against the disposed flag
 * before they touch it.
 */
import { makeAutoObservable, observableRef } from 'mobx'
import type { LiveProgram } from '../../content/live-program.ts'
import type { LiveProgramPageArgs } from '../../content/open-live-program.ts'
import { DeviceIdService } from '../../core/server/device-id.ts'
import { BrowseHistoryRepository } from '../../personal/history/browse-history-repository.ts'
import { FourKLiveRepository } from '../four-k/four-k-repository.ts'
import { SlowLiveRepository } from '../slow/slow-live-repository.ts'
import { RoomChat } from './chat/room-chat.ts'
import { RoomLikes } from './likes/room-likes.ts'
import { LiveRoomRepository, logRoom } from './live-room-repository.ts'
import { RoomPlayback } from './player/room-playback.ts'
import { isSlowRoom, isSubjectRoom, type LiveRoomDetail } from './room-detail.ts'

/**
 * In milliseconds. It paces both the watching reports and the repeated questions about a late
 * start.
 */
const heartbeatInterval = 15_000

/** One open live room: what it shows, who watches, and its chat, likes and player. */
export class LiveRoomController {
  program: LiveProgram
  readonly liveSubjectId: string
  readonly isLiveSubject: boolean
  readonly isSlowLive: boolean
  detail?: LiveRoomDetail = undefined
  loadingDetail = false
  /** The server knows no such room, or didn't answer. */
  detailError?: 'unknown' | 'failed' = undefined
  /** 0 is the chat, 1 the introduction. */
  tabIndex = 0
  /** No control turns it on. */
  danmakuOn = false
  pageVisible = true
  readonly chat = new RoomChat(this)
  readonly likes = new RoomLikes(this)
  readonly playback: RoomPlayback
  /**
   * Lets one refresh run at a time, since the answer may take longer than the next call.
   */
  #refreshingDetail = false
  #waitTimer?: ReturnType<typeof setTimeout>
  #heartbeatTimer?: ReturnType<typeof setInterval>
  #disposed = false

  constructor(given: LiveProgramPageArgs) {
    this.program = given.program
    this.liveSubjectId = given.effectiveLiveSubjectId
    this.isLiveSubject = given.isSubjectLive || given.program.category === 'live'
    this.isSlowLive = given.isSlowLive || isSlowRoom(given.program)
    this.playback = new RoomPlayback(given.playbackSession, given.initialMuted)
    // Loading is set here already, so the first render shows the loader and onInit knows that a
    // fetch is due.
    if (this.isLiveSubject || this.isSlowLive) this.loadingDetail = true
    else this.show(given.program)
    // The refs are swapped whole and their contents stay as they are, which leaves the followed
    // getter inside detail intact.
    makeAutoObservable(this, {
      program: observableRef,
      detail: observableRef,
      chat: false,
      likes: false,
      playback: false,
    })
  }

  onInit() {
    // A programme without a room leaves detail undefined, and then no chat is opened.
    if (this.loadingDetail) void this.loadSubjectDetail()
    else if (this.detail) void this.chat.open()
  }

  /** The socket is its user's. A room that is covered takes it when it shows again. */
  onUserChange() {
    this.chat.disconnectWebsocket()
    if (this.pageVisible) this.chat.connectWebsocket()
  }

  onClose() {
    // Set first, so that a request still under way finds it when its answer comes.
    this.#disposed = true
    clearInterval(this.#heartbeatTimer)
    clearTimeout(this.#waitTimer)
    this.likes.dispose()
    this.chat.dispose()
    this.playback.dispose()
    LiveRoomRepository.disposeRoom(this.program.id)
  }

  get canPlay() {
    return Boolean(this.detail?.playUrl)
  }

  setTab(index: number) {
    this.tabIndex = index
  }

  setPageVisible(visible: boolean) {
    // A room that lay on top meanwhile has taken the socket.
    if (visible && !this.pageVisible) this.chat.connectWebsocket()
    // Stored after the check above, which compares with the old value. As it starts out true, a
    // first call with true connects nothing.
    this.pageVisible = visible
  }

  async retryLoadDetail() {
    // Loading clears detailError before its first await, so a second tap during a retry does
    // nothing.
    if (this.detailError) await this.loadSubjectDetail()
  }

  /** A live seldom begins on the second: the server is asked until it does, or names another time. */
  async refreshDetailOnWaitEnded() {
    if (this.#disposed || this.#refreshingDetail || this.program.liveStatus !== 'wait') return
    this.#refreshingDetail = true
    try {
      const program = await this.fetchProgram(this.isSlowLive && !this.isLiveSubject)
      if (program && !this.#disposed) this.show(this.withLiveSubjectId(program))
    } catch (error) {
      logRoom(`refresh on wait ended failed: ${error}`)
    } finally {
      this.#refreshingDetail = false
    }
    const { liveStatus, startsAt } = this.program
    // A failed request also gets here with the old programme, and so is repeated. With a start at
    // 20:00:00 and the status still wait at 20:00:03, the next question goes out at 20:00:18. A
    // start moved to 21:00 ends the asking.
    if (this.#disposed || liveStatus !== 'wait' || !startsAt || startsAt > new Date()) return
    clearTimeout(this.#waitTimer)
    this.#waitTimer = setTimeout(() => this.refreshDetailOnWaitEnded(), heartbeatInterval)
  }

  /**
   * The constructor may call this because likes is made by a field initialiser, before the
   * constructor's body runs.
   */
  private show(program: LiveProgram) {
    this.program = program
    this.detail = LiveRoomRepository.buildDetail(program)
    this.likes.likeCount = this.detail?.likeCount ?? 0
  }

  private fetchProgram(slow: boolean) {
    return slow
      ? SlowLiveRepository.fetchChannelDetail(this.liveSubjectId)
      : FourKLiveRepository.fetchLiveDetail(this.liveSubjectId)
  }

  /**
   * The repository finds a room by its programme's id, so that id must be the one the room was
   * opened with, whatever id the answer carries.
   */
  private withLiveSubjectId(program: LiveProgram) {
    return program.copyWith({ id: this.liveSubjectId, liveSubjectId: this.liveSubjectId })
  }

  private async loadSubjectDetail() {
    this.loadingDetail = true
    this.detailError = undefined
    try {
      const program = await this.fetchProgram(this.isSlowLive)
      if (this.#disposed) return
      if (program) this.enter(program)
      else this.detailError = 'unknown'
    } catch (error) {
      logRoom(`${this.isSlowLive ? 'get_chanel_detail' : 'get-live-detail'} failed: ${error}`)
      this.detailError = 'failed'
    }
    this.loadingDetail = false
  }

  private enter(program: LiveProgram) {
    const { liveSubjectId } = this
    const { title, cover, source } = program
    // Taken from the answer before its id is replaced: a slow live is remembered by its channel's
    // own id.
    const id = this.isSlowLive ? program.id : liveSubjectId
    this.show(this.withLiveSubjectId(program))
    void BrowseHistoryRepository.record({ kind: 'live', id, title, cover, source, liveSubjectId })
    void this.chat.open()
    if (!isSubjectRoom(program)) return
    // The first report goes out at once, as the interval fires only after 15 seconds.
    void this.reportWatching()
    this.#heartbeatTimer = setInterval(() => this.reportWatching(), heartbeatInterval)
  }

  private async reportWatching() {
    try {
      const deviceId = await DeviceIdService.getId()
      if (this.#disposed) return
      const told = await LiveRoomRepository.reportWatching(
        deviceId,
        this.liveSubjectId,
        isSlowRoom(this.program),
      )
      if (!told || !this.detail || this.#disposed) return
      const { stats } = this.detail
      // A count missing from the answer keeps its old value, and a negative one becomes 0: with 12
      // online and 40 watchers, an answer of -2 online alone gives 0 and 40.
      const onlineCount = Math.max(told.onlineCount ?? stats.onlineCount, 0)
      const watcherCount = Math.max(told.watcherCount ?? stats.watcherCount, 0)
      // Equal counts keep the old object, so observers of detail don't render again for nothing.
      if (onlineCount === stats.onlineCount && watcherCount === stats.watcherCount) return
      this.detail = { ...this.detail, stats: { onlineCount, watcherCount } }
    } catch (error) {
      logRoom(`watching report failed: ${error}`)
    }
  }
}
