import { reaction } from 'mobx'
import { editionText } from '../../core/home-edition.ts'
import { PagedList } from '../../core/paged-list.ts'
import { QvToast } from '../../core/screen/toast.ts'
import type { ChannelQuery } from './channel-query.ts'

/** The rows of one channel or column. It goes on with what they have shown before in this run of the app. */
export class ChannelList<Row> extends PagedList<Row> {
  #remember: () => () => void
  #stopRemembering?: () => void

  constructor(query: ChannelQuery<Row>, id: string, route = '') {
    const start = query.peek(id, route)
    // Only the very first load may take a page that another list has asked for.
    let begun = start !== undefined
    super({
      start,
      fetch: (page) => {
        const refresh = page === 1 && begun
        begun = true
        return query.fetch(page, id, { miSubIdRoute: route, refresh })
      },
      onKeptRows: () => QvToast.show(editionText('加载失败，请重试', "Couldn't load. Please try again")),
    })
    this.#remember = () =>
      reaction(
        () => this.progress,
        (progress) => progress && query.remember(progress, id, route),
      )
  }

  onInit() {
    this.#stopRemembering = this.#remember()
  }

  override onClose() {
    this.#stopRemembering?.()
    super.onClose()
  }
}
