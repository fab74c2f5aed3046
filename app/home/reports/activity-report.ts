/*
 * Loads the details of a collection and then its articles, in that order because the details
 * supply the id and route that the articles are asked by. Page 1 goes through loadFirst, which
 * stores the collection once both have arrived; later pages read the stored one.
 */
import { makeAutoObservable } from 'mobx'
import { Latest } from '../../core/latest.ts'
import { PagedList } from '../../core/paged-list.ts'
import type { Controller } from '../../core/registry.ts'
import { toastFailedRefresh } from '../feed/channel-list.ts'
import { ChannelQuery } from '../feed/channel-query.ts'
import { homeArticle, type HomeArticle } from '../feed/home-article.ts'
import { fetchSubjectDetail, type SubjectDetail } from '../topics/subject-detail.ts'

export interface ActivityReportCollection extends Omit<SubjectDetail, 'subjectId' | 'name' | 'shortName'> {
  id: string
  /** Empty where the server names none. */
  title: string
}

/** The reports on one activity. The collection and its first articles show, and change, together. */
export class ActivityReport implements Controller {
  collection?: ActivityReportCollection = undefined
  readonly articles = new PagedList<HomeArticle>({
    // The `!` relies on page 1 having succeeded before a further page is asked for.
    fetch: (page) => (page === 1 ? this.loadFirst() : articlesOf(this.collection!, page)),
    onKeptRows: toastFailedRefresh,
  })
  #subId: string
  #load = new Latest()

  constructor(subId: string) {
    this.#subId = subId
    makeAutoObservable(this)
  }

  onClose() {
    this.#load.drop()
    this.articles.onClose()
  }

  private async loadFirst() {
    // Both waits go through the one `#load`, which onClose drops. Where a wait yields nothing the
    // load stops, and the collection stays as it was.
    const collection = await this.#load.run(fetchCollection(this.#subId))
    const first = collection && (await this.#load.run(articlesOf(collection, 1)))
    // Set last, so a failure of the articles can't leave a new title above old rows.
    if (first) this.collection = collection
    return first
  }
}

async function fetchCollection(subId: string): Promise<ActivityReportCollection> {
  const { subjectId, name, shortName, ...rest } = await fetchSubjectDetail(
    subId,
    '活动报道集详情响应缺少 data',
  )
  // The id asked for stands in when the answer has none.
  return { ...rest, id: subjectId || subId, title: shortName || name }
}

const query = new ChannelQuery({ noList: '活动报道响应缺少 page.list', limit: 20, read: homeArticle })

const articlesOf = ({ id, route }: ActivityReportCollection, page: number) =>
  query.fetch(page, id, { miSubIdRoute: route, refresh: page === 1 })
