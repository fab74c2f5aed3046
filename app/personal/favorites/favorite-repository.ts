/*
 * Adds, removes, looks up and lists favourites over HTTP. Changes check the sign-in first and then
 * the arguments, so a refused call sends nothing; its error names the operation. Questions treat a
 * guest differently: they answer false or an empty page. `toggle` builds on `addFavorite` and
 * `delFavoriteByBizInfo`, and `checkFavorite` is `askFavorite` with its failures softened. No
 * state is kept between calls.
 */
import { MineRepository } from '../../account/mine-repository.ts'
import { userText } from '../../core/server/failures.ts'
import { fieldText, type Fields } from '../../core/server/fields.ts'
import { QvHttp } from '../../core/server/http.ts'
import { emptyListPage, listPageSize, readListPage, type ListPage } from '../../core/server/list-page.ts'
import { saysMine } from '../mine-flag.ts'
import { isCancellation, OperationFailure } from '../operation-failure.ts'
import {
  FavoriteAttachInfo,
  FavoriteKind,
  FavoriteRecord,
  favoriteTypes,
  type FavoriteItem,
} from './favorite-record.ts'

const base = '/vrk-web/webuser-operation'

export class FavoriteFailure extends OperationFailure<'toggle' | 'add' | 'remove' | 'load'> {}

/** The signed-in user's favourites, of every kind. The server holds the only copy. */
export const FavoriteRepository = {
  /** Answers whether the item is a favourite afterwards. */
  async toggle(item: FavoriteItem & { kind: FavoriteKind; favorited: boolean }): Promise<boolean> {
    const type = favoriteTypes[item.kind]
    if (!item.id.trim()) throw new FavoriteFailure('toggle', '内容 ID 无效')
    // The direction comes from the caller's flag alone; the server isn't asked for the present
    // state. The answer below is that flag turned round, reached only if the request didn't throw.
    if (item.favorited) await FavoriteRepository.delFavoriteByBizInfo(item.id, type)
    else await FavoriteRepository.addFavorite(FavoriteAttachInfo.build(item, type), item.id, type)
    return !item.favorited
  },

  async addFavorite(attachment: Fields, id: string, type: string) {
    requireSignIn('add')
    const item = itemOf(id, type)
    if (!item) throw new FavoriteFailure('add', '收藏参数无效')
    if (!fieldText(attachment.title)) throw new FavoriteFailure('add', '收藏标题不能为空')
    // An id or type that the attachment brings wins over the arguments; `??` replaces only null
    // and undefined, so an empty text stays. Keys already there keep their place and new ones go
    // last: `{ title }` becomes title, id, type.
    const attached = { ...attachment, id: attachment.id ?? item.id, type: attachment.type ?? item.type }
    const data = { ...item, attachInfo: JSON.stringify(attached) }
    await QvHttp.post(`${base}/add_favorite`, { data }).catch(failAs('add'))
  },

  async delFavoriteByBizInfo(id: string, type: string) {
    requireSignIn('remove')
    const data = itemOf(id, type)
    if (!data) throw new FavoriteFailure('remove', '取消收藏参数无效')
    await QvHttp.post(`${base}/del_favorite_by_bizinfo`, { data }).catch(failAs('remove'))
  },

  /** False also when the server doesn't tell; fails only when cancelled. */
  async checkFavorite(id: string, type: string, cancelToken?: AbortSignal): Promise<boolean> {
    try {
      return await FavoriteRepository.askFavorite(id, type, cancelToken)
    } catch (error) {
      // Passed on, so that a caller who gave up doesn't take it for "no".
      if (isCancellation(error)) throw error
      return false
    }
  },

  /** The same question for those who must tell "no" from "no answer": it fails with the request. */
  async askFavorite(id: string, type: string, cancelToken?: AbortSignal): Promise<boolean> {
    const data = itemOf(id, type)
    if (!MineRepository.loggedIn || !data) return false
    return saysMine(await QvHttp.post(`${base}/check_favorite_status`, { data, cancelToken }))
  },

  /** `label` is "all", a kind or the server's word for one. */
  async fetch(label: string, page: number): Promise<ListPage<FavoriteRecord>> {
    if (!MineRepository.loggedIn) return emptyListPage()
    const kind = FavoriteKind.fromLabel(label)
    // An unknown label leaves `type` undefined just as "all" does, so it lists every kind, not
    // none. Pages count from 1, and 0 is raised to it.
    const data = { page: Math.max(page, 1), limit: listPageSize, type: kind && favoriteTypes[kind] }
    const answer = await QvHttp.get(`${base}/get_favorites`, { data, needsAccount: true }).catch(
      failAs('load'),
    )
    return readListPage(answer, data.page, (row) => FavoriteRecord.fromApi(row, data.type))
  },

  /** One after the other; the first failure spares the rest. */
  async remove(favoriteIds: string[]) {
    requireSignIn('remove')
    // Blank ids are dropped before the first request. What was deleted before a failure stays
    // deleted.
    for (const id of favoriteIds.map(fieldText).filter(Boolean))
      await QvHttp.post(`${base}/del_favorite/${encodeURIComponent(id)}`).catch(failAs('remove'))
  },
}

function requireSignIn(op: FavoriteFailure['op']) {
  if (!MineRepository.loggedIn) throw new FavoriteFailure(op, '请先登录')
}

/**
 * Undefined when either text is blank; each caller decides whether that is a failure or a plain
 * false.
 */
const itemOf = (id: string, type: string) =>
  id.trim() && type.trim() ? { type: type.trim(), id: id.trim() } : undefined

/**
 * Made for `.catch`: it throws in every case, so an awaited request never goes on with undefined
 * in place of an answer. The first error travels along as the third argument.
 */
const failAs = (op: FavoriteFailure['op']) => (error: unknown) => {
  throw new FavoriteFailure(op, userText(error, '操作失败，请重试'), error)
}
