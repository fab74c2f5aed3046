import { autorun, makeAutoObservable } from 'mobx'
import { homeVideoMediaKey, type HomeVideoClip } from './home-video-clip.ts'
import { HomeVideoPrepared } from './prepared-player.ts'

/** How long the list leaves a film alone that has failed. */
const cooldown = 30_000

/** Holds the one player that the list has opened ahead, and passes it to the watch page and back. */
class PrepareHub {
  /** The watch pages that are open. Beside one of them the list opens nothing. */
  watching = 0
  #listsOnScreen = 0
  #listed?: { player: HomeVideoPrepared; unfollow: () => void }
  /** On its way from a tap to the watch page. */
  #claimed?: HomeVideoPrepared
  #cooldowns = new Map<string, number>()

  constructor() {
    makeAutoObservable(this)
  }

  /** For a list while it can be seen; the answer ends that, and closes its player. */
  listShown() {
    this.#listsOnScreen++
    return () => {
      this.#listsOnScreen--
      this.releaseList()
    }
  }

  prepareList(clip: HomeVideoClip) {
    if (!clip.playUrl || this.watching || this.#claimed) return
    if (performance.now() < (this.#cooldowns.get(clip.id) ?? 0) || fits(this.#listed?.player, clip)) return
    void this.#list(new HomeVideoPrepared(clip)).open()
  }

  releaseList() {
    this.#unlist()?.closePlayer()
  }

  /** Sets the list's player aside if it is that of the tapped clip. The answer closes it, should no page take it. */
  claim(clip: HomeVideoClip) {
    if (fits(this.#listed?.player, clip)) this.#claimed = this.#unlist()
    this.#claimed?.holdDownloads(false)
    this.releaseList()
    return () => {
      this.#claimed?.closePlayer()
      this.#claimed = undefined
    }
  }

  watchOpened() {
    this.watching++
  }

  /** The claimed player, in whatever state it is, or a new one. Whoever obtains it closes it or gives it back. */
  obtainForWatch(clip: HomeVideoClip) {
    const claimed = this.#claimed
    if (!claimed || !fits(claimed, clip)) return new HomeVideoPrepared(clip)
    this.#claimed = undefined
    return claimed
  }

  /** It becomes the list's player, if a list is there to close it in time. */
  giveBack(player: HomeVideoPrepared) {
    if (!this.#listsOnScreen) return player.closePlayer()
    player.engine.setVolume(0)
    player.engine.pause()
    this.#list(player)
  }

  watchClosed() {
    this.watching--
  }

  #list(player: HomeVideoPrepared) {
    this.releaseList()
    const unfollow = autorun(() => {
      if (player.failure) this.#cooldowns.set(player.id, performance.now() + cooldown)
      else player.holdDownloads(player.bufferReady)
    })
    this.#listed = { player, unfollow }
    return player
  }

  #unlist() {
    const listed = this.#listed
    this.#listed = undefined
    listed?.unfollow()
    return listed?.player
  }
}

const fits = (player: HomeVideoPrepared | undefined, clip: HomeVideoClip) =>
  player?.mediaKey === homeVideoMediaKey(clip) && !player.failure

export const HomeVideoPrepareHub = new PrepareHub()
