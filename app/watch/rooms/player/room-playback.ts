import { makeAutoObservable, observableRef } from 'mobx'
import { createRef } from 'react'
import type { LiveStreamPlayerState } from '../../../media/live/live-stream-player-state.ts'
import { LiveStreamPlayerSession } from '../../../media/live/live-stream-session.ts'
import type { LivePlaybackFailure, LivePlaybackStatus } from '../../../media/live/playback-status.ts'

/** What a room knows and wishes of its player. */
export class RoomPlayback {
  audible: boolean
  userPaused = false
  fullscreenActive = false
  playbackStatus: LivePlaybackStatus = 'loading'
  playbackFailure?: LivePlaybackFailure = undefined
  /** From the user's retry until it has worked or failed. */
  reconnecting = false
  readonly playerKey = createRef<LiveStreamPlayerState>()
  readonly playerSession: LiveStreamPlayerSession
  #ownsPlayerSession: boolean

  /** A session that the opening page hands over stays that page's. */
  constructor(handedOver: object | undefined, initialMuted: boolean) {
    const usable = handedOver instanceof LiveStreamPlayerSession && !handedOver.isDisposed
    this.playerSession = usable ? handedOver : new LiveStreamPlayerSession()
    this.#ownsPlayerSession = !usable
    this.audible = !initialMuted
    makeAutoObservable(this, { playerKey: false, playerSession: false, playbackFailure: observableRef })
  }

  /** Also without the user's wish: the replay is over, or the browser has refused to start it. */
  get paused() {
    return this.playbackStatus === 'playing' ? !this.playerSession.engine.state.playing : this.userPaused
  }

  togglePlay() {
    this.userPaused = !this.paused
    if (this.userPaused) this.playerKey.current?.pauseMedia()
    else this.playerKey.current?.playMedia()
  }

  /** A replay that had run to its end goes on from there. */
  seekTo(position: number) {
    const { completed } = this.playerSession.engine.state
    void this.playerKey.current?.seekTo(position)
    if (completed && !this.userPaused) this.playerKey.current?.playMedia()
  }

  setMuted(muted: boolean) {
    this.audible = !muted
  }

  toggleMute() {
    this.audible = !this.audible
  }

  setFullscreenActive(active: boolean) {
    this.fullscreenActive = active
  }

  enterFullscreen() {
    this.setMuted(false)
    this.fullscreenActive =
      this.playerKey.current?.openFullscreen({ ensurePlaying: true, ensureAudible: true }) ?? false
  }

  onPlaybackStatus(status: LivePlaybackStatus) {
    this.playbackStatus = status
    if (status === 'playing') this.playbackFailure = undefined
    if (status === 'playing' || status === 'failed') this.reconnecting = false
  }

  onPlaybackFailure(failure: LivePlaybackFailure) {
    this.playbackFailure = failure
  }

  retryPlayback() {
    this.playbackFailure = undefined
    this.playbackStatus = 'loading'
    this.reconnecting = true
    this.userPaused = false
    this.playerKey.current?.retry()
  }

  dispose() {
    if (this.#ownsPlayerSession) this.playerSession.dispose()
  }
}
