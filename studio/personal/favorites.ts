/*
 * Keeps the favourites of all accounts on one shared shelf and serves the app's calls to add,
 * remove, check and list them. An item is known by type and id together; the shelf also gives each
 * entry a number, by which one route deletes. Listing sends each entry through `row`.
 */
import { forUser } from '../accounts/accounts.ts'
import { refusal, success, type Studio } from '../studio.ts'
import { Shelf, type Entry } from './shelf.ts'

/** Other features ask `favorites.has(userOf(request), id)`, and give the sample account theirs with `put`. */
export const favorites = new Shelf()

const base = '/vrk-web/webuser-operation'

const row = ({ number, type, id, told, time }: Entry) => ({
  favId: number,
  type,
  bizId: id,
  attachInfo: JSON.stringify(told),
  insDate: Math.floor(+time / 1000),
})

export function favoriteRoutes(studio: Studio) {
  studio.post(
    `${base}/add_favorite`,
    forUser(({ body: { type, id, attachInfo } }, user) => {
      if (!type || !id || typeof attachInfo !== 'string') return refusal('收藏参数不完整')
      // Without this check `put` would replace the entry, giving it a new number and time.
      if (favorites.has(user, id, type)) return refusal('您已经收藏过了')
      favorites.put(user, type, { ...JSON.parse(attachInfo), id })
      return success()
    }),
  )
  studio.post(
    `${base}/del_favorite_by_bizinfo`,
    forUser(({ body }, user) => {
      // The shelf keeps ids as strings, so a numeric 101 must become "101" to match.
      favorites.remove(user, ({ type, id }) => type === body.type && id === String(body.id))
      return success()
    }),
  )
  studio.post(
    `${base}/del_favorite/:number`,
    forUser(({ params }, user) => {
      favorites.remove(user, ({ number }) => String(number) === params.number)
      return success()
    }),
  )
  studio.post(
    `${base}/check_favorite_status`,
    forUser(({ body }, user) => success({ mine: favorites.has(user, body.id, body.type) })),
  )
  studio.get(
    `${base}/get_favorites`,
    forUser((request, user) => favorites.page(request, user, row)),
  )
}
