/*
 * Turns what happens to one open article into analytics calls. Making an instance reports the
 * start of the page view and `end` closes it; between the two, taps, likes and finished shares go
 * out with the article attached.
 */
import {
  articlePage,
  buildArticleDetailsPageProps,
  trackArticleDetailsClk,
  trackArticleDetailsResult,
  trackPageEnd,
  trackPageStart,
} from '../content/analytics/track.ts'
import type { TrackedArticle } from '../content/analytics/tracked-article.ts'
import type { OnShareFinished } from '../content/share/share-sheet-controller.ts'

const page = articlePage.current_page_id

const channelNames = {
  wechat: '微信',
  moments: '朋友圈',
  qq: 'QQ',
  weibo: '微博',
  poster: '海报',
  saveImage: '保存图片',
}

/** What the usage analytics hear of one open article, from its arrival until `end`. */
export class ArticleReports {
  /** For taps and videos an article that doesn't say is no original. */
  readonly article: TrackedArticle
  /**
   * Undefined when no page properties could be built; then neither the start nor the end is
   * reported, so the two stay paired.
   */
  readonly #view?: Record<string, string>

  constructor(article: TrackedArticle) {
    this.article = { ...article, originality: article.originality || '否' }
    this.#view = buildArticleDetailsPageProps(article)
    if (this.#view) trackPageStart(page, this.#view)
  }

  end() {
    if (this.#view) trackPageEnd(page, this.#view)
  }

  tapped(button: '点赞' | '转发') {
    trackArticleDetailsClk(this.article, button)
  }

  liked(liked: boolean) {
    trackArticleDetailsResult(this.article, {
      button_name: '点赞',
      button_status: liked ? '点赞' : '取消点赞',
    })
  }

  /**
   * A field and not a method, because it is handed to the share sheet on its own and still needs
   * `this`. Any result but success and dismissal counts as a failure.
   */
  shared: OnShareFinished = (action, result) => {
    if (result === 'dismissed') return
    trackArticleDetailsResult(this.article, {
      button_name: '转发',
      button_status: result === 'success' ? '转发' : '转发失败',
      share_channel_name: channelNames[action],
    })
  }
}
