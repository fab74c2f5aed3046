import { ChannelQuery } from './channel-query.ts'
import { homeArticle } from './home-article.ts'

/** The paged articles of a channel. */
export const HomeChannelArticleQuery = new ChannelQuery({
  noList: '频道文章响应缺少 page.list',
  limit: 10,
  read: homeArticle,
})
