import { makeObservable, observable } from 'mobx'
import { alignPostUnfavorited } from '../../community/posts/store/reactions.ts'
import { userText } from '../../core/server/failures.ts'
import type { ListPage } from '../../core/server/list-page.ts'
import type { FavoriteKind, FavoriteRecord } from '../../personal/favorites/favorite-record.ts'
import { FavoriteRepository } from '../../personal/favorites/favorite-repository.ts'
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

  unfavoriteSelected() {
    const rows = this.selectedRows
    return this.runDeletion({
      ask: () =>
        QvDialog.confirm('确定', `确定取消收藏选中的 ${rows.length} 项内容吗？`, { title: '取消收藏' }),
      send: () => unfavorite(rows),
      done: () => {
        const before = this.items?.length ?? 0
        this.remove(...rows)
        this.total = Math.max(0, this.total - before + (this.items?.length ?? 0))
      },
      failureText: (error) => userText(error, '操作失败，请重试'),
    })
  }

  protected override took(found: ListPage<FavoriteRecord>) {
    super.took(found)
    this.total = found.total
  }
}

/** The community's feeds and the radio stay alive behind this page, and lose each star as the server does. */
async function unfavorite(rows: FavoriteRecord[]) {
  for (const { favoriteId, kind, contentId } of rows) {
    await FavoriteRepository.remove([favoriteId])
    if (kind === 'snapshot' || kind === 'moment') alignPostUnfavorited(contentId)
    if (kind === 'radio') await FavoriteStations.align(contentId, false)
  }
}
