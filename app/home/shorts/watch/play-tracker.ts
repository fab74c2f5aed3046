import { trackManuscriptPlay } from '../../../content/analytics/track.ts'
import type { TrackedArticle } from '../../../content/analytics/tracked-article.ts'
import type { HomeVideoClip } from '../home-video-clip.ts'
import { trackedClip } from '../tracked-clip.ts'

/** Reports the start and the end of each play, of one at a time. */
export class HomeVideoPlayTracker {
  #open?: TrackedArticle

  tryStart(clip: HomeVideoClip) {
    if (this.#open) return
    this.#open = { ...trackedClip(clip), article_author: clip.author.trim() || clip.source }
    trackManuscriptPlay(this.#open)
  }

  end() {
    if (this.#open) trackManuscriptPlay(this.#open)
    this.#open = undefined
  }
}
