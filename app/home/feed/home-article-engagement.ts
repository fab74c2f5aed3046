import type { ArticleEngagement } from '../../personal/likes/engagement-hub.ts'
import type { HomeArticle } from './home-article.ts'

/** The list with new values in one row; nothing when they change nothing in it. */
export function withChangedRow<Row extends { id: string }>(rows: Row[], id: string, values: Partial<Row>) {
  const place = rows.findIndex((row) => row.id === id)
  const row = rows[place]
  const differs = row && Object.entries(values).some(([name, value]) => row[name as keyof Row] !== value)
  return differs ? rows.with(place, { ...row, ...values }) : undefined
}

export function homeArticlesWithEngagement(articles: HomeArticle[], change: ArticleEngagement) {
  const { id, liked, likeCount, favorited: collected } = change
  return withChangedRow(articles, id, { liked, likeCount, collected })
}
