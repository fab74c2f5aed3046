/*
 * Pages through the topics: each row becomes an entry by way of `homeTopicEntryFromArticle`, and
 * one shared query serves every `HomeTopicList`, so the key is what tells their progress apart.
 */
import { QvHttp } from '../../core/server/http.ts'
import { ChannelList } from '../feed/channel-list.ts'
import { ChannelQuery } from '../feed/channel-query.ts'
import { withChangedRow } from '../feed/home-article-engagement.ts'
import { homeTopicEntryFromArticle, type HomeTopicEntry } from './topic-entry.ts'

const HomeTopicQuery = new ChannelQuery({
  noList: '专题响应缺少 page.list',
  limit: 10,
  read: homeTopicEntryFromArticle,
  ask: (pageNo, pageSize) =>
    QvHttp.get('/vrk-web/tv_news/get_main_articles/app_topic_list', {
      data: { pageNo, pageSize, noContent: 1 },
    }),
})

/** All topics. Every page that shows them keeps its own progress, under its key. */
export class HomeTopicList extends ChannelList<HomeTopicEntry> {
  constructor(key: string, options: { quiet?: boolean; fresh?: boolean } = {}) {
    super(HomeTopicQuery, key, '', {
      ...options,
      // `id` picks the entry to change; the remaining values are handed on as its new state.
      withEngagement: (entries, { id, ...values }) => withChangedRow(entries, id, values),
    })
  }
}
