import { ChannelQuery } from './channel-query.ts'
import { homeArticle } from './home-article.ts'

/** The paged articles of a channel. */
export const HomeChannelArticleQuery = new ChannelQuery({ name: '频道文章', limit: 10, read: homeArticle })
