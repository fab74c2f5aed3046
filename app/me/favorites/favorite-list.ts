import { makeObservable, observable } from 'mobx'
import { alignPostUnfavorited } from '../../community/posts/store/reactions.ts'
import { userText } from '../../core/server/failures.ts'
import type { ListPage } from '../../core/server/list-page.ts'
import { HomeVideoActions } from '../../home/shorts/watch/video-actions.ts'
import type { FavoriteKind, FavoriteRecord } from '../../personal/favorites/favorite-record.ts'
import {
  favoriteChanges,
  FavoriteRepository,
  type FavoriteChange,
} from '../../personal/favorites/favorite-repository.ts'
import { QvDialog } from '../../ui/modals/dialog.tsx'
import { FavoriteStations } from '../../watch/radio/favorite-stations.ts'
import { ManagedList } from '../lists/managed-list.ts'

export type MineFavoriteFilter = 'all' | FavoriteKind

/** The favourites that their page lists. */
export class FavoriteList extends ManagedList<FavoriteRecord, MineFavoriteFilter> {
  /** How many the server has of the chosen kind. */
  total = 0

  constructor() {
    super({
      fetch: (page, filter) => FavoriteRepository.fetch(filter, page),
      idOf: ({ favoriteId }) => favoriteId,
      filter: 'all',
    })
    makeObservable(this, { total: observable })
  }

  override onInit() {
    super.onInit()
    favoriteChanges.add(this.follow)
  }

  override onClose() {
    favoriteChanges.remove(this.follow)
    super.onClose()
  }

  unfavoriteSelected() {
    const rows = this.selectedRows
    return this.runDeletion({
      ask: () =>
        QvDialog.confirm('确定', `确定取消收藏选中的 ${rows.length} 项内容吗？`, { title: '取消收藏' }),
      send: () =>
        this.deleteEach(rows, async (row) => {
          await unfavorite(row)
          this.total = Math.max(0, this.total - 1)
        }),
      done: () => this.remove(...rows),
      failureText: (error) => userText(error, '操作失败，请重试'),
    })
  }

  protected override took(found: ListPage<FavoriteRecord>) {
    super.took(found)
    // An answer that was on its way still counts them.
    this.total = found.total - found.items.filter((row) => this.isDeleted(row)).length
  }

  /** What is opened from here can be let go on its own page; what is kept there anew comes first. */
  private follow = ({ kind, id, favorited }: FavoriteChange) => {
    if (favorited) return void this.refresh()
    const rows = this.items?.filter((row) => row.kind === kind && row.contentId === id) ?? []
    this.remove(...rows)
    this.total = Math.max(0, this.total - rows.length)
  }
}

/** What stays alive behind this page loses its star with the server's. */
async function unfavorite({ favoriteId, kind, contentId }: FavoriteRecord) {
  await FavoriteRepository.remove([favoriteId])
  if (kind === 'snapshot' || kind === 'moment') alignPostUnfavorited(contentId)
  if (kind === 'video') HomeVideoActions.alignUnfavorited(contentId)
  if (kind === 'radio') await FavoriteStations.align(contentId, false)
}
