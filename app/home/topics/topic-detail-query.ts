import { fieldText, firstText, isFields } from '../../core/server/fields.ts'
import { QvHttp } from '../../core/server/http.ts'
import { homeChannelIdOk } from '../channels/channel-map.ts'
import { ChannelQuery } from '../feed/channel-query.ts'
import { homeArticle } from '../feed/home-article.ts'
import { fetchSubjectDetail } from './subject-detail.ts'

export interface HomeTopicSectionInfo {
  sectionId: string
  name: string
}

/** A section's articles, on the topic's page and on its own. */
export const SectionArticleQuery = new ChannelQuery({
  noList: '专题文章响应缺少 page.list',
  limit: 5,
  read: homeArticle,
})

/** One topic. Without `refresh`, what is known from this run of the app answers at once. */
export const HomeTopicDetailQuery = {
  fetchDetail: kept((id) => fetchSubjectDetail(id, '专题详情响应缺少 data'), '专题详情响应已过期'),
  fetchSections: kept(askForSections, '专题栏目响应已过期'),

  /** The first page, with which the section's own page will open. */
  async fetchArticles(sectionId: string, refresh: boolean) {
    const first = (await SectionArticleQuery.fetch(1, sectionId, { refresh }))!
    const items = first.items.filter(({ id }, i, all) => all.findIndex((other) => other.id === id) === i)
    const progress = { items, hasMore: first.hasMore, page: 1 }
    SectionArticleQuery.remember(progress, sectionId)
    return progress
  },
}

/** An answer that a later refresh has overtaken is neither kept nor given: it fails with `stale`. */
function kept<Answer>(ask: (id: string) => Promise<Answer>, stale: string) {
  const answers = new Map<string, Answer>()
  const epochs = new Map<string, number>()
  return async (id: string, refresh: boolean) => {
    if (refresh) epochs.set(id, (epochs.get(id) ?? 0) + 1)
    const epoch = epochs.get(id)
    const answer = (!refresh && answers.get(id)) || (await ask(id))
    if (epoch !== epochs.get(id)) throw new Error(stale)
    answers.set(id, answer)
    return answer
  }
}

async function askForSections(paSubId: string): Promise<HomeTopicSectionInfo[]> {
  const data = { subType: 'article', paSubId }
  const { list } = await QvHttp.get('/vrk-web/tv_news/get_subjects2', { data })
  if (!Array.isArray(list)) throw new TypeError('专题栏目响应缺少 list')
  const found = new Map<string, HomeTopicSectionInfo>()
  for (const { subId, subNm, subSname } of list.filter(isFields)) {
    const [sectionId, name] = [fieldText(subId), firstText([subNm, subSname])]
    if (homeChannelIdOk(sectionId) && name && !found.has(sectionId)) found.set(sectionId, { sectionId, name })
  }
  return [...found.values()]
}
