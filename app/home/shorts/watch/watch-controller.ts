/*
 * Builds the parts of one watch page and starts and closes them together. The feed is made first
 * because players and engagement read it, and it is closed last for the same reason.
 */
import { makeAutoObservable, reaction } from 'mobx'
import type { Controller } from '../../../core/registry.ts'
import type { WatchStart } from '../watch-clips.ts'
import { Landscape } from './landscape.ts'
import { WatchEngagement } from './watch-engagement.ts'
import { HomeVideoWatchFeed } from './watch-feed.ts'
import { WatchWindow } from './watch-window.ts'

/** The parts of a watch page, which all follow the feed's clip on screen. */
export class WatchController implements Controller {
  readonly feed: HomeVideoWatchFeed
  readonly players: WatchWindow
  readonly engagement: WatchEngagement
  readonly landscape = new Landscape()
  /** The clip whose title shows whole. */
  expandedId?: string = undefined
  #stopFolding?: () => void

  constructor(start: WatchStart, isCovered: () => boolean) {
    this.feed = new HomeVideoWatchFeed(start)
    this.players = new WatchWindow(this.feed, isCovered)
    this.engagement = new WatchEngagement(this.feed, this.players)
    makeAutoObservable(this)
  }

  onInit() {
    void this.feed.start()
    this.players.start()
    this.engagement.start()
    // Folds an open title as soon as another clip comes on screen. It follows the id, so pages
    // that load around the clip leave the title open.
    this.#stopFolding = reaction(
      () => this.feed.currentId,
      () => (this.expandedId = undefined),
    )
  }

  onClose() {
    this.#stopFolding?.()
    this.landscape.exit()
    this.engagement.close()
    this.players.close({ giveBack: this.feed.isChannel })
    this.feed.close()
  }

  toggleTitle(id: string) {
    // One id is held, so unfolding a title folds the one before, and a second tap folds it again.
    this.expandedId = this.expandedId === id ? undefined : id
  }
}
