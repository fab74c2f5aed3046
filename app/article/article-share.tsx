/*
 * Invites the reader to share an article and opens the share sheet for it. The row only calls
 * onSelect; the article page answers with showArticleShareSheet, which reports the tap and then
 * hands over the link, the texts, the cover and the callback for the result.
 */
import { observer } from 'mobx-react-lite'
import { ArticleShareLinks } from '../content/share/article-share-links.ts'
import { showAppShareSheet } from '../content/share/share-sheet.tsx'
import { text } from '../core/language.ts'
import { AppRuntimeConfig } from '../core/server/runtime-config.ts'
import type { ArticleDetail } from './article-detail.ts'
import { ArticleAssetIcon } from './article-icon.tsx'
import type { ArticleReports } from './article-reports.ts'
import css from './article-share.module.css'

/**
 * The first word also completes the icon's name: `poster` becomes `share_poster`, which has to be
 * an ArticleIconName. `as const` keeps the words literal, so the compiler can check that.
 */
const channels = [
  ['poster', '海报', 'Poster'],
  ['wechat', '微信', 'WeChat'],
  ['moments', '朋友圈', 'Moments'],
  ['weibo', '微博', 'Weibo'],
] as const

/** The invitation below an article. Each of its channels opens the same sheet, where the reader chooses. */
export const ArticleShareRow = observer(function ArticleShareRow({ onSelect }: { onSelect(): void }) {
  const shown = channels.filter(([name]) => name !== 'weibo' || AppRuntimeConfig.isOn('show_share_weibo'))
  return (
    <div className={css.row}>
      {shown.map(([name, zh, en]) => (
        <button key={name} className={css.item} onClick={onSelect}>
          <ArticleAssetIcon name={`share_${name}`} size={26} />
          {text(zh, en)}
        </button>
      ))}
    </div>
  )
})

export function showArticleShareSheet(article: ArticleDetail, reports: ArticleReports) {
  // Reported before the sheet opens, so a reader who then dismisses it still counts as a tap,
  // though `shared` stays silent.
  reports.tapped('转发')
  return showAppShareSheet(article.shareUrl, article.title, {
    intro: ArticleShareLinks.shareSummary(article),
    cover: ArticleShareLinks.resolveContentCoverUrl(article.html, article.coverUrl),
    enablePoster: true,
    posterMeta: ArticleShareLinks.posterMetaLine(article),
    onShareFinished: reports.shared,
  })
}
