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
export const HomeArticleEntry = ({ article, showDivider = true, topPadding = 15 }: Props) => (
  <QvArticleItem
    item={article.raw}
    showDivider={showDivider}
    insets={`${topPadding}px 0 0`}
    onTap={() => trackAndOpenHomeArticle(article)}
  />
)

export function trackAndOpenHomeArticle({ raw, webUrl }: HomeArticle) {
  QvClickArticle.open(raw.articleWebUrl ? raw : { ...raw, articleWebUrl: webUrl })
}
