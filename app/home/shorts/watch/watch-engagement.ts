import { reaction } from 'mobx'
import { LoginGuard } from '../../../account/login-guard.ts'
import { ArticleService } from '../../../content/article-service.ts'
import { ArticleShareLinks } from '../../../content/share/article-share-links.ts'
import { showAppShareSheet } from '../../../content/share/share-sheet.tsx'
import { BrowseHistoryRepository } from '../../../personal/history/browse-history-repository.ts'
import { homeChannelIdOk } from '../../channels/channel-map.ts'
import { articleIdOf, type HomeVideoClip } from '../home-video-clip.ts'
import { showCommentSheet } from './comment-sheet.tsx'
import { HomeVideoActions } from './video-actions.ts'
import type { HomeVideoWatchFeed } from './watch-feed.ts'
import type { WatchWindow } from './watch-window.ts'

/** What a watch page tells the server of the clip on screen, and what its rails do. */
export class WatchEngagement {
  #feed: HomeVideoWatchFeed
  #players: WatchWindow
  #viewedIds = new Set<string>()
  /** One sheet at a time, the login page included. */
  #loginBusy = false
  #stops: (() => void)[] = []

  constructor(feed: HomeVideoWatchFeed, players: WatchWindow) {
    this.#feed = feed
    this.#players = players
  }

  start() {
    const follow = (read: (clip: HomeVideoClip) => unknown, act: (clip: HomeVideoClip) => unknown) =>
      reaction(
        () => read(this.#feed.current),
        () => act(this.#feed.current),
        { fireImmediately: true },
      )
    this.#stops = [
      follow(HomeVideoActions.of, HomeVideoActions.ensureEngagement),
      // A film that plays after a retry shows that the server is back.
      follow(() => this.#players.current?.pictureShown, HomeVideoActions.ensureEngagement),
      follow(articleIdOf, (clip) => this.#recordArticleView(articleIdOf(clip))),
      // A clip that was opened by its id gets its title later.
      follow((clip) => clip.title && articleIdOf(clip), rememberVisit),
      HomeVideoActions.cancelEngagement,
    ]
  }

  close() {
    for (const stop of this.#stops.splice(0)) stop()
  }

  follow(clip: HomeVideoClip) {
    return this.#requireLogin(() => HomeVideoActions.toggleFollow(clip))
  }

  comment(clip: HomeVideoClip) {
    return this.#requireLogin(() => showCommentSheet(clip))
  }

  share(clip: HomeVideoClip) {
    const url = ArticleShareLinks.resolveShareUrl(articleIdOf(clip), clip.webUrl)
    return showAppShareSheet(url, clip.title, { intro: clip.source, cover: clip.cover })
  }

  async #requireLogin(act: () => unknown) {
    if (this.#loginBusy) return
    this.#loginBusy = true
    try {
      if ((await LoginGuard.ensureLoggedIn('home-video')) && this.#stops.length) await act()
    } finally {
      this.#loginBusy = false
    }
  }

  /** The server counts a view when it is asked for the article. */
  #recordArticleView(id: string) {
    if (!homeChannelIdOk(id) || this.#viewedIds.has(id)) return
    this.#viewedIds.add(id)
    if (this.#feed.hasAskedFor(id)) return
    ArticleService.detail(id).catch((error: unknown) => {
      this.#viewedIds.delete(id)
      console.debug(`[HOME] 视频浏览计数失败 id=${id} ${error}`)
    })
  }
}

function rememberVisit(clip: HomeVideoClip) {
  const { title, cover, source } = clip
  void BrowseHistoryRepository.record({ kind: 'video', id: articleIdOf(clip), title, cover, source })
}
