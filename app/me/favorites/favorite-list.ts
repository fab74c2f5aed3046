import { makeObservable, observable } from 'mobx'
import { userText } from '../../core/server/failures.ts'
import type { ListPage } from '../../core/server/list-page.ts'
import {
  favoriteTypes,
  type FavoriteKind,
  type FavoriteRecord,
} from '../../personal/favorites/favorite-record.ts'
import { FavoriteRepository } from '../../personal/favorites/favorite-repository.ts'
import { favoriteKey, favorites } from '../../personal/favorites/favorites.ts'
import { QvDialog } from '../../ui/modals/dialog.tsx'
import { FavoriteStations } from '../../watch/radio/favorite-stations.ts'
import { ManagedList } from '../lists/managed-list.ts'

export type MineFavoriteFilter = 'all' | FavoriteKind

/** The favourites that their page lists. */
export class FavoriteList extends ManagedList<FavoriteRecord, MineFavoriteFilter> {
  /** How many the server has of the chosen kind. */
  total = 0

  constructor(filter: MineFavoriteFilter = 'all') {
    super({
      fetch: (page, filter) => FavoriteRepository.fetch(filter, page),
      idOf: ({ favoriteId }) => favoriteId,
      filter,
    })
    makeObservable(this, { total: observable })
  }

  override onInit() {
    super.onInit()
    favorites.changes.add(this.follow)
  }

  override onClose() {
    favorites.changes.remove(this.follow)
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
  private follow = ({ item, on }: { item: { kind: FavoriteKind; id: string }; on: boolean }) => {
    if (on) return void this.refresh()
    const rows = this.items?.filter((row) => keyOf(row) === favoriteKey(item)) ?? []
    this.remove(...rows)
    this.total = Math.max(0, this.total - rows.length)
  }
}

/** What stays alive behind this page loses its star with the server's. */
async function unfavorite(row: FavoriteRecord) {
  await FavoriteRepository.remove([row.favoriteId]).catch(async (error: unknown) => {
    // The answer may have got lost.
    const ask = FavoriteRepository.askFavorite(row.contentId, favoriteTypes[row.kind])
    if (await ask.catch(() => true)) throw error
  })
  favorites.took(keyOf(row), false)
  if (row.kind === 'radio') FavoriteStations.align(row.contentId, false)
}

const keyOf = ({ kind, contentId: id }: FavoriteRecord) => favoriteKey({ kind, id })
