import { ArticleService, type ArticleRecord } from '../../content/article-service.ts'
import { fieldText, firstText } from '../../core/server/fields.ts'
import { Latest } from '../../core/latest.ts'
import { homeChannelMediaUrl } from '../../core/server/media-address.ts'
import { homeChannelIdOk } from '../channels/channel-map.ts'
import { homeTopicOtherLink } from '../topics/topic-entry.ts'

/** A name plate that leads to the reports on one person's activities. */
export interface HomeActivityEntry {
  id: string
  title: string
  label: string
  image: string
  /** What stands in the picture, for those who can't see it. */
  name?: string
}

function homeLeaderFromPersonBlock(article: ArticleRecord): HomeActivityEntry | undefined {
  const id = fieldText(article.fkId)
  const { subLogo, subNm } = homeTopicOtherLink(article.otherLink)
  const image = homeChannelMediaUrl(subLogo)
  const name = firstText([article.miLtitle, subNm])
  return homeChannelIdOk(id) && image ? { id, title: '', label: '', image, name } : undefined
}

let known: HomeActivityEntry[] | undefined
const newest = new Latest()

/** The name plates, known for as long as the app runs. */
export const HomeLeaderAlbums = {
  peek: () => known,

  /** Also when a newer load overtakes this one, the answer is the newest that is known. */
  async load(): Promise<HomeActivityEntry[]> {
    const page = await newest.run(ArticleService.blockPage(1, 10, 'app_index_person'))
    if (page) known = page.items.flatMap((article) => homeLeaderFromPersonBlock(article) ?? [])
    return known ?? []
  },
}
