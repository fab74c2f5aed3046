import { Listeners } from '../../core/listeners.ts'

/** What the user did with an article on its page. */
export interface ArticleEngagement {
  id: string
  liked: boolean
  likeCount: number
  favorited: boolean
}

const changes = new Listeners<ArticleEngagement>()

/** An article's page tells the lists that show the article of likes and favourites. */
export const ArticleEngagementHub = {
  listen: changes.add,
  unlisten: changes.remove,
  publish: (change?: ArticleEngagement) => void (change?.id && changes.notify(change)),
}
