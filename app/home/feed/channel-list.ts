import { reaction } from 'mobx'
import { editionText } from '../../core/home-edition.ts'
import { PagedList } from '../../core/paged-list.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { ArticleEngagementHub, type ArticleEngagement } from '../../personal/likes/engagement-hub.ts'
import type { ChannelQuery } from './channel-query.ts'

interface Options<Row> {
  /** A failed refresh shows no toast. */
  quiet?: boolean
  /** Also its very first load asks the server. */
  fresh?: boolean
  /** The rows after a like or favourite on an article's page; nothing when it changes none of them. */
  withEngagement?(rows: Row[], change: ArticleEngagement): Row[] | undefined
}

export const toastFailedRefresh = () =>
  QvToast.show(editionText('加载失败，请重试', "Couldn't load. Please try again"))

/** The rows of one channel or column. It goes on with what they have shown before in this run of the app. */
export class ChannelList<Row> extends PagedList<Row> {
  #follow: () => (() => void)[]
  #stops: (() => void)[] = []

  constructor(query: ChannelQuery<Row>, id: string, route = '', options: Options<Row> = {}) {
    const { quiet, fresh = false, withEngagement } = options
    const start = query.peek(id, route)
    // Only the very first load may take a page that another list has asked for.
    let begun = fresh || start !== undefined
    super({
      start,
      fetch: (page) => {
        const refresh = page === 1 && begun
        begun = true
        return query.fetch(page, id, { miSubIdRoute: route, refresh })
      },
      onKeptRows: quiet ? undefined : toastFailedRefresh,
    })
    this.#follow = () => [
      reaction(
        () => this.progress,
        (progress) => progress && query.remember(progress, id, route),
      ),
      ArticleEngagementHub.listen((change) => {
        this.items = withEngagement?.(this.items ?? [], change) ?? this.items
      }),
    ]
  }

  onInit() {
    this.#stops = this.#follow()
  }

  override onClose() {
    for (const stop of this.#stops) stop()
    super.onClose()
  }
}
