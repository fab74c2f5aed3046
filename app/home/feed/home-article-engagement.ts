import type { ArticleEngagement } from '../../personal/likes/engagement-hub.ts'
import type { HomeArticle } from './home-article.ts'

/** The list with one article's new likes; nothing when they change nothing in it. */
export function homeArticlesWithEngagement(articles: HomeArticle[], change: ArticleEngagement) {
  const place = articles.findIndex(({ id }) => id === change.id)
  const article = articles[place]
  const { liked, likeCount, favorited: collected } = change
  const isKnown =
    article?.liked === liked && article.likeCount === likeCount && article.collected === collected
  return article && !isKnown ? articles.with(place, { ...article, liked, likeCount, collected }) : undefined
}
