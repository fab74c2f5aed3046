import { makeAutoObservable } from 'mobx'

/** The system's floating window for one video. The window outlives the video's source: only `exit` closes it. */
export class PictureInPicture {
  active = false
  /** The system has been asked and hasn't answered yet. */
  pending = false
  #video: HTMLVideoElement
  #leaving = false

  /** `onLeft` hears when the user ends the window: by closing it, or by going back to the app. */
  constructor(video: HTMLVideoElement, onLeft: (closed: boolean) => void) {
    this.#video = video
    makeAutoObservable(this)
    video.addEventListener('enterpictureinpicture', () => (this.active = true))
    video.addEventListener('leavepictureinpicture', () => {
      // Only closing pauses the video first.
      if (!this.#leaving) onLeft(video.paused)
      this.#leaving = this.active = false
    })
  }

  static get isSupported() {
    return document.pictureInPictureEnabled === true
  }

  /** To be called within the tap, before any `await`. Answers whether the window opened. */
  async enter() {
    this.pending = true
    try {
      await this.#video.requestPictureInPicture()
      return true
    } catch {
      return false
    } finally {
      this.pending = false
    }
  }

  exit() {
    this.active = false
    if (document.pictureInPictureElement !== this.#video) return
    this.#leaving = true
    document.exitPictureInPicture().catch(() => (this.#leaving = false))
  }

  /** While armed, a browser that can do so opens the window when the user leaves the app. */
  arm(armed: boolean) {
    const action = 'enterpictureinpicture' as MediaSessionAction
    try {
      navigator.mediaSession.setActionHandler(action, armed ? () => void this.enter() : null)
    } catch {
      // The others don't know the action.
    }
  }
}
