import { memo } from 'react'
import { trackHomeClkFromRaw } from '../../content/analytics/track.ts'
import { QvClickArticle } from '../../content/click.ts'
import { QvArticleItem } from '../../ui/article/article-item.tsx'
import type { HomeArticle } from './home-article.ts'

interface Props {
  article: HomeArticle
  showDivider?: boolean
  /** In pixels, above the row. */
  topPadding?: number
}

/** An article in a list of the home page. */
export const HomeArticleEntry = memo(function HomeArticleEntry(props: Props) {
  const { article, showDivider = true, topPadding = 15 } = props
  return (
    <QvArticleItem
      item={article.raw}
      showDivider={showDivider}
      insets={`${topPadding}px 0 0`}
      onTap={() => trackAndOpenHomeArticle(article)}
    />
  )
})

function trackAndOpenHomeArticle({ raw, webUrl }: HomeArticle) {
  const article = raw.articleWebUrl ? raw : { ...raw, articleWebUrl: webUrl }
  trackHomeClkFromRaw(article)
  QvClickArticle.open(article)
}
