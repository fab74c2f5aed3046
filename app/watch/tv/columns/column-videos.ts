import { makeAutoObservable, observableRef, reaction } from 'mobx'
import { text } from '../../../core/language.ts'
import { PagedList } from '../../../core/paged-list.ts'
import type { Controller } from '../../../core/registry.ts'
import { QvToast } from '../../../core/screen/toast.ts'
import { TvColumnRepository, type TvColumnVideo } from './tv-column-repository.ts'

/** For a column or an episode of which the server tells too little. */
export const tellColumnIsComing = () => QvToast.show(text('栏目详情即将接入', 'Column details are coming.'))

/** A column's episodes, and the one in the player. */
export class ColumnVideos implements Controller {
  readonly list: PagedList<TvColumnVideo>
  current?: TvColumnVideo = undefined
  #unfollow?: () => void

  constructor(subId: string) {
    this.list = new PagedList({
      fetch: (page) => fetchPage(page, subId),
      idOf: ({ miId }) => miId,
      onKeptRows: () => QvToast.show(text('加载失败，请重试', "Couldn't load. Try again")),
    })
    makeAutoObservable(this, { list: false, current: observableRef })
  }

  onInit() {
    this.#unfollow = reaction(
      () => this.list.renewals,
      () => this.ensurePlaying(),
    )
    void this.list.ensureLoaded()
  }

  onClose() {
    this.#unfollow?.()
    this.list.onClose()
  }

  play(video: TvColumnVideo) {
    if (video.playUrl) this.current = video
    else tellColumnIsComing()
  }

  /** What plays goes on for as long as it is listed. */
  private ensurePlaying() {
    const { items = [] } = this.list
    if (items.some(({ miId }) => miId === this.current?.miId)) return
    this.current = items.find(({ playUrl }) => playUrl) ?? this.current
  }
}

async function fetchPage(page: number, subId: string) {
  try {
    const { items, hasMore } = await TvColumnRepository.fetchColumnVideos(page, subId)
    return { items, hasMore: hasMore && (page === 1 || items.length > 0) }
  } catch (error) {
    console.debug(`[LiveTV] column videos ${page > 1 ? 'loadMore' : 'load'} failed: ${error}`)
    throw error
  }
}
